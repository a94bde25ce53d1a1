import { graphql, type ResultOf } from '@/core/graphql/tada';

export const RECORD_DETAIL = graphql(`
  query RECORD_DETAIL($orderId: String!) {
    findCartById(id: $orderId) {
      id
      isBillable
      type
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
      invoiceStatus
      invoiceError {
        code
      }
      data {
        card {
          brand
          last4
          type
          expirationMM
          expirationYY
        }
        parking {
          id
          location {
            lat
            lng
          }
          name
        }
        vehicle {
          id
          manufacturer
          registrationDate
          plate
          model
        }
        tag {
          tagCode
          checkDigit
          name
          id
        }
      }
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
        data {
          fine {
            id
            status
            discount
            state
          }
          parking {
            id
            name
          }
        }
      }
      processorName
      processorCharge
      walletCharge
      prime
      currency
      rate
      comment
    }
  }
`);
export type FoundRecord = NonNullable<ResultOf<typeof RECORD_DETAIL>['findCartById']>;

export const USER_ROLE_QUERY = graphql(`
  query USER {
    user {
      role
    }
  }
`);

export const GET_SUB_ID_QUERY = graphql(`
  query GetSubById($subscriptionId: String!) {
    getSubById(subscriptionId: $subscriptionId) {
      canceledAt
      billingCycleStart
    }
  }
`);
export type Renewal = ResultOf<typeof GET_SUB_ID_QUERY>['getSubById'];

export const INVOICE_QUERY = graphql(`
  query USER {
    user {
      invoice {
        automatic
        fiscalRegime
        municipality
        name
        rfc
        zipCode
        email
        secondaryEmail
      }
    }
  }
`);

export const INVOICE_CART_MUTATION = graphql(`
  mutation INVOICE_CART($cartIds: [String]!) {
    invoiceCarts(cartIds: $cartIds) {
      id
    }
  }
`);

/** Mails an invoice that is already made once more. */
export const SEND_INVOICE_MUTATION = graphql(`
  mutation SEND_INVOICE($cartId: String!) {
    sendInvoice(cartId: $cartId) {
      canceled
      externalId
      cartId
      id
      userId
    }
  }
`);
