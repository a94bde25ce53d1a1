import { graphql } from '@/core/graphql/tada';

/** Gives the money of a payment that the gate was never told of back to where the user wants it. */
export const PREFERRED_REFUND = graphql(`
  mutation PreferredRefund($input: PreferredRefundInput) {
    preferredRefund(input: $input) {
      stage
      status
      metadata
    }
  }
`);
