import { TRANSACTION_TYPES } from '../../constants/transaction';
import { DISCOUNT_FRAGMENT } from '../../documents/discount';
import { graphql } from '../../graphql/tada';

const TRANSACTION_FRAGMENT = graphql(`
  fragment TRANSACTION_FIELDS on CartType @_unmask {
    id
    stage
    createdAt
    updatedAt
    status
    price
    subtotal
    commission
    discount
    discounts {
      discountType
      name
      amount
      beforeDiscount
      afterDiscount
      metadata
    }
    total
    metadata
    userId
    items {
      id
      type
      concept
      price
      subtotal
      commission
      total
      discount
      externalId
      metadata
      cartId
    }
    processorName
    processorCharge
    walletCharge
    prime
    currency
    rate
    comment
    invoiceStatus
  }
`);

const SEARCH_TICKET_SINGLE_CHECK = graphql(
  `
    mutation SEARCH_TICKET_SINGLE_CHECK($input: ScanTicketInput!) {
      newScanTicket(input: $input) {
        ...TRANSACTION_FIELDS
        data {
          parking {
            parkingImageDc
            automaticRefund
            validationType
          }
        }
        discountNotInSchedule {
          ...DISCOUNTS_FIELDS
        }
      }
    }
  `,
  [TRANSACTION_FRAGMENT, DISCOUNT_FRAGMENT],
);

/** Quotes a cart. */
export const GET_TRANSACTION_QUERYS = {
  [TRANSACTION_TYPES.SINGLE]: SEARCH_TICKET_SINGLE_CHECK,
  [TRANSACTION_TYPES.DOUBLE]: SEARCH_TICKET_SINGLE_CHECK,
};

/** Reads a cart as it stands. */
export const CHECK_TR_QUERY = graphql(
  `
    query CHECK_TR($orderId: String!) {
      findCartById(id: $orderId) {
        ...TRANSACTION_FIELDS
        data {
          parking {
            parkingImageDc
            validationType
          }
        }
      }
    }
  `,
  [TRANSACTION_FRAGMENT],
);

/** Follows the payment of a cart. */
export const CHECK_TR_IN_PROGRESS_QUERY = graphql(
  `
    mutation CHECK_TR_PROGRESS($orderId: String!) {
      checkCartProgress(orderId: $orderId) {
        ...TRANSACTION_FIELDS
        error
        data {
          parking {
            automaticRefund
          }
        }
      }
    }
  `,
  [TRANSACTION_FRAGMENT],
);
