import { PREPAID_RECHARGE_STAGES, TRANSACTION_STATUS } from '../constants/transaction';
import { CARD_FRAGMENT } from '../documents/payments';
import { graphql } from '../graphql/tada';
import { getGraphQLClient } from '../store';
import { type Cart } from '../store/transaction/cart';
import { WAITS } from './waits';

/** The newest payments of a kind, running ones included. */
const LATEST_PAYMENTS = graphql(
  `
    query LATEST_PAYMENTS($types: [String]) {
      findCarts(filter: { types: $types, limit: 10, skip: 0 }) {
        id
        createdAt
        updatedAt
        stage
        status
        price
        metadata
        data {
          tag {
            id
          }
          card {
            ...CARD_FIELDS
          }
        }
        items {
          id
          metadata
        }
      }
    }
  `,
  [CARD_FRAGMENT],
);

/** The bank still asks whether it shall be paid. A yes charges it, however long ago it was begun. */
const isAtBank = ({ stage, status, metadata }: Cart) =>
  stage === PREPAID_RECHARGE_STAGES.THREEDS_FLOW_PAYMENT &&
  status === TRANSACTION_STATUS.IN_PROGRESS &&
  !!metadata?.url3DSChallenge;

/**
 * What has been paid since a cart was priced, or waits for its bank, and is the same: by another window, or by a request
 * whose answer got lost. Each pricing makes an order of its own, so the server would take the money once more.
 */
export async function findOtherPayment<Payment extends { id: string }>(
  type: 'TOLVAN' | 'TAG_RECHARGE' | 'WALLET_RECHARGE',
  { createdAt = '' }: { createdAt?: string },
  isSame: (payment: Payment & Cart) => boolean,
): Promise<Payment | undefined> {
  const { data } = await getGraphQLClient().query({
    query: LATEST_PAYMENTS,
    variables: { types: [type] },
    fetchPolicy: 'no-cache',
    context: { timeout: WAITS.otherPayment, insists: true },
  });
  const payments = (data?.findCarts ?? []) as unknown as (Payment & Cart & { updatedAt: string })[];
  return payments.find(
    (payment) =>
      (isAtBank(payment) || Date.parse(payment.updatedAt) >= Date.parse(createdAt)) && isSame(payment),
  );
}
