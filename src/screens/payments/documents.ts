import { CARDS_FRAGMENT, DEFAULT_PAYMENT_METHOD_FRAGMENT } from '@/core/documents/payments';
import { graphql } from '@/core/graphql/tada';

export const PAY_TICKET_APPLE_PAY = graphql(`
  mutation PayTicketApplePay($orderId: String, $specialDiscountId: String) {
    payTicketApplePay(orderId: $orderId, specialDiscountId: $specialDiscountId) {
      clientSecret
      id
    }
  }
`);

export const USER_BLOQUED_QUERY = graphql(`
  query USER_BLOQUED_QUERY {
    user {
      status
      wallet {
        amount
      }
      paymentPendingTransaction {
        id
        status
        total
        currency
        items {
          type
          concept
          total
          metadata
          data {
            parking {
              id
              name
            }
          }
        }
      }
    }
    getLastChargeback {
      id
      chargebackDate
    }
  }
`);

export const ADD_CARD_USER_QUERY = graphql(
  `
    query USER {
      user {
        ...DEFAULT_PAYMENT_METHOD
        email
        payment {
          ...CARDS_FIELDS
        }
      }
    }
  `,
  [DEFAULT_PAYMENT_METHOD_FRAGMENT, CARDS_FRAGMENT],
);

export const ADD_CARD = graphql(`
  mutation ADD_CARD($creditCard: CreditCardInput) {
    createCreditCard(creditCard: $creditCard) {
      last4
      expirationMM
      expirationYY
      cardHolderName
      selected
      status
      brand
      type
      issuer
      createdAt
      id
      region
    }
  }
`);

export const DELETE_CARD = graphql(`
  mutation DELETE_CARD($creditCardId: String) {
    archiveCreditCard(creditCardId: $creditCardId) {
      last4
      expirationMM
      expirationYY
      cardHolderName
      selected
      status
      brand
      type
      issuer
      createdAt
      id
      region
    }
  }
`);
