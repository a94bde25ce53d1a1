import { graphql } from '../graphql/tada';

export const SUBSCRIPTION_FRAGMENT = graphql(`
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
      id
      amount
      active
      currency
      benefits
      name
      nameId
      region
      description {
        id
        title
        message
        restrictions
        language
        benefits
      }
      image
      hiredImage
      defaultLanguage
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
`);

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
              id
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
