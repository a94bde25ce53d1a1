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

export const DELETE_USER = repeatable(`
  mutation DeleteUser($comment: String) {
    deleteUser(comment: $comment)
  }
`);
