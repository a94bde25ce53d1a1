import { USER_PRIME_FRAGMENT } from '@/core/documents/prime';
import { graphql, repeatable } from '@/core/graphql/tada';

export const DELETED_USER_QUERY = graphql(
  `
    query USER {
      user {
        name
        lastName
        email
        phone
        subscription {
          ...primeFields
        }
      }
    }
  `,
  [USER_PRIME_FRAGMENT],
);

/** The newest payments: one of them may still be owed back. */
export const PERHAPS_OWED_BACK = graphql(`
  query PERHAPS_OWED_BACK {
    findCarts(filter: { limit: 20, skip: 0 }) {
      id
      total
      status
      items {
        id
        metadata
      }
    }
  }
`);

export const DELETE_USER = repeatable(`
  mutation DeleteUser($comment: String) {
    deleteUser(comment: $comment)
  }
`);
