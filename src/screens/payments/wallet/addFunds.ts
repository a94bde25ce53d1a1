import { markBlocked } from '@/core/cart/cards';
import { findOut } from '@/core/cart/followOrder';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { findSent, forgetSent, keepSent } from '@/core/cart/sentRecharge';
import { getErrorStatusCode, isRefusal } from '@/core/facade';
import { sessionOf } from '@/core/graphql/session';
import { getGraphQLClient, getStateStore } from '@/core/store';
import { type Cart } from '@/core/store/transaction/cart';

import { ADD_WALLET_FUNDS } from '../documents';
import { hasFailed, WALLET_RECHARGE_LIMIT } from './rechargeRules';
import { type Movement, readMovements } from './useMovements';

export type Recharge = Pick<Cart, 'id' | 'total' | 'stage' | 'status' | 'metadata' | 'error'>;

export type AddedFunds =
  | { end: 'DONE' | 'CHALLENGE'; recharge: Recharge }
  /** A limit of the wallet, or nothing was sent: the server's words tell. */
  | { end: 'NOT_SENT' | 'LIMITED'; error: unknown }
  | { end: 'REFUSED' | 'BLOCKED' | 'UNANSWERED' };

/** What became of a recharge after all; nothing when the card was not charged. */
type TellLate = (recharge?: Recharge) => void;

/** So long an answer may take before the user is told that nobody knows yet. */
const PATIENCE = 5000;
const BLOCKED_CREDIT_CARD = 'BLOCKED_CREDIT_CARD';
const LIMITS: unknown[] = Object.values(WALLET_RECHARGE_LIMIT);

/** A recharge under way, with the recharges that came before it. */
interface Attempt {
  amount: number;
  cardId: string;
  known: (string | null | undefined)[];
  tellLate: TellLate;
}
/**
 * Their answers never came, and the cards may still be charged. Each is kept by whose wallet it fills with how much, so
 * that it ends no other wish, and outlives the screen it began on.
 */
const unanswered = new Map<string, Attempt>();

function findRecharge(
  rows: readonly Movement[],
  { amount, known }: Pick<Attempt, 'amount' | 'known'>,
): Recharge | undefined {
  const found = rows.find(
    (row) =>
      row.transactionType === 'WALLET_RECHARGE' &&
      row.amount === amount &&
      !known.includes(row.transactionId),
  );
  return found && { id: found.transactionId ?? undefined, total: found.amount };
}

const sentAs = (amount: number) => `wallet ${amount}`;

/** Asks the wallet itself whether the attempt came through, and goes on asking when the user has been told of it. */
const askWallet = (wish: string, attempt: Attempt, sentAt?: number) =>
  new Promise<AddedFunds>((resolve) => {
    let isTold = false;
    unanswered.set(wish, attempt);
    const forget = () => {
      forgetSent(sentAs(attempt.amount));
      unanswered.delete(wish);
      stopListening();
    };
    // At sign-out the asking ends.
    const stopListening = getGraphQLClient().onClearStore(() => Promise.resolve(forget()));
    findOut(async () => findRecharge(await readMovements(), attempt), {
      sentAt,
      patience: PATIENCE,
      tell() {
        isTold = true;
        refreshWallet();
        resolve({ end: 'UNANSWERED' });
      },
      begin(recharge) {
        forget();
        if (isTold) attempt.tellLate(recharge);
        else resolve({ end: 'DONE', recharge });
      },
      settle() {
        forget();
        attempt.tellLate();
      },
    });
  });

async function send({ amount, cardId }: Attempt): Promise<AddedFunds> {
  const { data } = await getGraphQLClient().mutate({
    mutation: ADD_WALLET_FUNDS,
    variables: { input: { amount, creditCardId: cardId } },
    fetchPolicy: 'no-cache',
  });
  const recharge = data?.walletRecharge as Recharge | null | undefined;
  if (!recharge?.id) throw new Error('The answer has no recharge');
  const isBlocked = !!recharge.error?.BLOCKED_CREDIT_CARD;
  if (isBlocked) markBlocked(cardId);
  if (recharge.metadata?.url3DSChallenge) return { end: 'CHALLENGE', recharge };
  if (hasFailed(recharge)) return { end: isBlocked ? 'BLOCKED' : 'REFUSED' };
  return { end: 'DONE', recharge };
}

export const idsOf = (rows: readonly Movement[]) => rows.map(({ transactionId }) => transactionId);

/**
 * Charges the card and fills the wallet. Nothing names a recharge to the server, so one that got no answer is not sent
 * again, with any card, until it is known what became of it. `seen` are the movements that the user knew of: one that
 * has come since with the same amount is the same wish, from another window.
 */
export async function addFunds(
  amount: number,
  cardId: string,
  tellLate: TellLate,
  seen?: Attempt['known'],
): Promise<AddedFunds> {
  const wish = [sessionOf(getStateStore().getState()), amount].join();
  const open = unanswered.get(wish);
  if (open) {
    // It is told where the user asked last.
    open.tellLate = tellLate;
    return { end: 'UNANSWERED' };
  }
  let rows: readonly Movement[];
  try {
    // Without a connection this waits for one, as the charge itself would.
    rows = await readMovements(1, { skipQueue: false });
  } catch (error) {
    return { end: 'NOT_SENT', error };
  }
  const other = seen && findRecharge(rows, { amount, known: seen });
  if (other) return { end: 'DONE', recharge: other };
  const attempt: Attempt = { amount, cardId, known: idsOf(rows), tellLate };
  // The app was closed before its answer came.
  const sent = findSent(sentAs(amount));
  if (sent?.known) {
    const late = findRecharge(rows, { amount, known: sent.known });
    if (!late || !seen?.includes(late.id)) return askWallet(wish, { ...attempt, known: sent.known }, sent.at);
  }
  keepSent(sentAs(amount), { known: attempt.known });
  try {
    const answer = await send(attempt);
    forgetSent(sentAs(amount));
    return answer;
  } catch (error) {
    if (!isRefusal(error)) return askWallet(wish, attempt);
    forgetSent(sentAs(amount));
    const code = getErrorStatusCode(error);
    if (LIMITS.includes(code)) return { end: 'LIMITED', error };
    if (code !== BLOCKED_CREDIT_CARD) return { end: 'REFUSED' };
    markBlocked(cardId);
    return { end: 'BLOCKED' };
  }
}
