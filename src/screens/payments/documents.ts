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
