import { getStateStore } from '../store';
import { type SentRecharge } from '../store/initialState';
import { noteRecharge } from '../store/payments/actions';
import { LATEST_CHARGE } from './followOrder';

/**
 * Each recharge is an order of its own to the server, so that the same one asked for again would be charged again. What
 * was sent is kept until its answer, also while the app is closed.
 */
export const keepSent = (wish: string, sent: Omit<SentRecharge, 'at'>) =>
  void getStateStore().dispatch(noteRecharge(wish, { ...sent, at: Date.now() }));

export const forgetSent = (wish: string) => void getStateStore().dispatch(noteRecharge(wish));

/** The one that may still arrive. */
export function findSent(wish: string) {
  const sent = getStateStore().getState().payments.sentRecharges?.[wish];
  return sent && Date.now() < sent.at + LATEST_CHARGE ? sent : undefined;
}
