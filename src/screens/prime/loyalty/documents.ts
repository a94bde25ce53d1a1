import { PROFILE_FRAGMENT } from '@/core/documents/user';
import { graphql, repeatable } from '@/core/graphql/tada';

export const GET_FIDELITY_PROGRAM = graphql(`
  query GET_FIDELITY_PROGRAM {
    getFidelityReward {
      id
      name
      from
      to
      status
      limit
      type
      expiration
      createdAt
      updatedAt
    }
    user {
      fidelity {
        id
        amount
        transactions
      }
    }
  }
`);

export const MEMBER_QUERY = graphql(
  `
    query USER {
      user {
        ...Profile
      }
    }
  `,
  [PROFILE_FRAGMENT],
);

export const ADD_FIDELITY = repeatable(`
  mutation addFidelityToUser {
    addFidelityToUser {
      id
      amount
      transactions
    }
  }
`);
