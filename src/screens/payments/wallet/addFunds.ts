import { markBlocked } from '@/core/cart/cards';
import { currentSession, findOut, stopAsking } from '@/core/cart/followOrder';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { findSent, forgetSent, nameWish, noteTold, type SentRecharge } from '@/core/cart/sentRecharge';
import { getErrorStatusCode, isRefusal } from '@/core/facade';
import { getGraphQLClient } from '@/core/store';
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

type Known = SentRecharge['known'];

/** The movements lag behind: a recharge that was answered may turn up later, and is no other's end. */
const ended: (string | undefined)[] = [];

function findRecharge(rows: readonly Movement[], amount: number, known: Known = []): Recharge | undefined {
  const found = rows.find(
    (row) =>
      row.transactionType === 'WALLET_RECHARGE' &&
      row.amount === amount &&
      !known.includes(row.transactionId),
  );
  return found && { id: found.transactionId ?? undefined, total: found.amount };
}

/** Asks the wallet itself whether a recharge came through, and goes on asking when the user has been told of it. */
const askWallet = (wish: string, amount: number, sent: SentRecharge, tellLate: TellLate) =>
  new Promise<AddedFunds>((resolve) => {
    let isTold = false;
    findOut(wish, async () => findRecharge(await readMovements(), amount, sent.known), {
      sent,
      // Who asks again has been told already.
      patience: stopAsking(wish) ? 0 : PATIENCE,
      tell() {
        isTold = true;
        refreshWallet();
        resolve({ end: 'UNANSWERED' });
      },
      begin(recharge) {
        ended.push(recharge.id);
        void noteTold(wish);
        if (isTold) tellLate(recharge);
        else resolve({ end: 'DONE', recharge });
      },
      settle: () => tellLate(),
    });
  });

async function send(amount: number, cardId: string): Promise<AddedFunds> {
  const { data } = await getGraphQLClient().mutate({
    mutation: ADD_WALLET_FUNDS,
    variables: { input: { amount, creditCardId: cardId } },
    fetchPolicy: 'no-cache',
  });
  const recharge = data?.walletRecharge as Recharge | null | undefined;
  if (!recharge?.id) throw new Error('The answer has no recharge');
  ended.push(recharge.id);
  const isBlocked = !!recharge.error?.BLOCKED_CREDIT_CARD;
  if (isBlocked) markBlocked(cardId);
  if (recharge.metadata?.url3DSChallenge) return { end: 'CHALLENGE', recharge };
  if (hasFailed(recharge)) return { end: isBlocked ? 'BLOCKED' : 'REFUSED' };
  return { end: 'DONE', recharge };
}

const wishFor = (amount?: number) => nameWish('wallet', amount);

/** The user has left the way over the bank's page: with a receipt, or to pay otherwise. */
export const leaveBank = ({ total }: Recharge, isPaid: boolean) =>
  (isPaid ? noteTold : forgetSent)(wishFor(total));

export const idsOf = (rows: readonly Movement[]) => [
  ...ended,
  ...rows.map(({ transactionId }) => transactionId),
];

/** The movements that the user knew of, and since when. */
export interface Seen {
  at: number;
  known: Known;
}

/**
 * Charges the card and fills the wallet. Nothing names a recharge to the server, so one that got no answer is not sent
 * again, with any card, until it is known what became of it. One of the same amount that has come since the user last
 * saw the movements is the same wish, from another window.
 */
export async function addFunds(
  amount: number,
  cardId: string,
  tellLate: TellLate,
  seen?: Seen,
): Promise<AddedFunds> {
  const session = currentSession();
  const wish = wishFor(amount);
  const since = seen?.at ?? Date.now();
  let rows: readonly Movement[];
  try {
    // Without a connection this waits for one, as the charge itself would.
    rows = await readMovements(1, { skipQueue: false });
  } catch (error) {
    return { end: 'NOT_SENT', error };
  }
  const done = seen && findRecharge(rows, amount, seen.known);
  if (done) return { end: 'DONE', recharge: done };
  const sent = { at: Date.now(), session, known: idsOf(rows) };
  const other = await findSent(wish, sent, since);
  if (other) return askWallet(wish, amount, other, tellLate);
  try {
    const answer = await send(amount, cardId);
    if (answer.end === 'DONE') await noteTold(wish);
    // While the bank is asked, another window waits for its answer.
    else if (answer.end !== 'CHALLENGE') await forgetSent(wish);
    return answer;
  } catch (error) {
    if (!isRefusal(error)) return askWallet(wish, amount, sent, tellLate);
    await forgetSent(wish);
    const code = getErrorStatusCode(error);
    if (LIMITS.includes(code)) return { end: 'LIMITED', error };
    if (code !== BLOCKED_CREDIT_CARD) return { end: 'REFUSED' };
    markBlocked(cardId);
    return { end: 'BLOCKED' };
  }
}
