import { repeatable } from '@/core/graphql/tada';

/** The answer is a record: `uuid` of the rated cart, `rate` and `comment`. */
export const RATE_TRANSACTION_MUTATION = repeatable(`
  mutation RATE_TRANSACTION($input: RateTransactionInput) {
    rateTransaction(input: $input)
  }
`);

export interface RateTransactionResult {
  uuid: string;
  rate: number;
  comment?: string | null;
}
