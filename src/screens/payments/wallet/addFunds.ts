import { CARDS_FRAGMENT, GET_WALLET_QUERY } from '@/core/documents/payments';
import { getErrorStatusCode, getServerErrors } from '@/core/facade';
import { getGraphQLClient, getStateStore } from '@/core/store';
import { type Cart } from '@/core/store/transaction/cart';
import { randomText } from '@/platform/random';

import { CARD_STATUS } from '../cards/blockedCard';
import { ADD_WALLET_FUNDS } from '../documents';
import { hasFailed, WALLET_RECHARGE_LIMIT } from './rechargeRules';
import { type Movement, readMovements } from './useMovements';

export type Recharge = Pick<Cart, 'id' | 'total' | 'stage' | 'status' | 'metadata' | 'error'>;

export type AddedFunds =
  | { end: 'DONE' | 'CHALLENGE'; recharge: Recharge }
  /** A limit of the wallet, or nothing was sent: the server's words tell. */
  | { end: 'NOT_SENT' | 'LIMITED'; error: unknown }
  | { end: 'REFUSED' | 'BLOCKED' | 'UNANSWERED' };

const CHECKS = 5;
const CHECK_EVERY = 1000;
const { BLOCKED } = CARD_STATUS;
const BLOCKED_CREDIT_CARD = 'BLOCKED_CREDIT_CARD';
const LIMITS: unknown[] = Object.values(WALLET_RECHARGE_LIMIT);

/** A recharge under way, with the recharges that came before it. */
interface Attempt {
  userId: string;
  amount: number;
  cardId: string;
  /** The same for each try, so that one which still goes on is not charged beside the next. */
  key: string;
  known: (string | null | undefined)[];
}
/** Its answer never came, and the card may have been charged all the same. It outlives the screen it began on. */
let unanswered: Attempt | undefined;

function findRecharge(rows: readonly Movement[], { amount, known }: Attempt): Recharge | undefined {
  const found = rows.find(
    (row) =>
      row.transactionType === 'WALLET_RECHARGE' &&
      row.amount === amount &&
      !known.includes(row.transactionId),
  );
  return found && { id: found.transactionId ?? undefined, total: found.amount };
}

/** Asks the wallet itself whether the attempt came through. */
async function waitForRecharge(attempt: Attempt) {
  for (let check = 0; check < CHECKS; check++) {
    if (check) await new Promise((next) => setTimeout(next, CHECK_EVERY));
    const rows = await readMovements().catch(() => []);
    const recharge = findRecharge(rows, attempt);
    if (recharge) return recharge;
  }
  return undefined;
}

const markBlocked = (cardId: string) =>
  getGraphQLClient().cache.updateFragment(
    { id: 'payments', fragment: CARDS_FRAGMENT },
    (cached) =>
      cached && {
        ...cached,
        creditCards: cached.creditCards.map((known) =>
          known.id === cardId ? { ...known, status: BLOCKED } : known,
        ),
      },
  );

/** Whoever shows the balance gets the new one; nobody waits for it. */
export const readWallet = () =>
  void getGraphQLClient()
    .query({ query: GET_WALLET_QUERY, fetchPolicy: 'network-only' })
    .catch(() => undefined);

async function send({ amount, cardId, key }: Attempt): Promise<AddedFunds> {
  const { data } = await getGraphQLClient().mutate({
    mutation: ADD_WALLET_FUNDS,
    variables: { input: { amount, creditCardId: cardId } },
    fetchPolicy: 'no-cache',
    context: { headers: { 'idempotency-key': key } },
  });
  const recharge = data?.walletRecharge as Recharge | null | undefined;
  if (!recharge?.id) throw new Error('The answer has no recharge');
  const isBlocked = !!recharge.error?.BLOCKED_CREDIT_CARD;
  if (isBlocked) markBlocked(cardId);
  if (recharge.metadata?.url3DSChallenge) return { end: 'CHALLENGE', recharge };
  if (hasFailed(recharge)) return { end: isBlocked ? 'BLOCKED' : 'REFUSED' };
  return { end: 'DONE', recharge };
}

function endWith(recharge: Recharge): AddedFunds {
  unanswered = undefined;
  readWallet();
  return { end: 'DONE', recharge };
}

/** Charges the card and fills the wallet. However often an answer gets lost, one recharge is charged once. */
export async function addFunds(amount: number, cardId: string): Promise<AddedFunds> {
  const { userId } = getStateStore().getState().auth;
  let rows: readonly Movement[];
  try {
    // Without a connection this waits for one, as the charge itself would.
    rows = await readMovements(1, { skipQueue: false });
  } catch (error) {
    return { end: 'NOT_SENT', error };
  }
  const before = unanswered?.userId === userId ? unanswered : undefined;
  const late = before && findRecharge(rows, before);
  if (late) return endWith(late);

  const isSame = before?.amount === amount && before.cardId === cardId;
  const attempt: Attempt = {
    userId,
    amount,
    cardId,
    key: isSame ? before.key : randomText(20),
    known: rows.map(({ transactionId }) => transactionId),
  };
  unanswered = attempt;
  try {
    const outcome = await send(attempt);
    unanswered = undefined;
    return outcome.end === 'DONE' ? endWith(outcome.recharge) : outcome;
  } catch (error) {
    if (!getServerErrors(error).length) {
      const recharge = await waitForRecharge(attempt);
      return recharge ? endWith(recharge) : { end: 'UNANSWERED' };
    }
    unanswered = undefined;
    const code = getErrorStatusCode(error);
    if (LIMITS.includes(code)) return { end: 'LIMITED', error };
    return { end: code === BLOCKED_CREDIT_CARD ? 'BLOCKED' : 'REFUSED' };
  }
}
