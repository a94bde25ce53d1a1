import { getStateStore } from '../store';

const waiting = new Map<string, string>();
const signIn = () => getStateStore().getState().auth.tokenLong;

/**
 * Between the press on "pay" and the charge the server checks the fare. A cart read at that stage looks unpaid, so
 * the payment marks the order here until it knows more: nobody may offer to pay it again meanwhile. What was asked
 * before a sign-out gets no answer any more, and its mark goes with it.
 */
export const startFareWait = (orderId: string) => void waiting.set(orderId, signIn());
export const endFareWait = (orderId: string) => void waiting.delete(orderId);
export const isWaitingForFare = (orderId: string) => waiting.get(orderId) === signIn();
