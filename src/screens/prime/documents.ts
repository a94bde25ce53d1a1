import { CARDS_FRAGMENT, DEFAULT_PAYMENT_METHOD_FRAGMENT } from '@/core/documents/payments';
import { PRIME_PLAN_DATA, SUBSCRIPTION_FRAGMENT, USER_PRIME_FRAGMENT } from '@/core/documents/prime';
import { graphql, repeatable, type ResultOf } from '@/core/graphql/tada';

export type PrimePlan = ResultOf<typeof PRIME_PLAN_DATA>;

export const GET_PRIME_PLANS = graphql(
  `
    query GET_PRIME_PLANS {
      user {
        subscription {
          ...primeFields
        }
      }
      getAllPlans {
        ...PRIME_PLAN_DATA
      }
    }
  `,
  [USER_PRIME_FRAGMENT, PRIME_PLAN_DATA],
);

export const PLAN_BY_ID = graphql(
  `
    query PLAN_BY_ID($planId: String) {
      user {
        subscription {
          ...primeFields
        }
        ...DEFAULT_PAYMENT_METHOD
        payment {
          ...CARDS_FIELDS
        }
      }
      getPlanById(id: $planId) {
        ...PRIME_PLAN_DATA
        hiredImage
      }
    }
  `,
  [USER_PRIME_FRAGMENT, DEFAULT_PAYMENT_METHOD_FRAGMENT, CARDS_FRAGMENT, PRIME_PLAN_DATA],
);

export const HIRE_PRIME = graphql(`
  mutation HIRE_PRIME($planId: String!, $cardId: String!) {
    hirePrime(planId: $planId, cardId: $cardId) {
      id
      hiredCartId
    }
  }
`);

export const CHANGE_PRIME_PLAN = graphql(`
  mutation CHANGE_PRIME_PLAN($planId: String!, $cardId: String!) {
    changePrime(planId: $planId, cardId: $cardId) {
      id
    }
  }
`);

export const CANCEL_PRIME = repeatable(
  `
    mutation CANCEL_PRIME {
      cancelPrime {
        ...primeFields2
        hiredCartId
        lastPlanRenewal
      }
    }
  `,
  [SUBSCRIPTION_FRAGMENT],
);

export const CHANGE_PRIME_PAYMENT_METHOD = repeatable(`
  mutation CHANGE_PRIME_PAYMENT_METHOD($cardId: String!) {
    changePrimePaymentMethod(cardId: $cardId) {
      id
      last4
      expirationMM
      expirationYY
      selected
      status
      brand
      type
      issuer
    }
  }
`);
