import { graphql, type ResultOf } from '../graphql/tada';

export const DISCOUNT_FRAGMENT = graphql(`
  fragment DISCOUNTS_FIELDS on DiscountType {
    id
    addedAt
    archived
    currency
    daysAvailable
    description {
      description
      language
      name
      restrictions
    }
    from
    parkings {
      name
      id
    }
    region
    status
    to
    type
    typeData
    schedule {
      days
      schedule {
        from
        to
      }
    }
  }
`);
export type Discount = ResultOf<typeof DISCOUNT_FRAGMENT>;

/** Adds the discount that a code names to the user's own. */
export const ADD_DISCOUNT_MUTATION = graphql(`
  mutation ADD_DISCOUNT($code: String) {
    addDiscount(code: $code) {
      id
      addedAt
      currency
      daysAvailable
      description {
        description
        language
        name
        restrictions
      }
      from
      parkings {
        name
        id
      }
      region
      status
      to
      type
      typeData
    }
  }
`);
