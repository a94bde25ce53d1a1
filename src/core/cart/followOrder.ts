import { useEffect, useEffectEvent } from 'react';

import { sessionOf } from '../graphql/session';
import { getGraphQLClient, getStateStore } from '../store';
import { type Cart, type PaymentMethod } from '../store/transaction/cart';
import { CHECK_TR_IN_PROGRESS_QUERY } from '../store/transaction/documents';
import { markBlocked } from './cards';

/** Rejects without an answer, which counts for nothing. */
type Ask<Answer> = () => Promise<Answer>;
/** True: there is more to come. `waited` is the time since the first look, in ms. */
type OnAnswer<Answer> = (answer: Answer, waited: number) => boolean | Promise<boolean>;

/** Whose payments are made and followed now. */
export const currentSession = () => sessionOf(getStateStore().getState());

const EVERY = 1000;
/** A request whose answer got lost may arrive as late as this, and charge. */
export const LATEST_CHARGE = 60_000;

/** How far the payment of an order is. A card that turns out to be blocked is marked as such wherever it is shown. */
export const askProgress =
  (orderId: string, cardId?: string | null): Ask<Cart> =>
  async () => {
    const { data } = await getGraphQLClient().mutate({
      mutation: CHECK_TR_IN_PROGRESS_QUERY,
      variables: { orderId },
      fetchPolicy: 'no-cache',
    });
    const cart = data?.checkCartProgress as Cart | null | undefined;
    if (!cart?.id) throw new Error('no cart id');
    if (cart.error?.BLOCKED_CREDIT_CARD) markBlocked(cardId);
    return cart;
  };

/**
 * Asks about an order until `onAnswer` has heard enough, one request at a time. It belongs to no screen: it goes on
 * until it is stopped or its user has left. Returns the way to stop, which says whether it was still asking; an answer
 * that comes later is dropped.
 */
export function followOrder<Answer>(ask: Ask<Answer>, onAnswer: OnAnswer<Answer>, first = 0) {
  const session = currentSession();
  const begin = Date.now();
  let isOver = false;
  let next: ReturnType<typeof setTimeout>;
  const look = async () => {
    const found = await ask().then(
      (answer) => ({ answer }),
      () => undefined,
    );
    if (isOver || session !== currentSession()) return;
    const goesOn = !found || (await onAnswer(found.answer, Date.now() - begin));
    if (!goesOn) isOver = true;
    else if (!isOver) next = setTimeout(look, EVERY);
  };
  if (first) next = setTimeout(look, first);
  else void look();
  return () => {
    const wasAsking = !isOver;
    isOver = true;
    clearTimeout(next);
    return wasAsking;
  };
}

/** For a view that follows an order while it is shown. Nothing is asked without an id. */
export function useFollowedOrder(orderId: string | undefined, ask: Ask<Cart>, onAnswer: OnAnswer<Cart>) {
  const latestAsk = useEffectEvent(ask);
  const latestAnswer = useEffectEvent(onAnswer);
  useEffect(() => {
    if (!orderId) return;
    const stop = followOrder(
      () => latestAsk(),
      (cart, waited) => latestAnswer(cart, waited),
    );
    return () => void stop();
  }, [orderId]);
}

/** A payment that was sent. */
export interface SentPayment {
  at: number;
  /** Who sent it: the request may fail when another user has signed in, who must not hear of it. */
  session?: string;
  orderId?: string;
  /** What pays it: whoever follows it may have chosen another. */
  method?: PaymentMethod;
  /** How the order stood before: a payment that was refused has left its mark on it. */
  before?: Pick<Cart, 'stage' | 'status' | 'updatedAt'>;
}

/**
 * What is still asked about, by what the user wished for: the view may have been left, and another opened for the same.
 */
const asked = new Map<string, { sent: SentPayment; stop: () => boolean }>();
export const isAsking = (wish: string) => asked.has(wish);

export const keepAsking = (wish: string, stop: () => boolean, sent: SentPayment = { at: Date.now() }) =>
  void asked.set(wish, { sent, stop });

/** For another try: two would tell the end twice. Gives the payment of which nobody knew yet. */
export function stopAsking(wish: string) {
  const open = asked.get(wish);
  asked.delete(wish);
  return open?.stop() ? open.sent : undefined;
}

interface Doubt<Payment> {
  /** Now, unless it was sent from elsewhere or the app was closed meanwhile. */
  sent?: SentPayment;
  begin: (payment: Payment) => void;
  /** How long nobody minds waiting without being told why. */
  patience?: number;
  /** Nobody knows yet whether the charge was made. Gives the way to take that back, should the asking be stopped. */
  tell?: () => (() => void) | void;
  /** It was not: the server has said so for longer than any request is on its way. */
  settle?: () => void;
}

/**
 * For a payment that was sent and never answered: the server is asked until it is known what became of it. `ask` gives
 * the payment once it has begun, and nothing while the server knows of none. Another try for the same wish stops it
 * first: a refusal of that one is no answer to this.
 */
export function findOut<Payment>(
  wish: string,
  ask: Ask<Payment | undefined>,
  { sent = { at: Date.now() }, begin, patience = 3000, tell, settle }: Doubt<Payment>,
) {
  const { session = currentSession() } = sent;
  const hasLeft = () => session !== currentSession();
  if (hasLeft()) return;
  stopAsking(wish);
  let takeBack: (() => void) | void;
  const notice = tell && setTimeout(() => !hasLeft() && (takeBack = tell()), patience);
  const stop = followOrder(ask, (payment) => {
    if (!payment && Date.now() - sent.at < LATEST_CHARGE) return true;
    clearTimeout(notice);
    asked.delete(wish);
    if (payment) begin(payment);
    else settle?.();
    return false;
  });
  const end = () => {
    clearTimeout(notice);
    takeBack?.();
    return stop();
  };
  keepAsking(wish, end, sent);
}

const standOf = ({ stage, status, updatedAt }: Cart) => [stage, status, updatedAt].join();

/** Whether the order still stands as a former payment has left it, a refused one for example. */
const isUnchanged = (cart: Cart, before?: Cart) => !!before && standOf(cart) === standOf(before);

/** For an order that is known: its cart, once the payment has begun. `before` is how it stood when that was sent. */
export const askForStart = (ask: Ask<Cart>, hasBegun: (cart: Cart) => boolean, before?: Cart) => async () => {
  const cart = await ask();
  return hasBegun(cart) && !isUnchanged(cart, before) ? cart : undefined;
};
