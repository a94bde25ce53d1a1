import { graphql } from '../graphql/tada';

export const PRIME_PLAN_DATA = graphql(`
  fragment PRIME_PLAN_DATA on SubscriptionPlanType {
    id
    amount
    active
    currency
    benefits
    name
    nameId
    region
    description {
      benefits
      id
      language
      message
      restrictions
      title
    }
    image
    defaultLanguage
  }
`);

export const SUBSCRIPTION_FRAGMENT = graphql(
  `
    fragment primeFields2 on SubscriptionType {
      id
      trialStart
      trialEnd
      billingCycleStart
      nextBillingAt
      lastBillingAt
      hiredAt
      canceledAt
      totalBillings
      planId
      Plan {
        ...PRIME_PLAN_DATA
        hiredImage
      }
      status
      cancelCause
      userId
      creditCardId
      CreditCard {
        id
        last4
        brand
        issuer
        expirationMM
        expirationYY
        selected
        type
        status
        cardHolderName
      }
      isInTrial
      expiresAt
      metadata
      lastPlanUpdate
    }
  `,
  [PRIME_PLAN_DATA],
);

export const USER_PRIME_FRAGMENT = graphql(
  `
    fragment primeFields on SubscriptionUserType {
      firstTime
      mostRecentSub {
        ...primeFields2
      }
      prime {
        ...primeFields2
      }
    }
  `,
  [SUBSCRIPTION_FRAGMENT],
);

export const USER_PRIME_QUERY = graphql(
  `
    query CHECK_PRIME_SUBSCRIPTION {
      user {
        subscription {
          ...primeFields
          canChangeToPlans {
            id
            nameId
            amount
            description {
              title
            }
          }
        }
      }
    }
  `,
  [USER_PRIME_FRAGMENT],
);

export const GET_SUB_ID_QUERY = graphql(`
  query GetSubById($subscriptionId: String!) {
    getSubById(subscriptionId: $subscriptionId) {
      canceledAt
      billingCycleStart
    }
  }
`);
