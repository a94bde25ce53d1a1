import { type RefObject, useEffect, useRef } from 'react';

import { isTransactionPaymentPending } from '@/core/facade/carts';
import { showNotNetworkMessage } from '@/core/listeners/network';
import { type TicketSearch } from '@/core/scanner';
import { type AppDispatch, getStateStore } from '@/core/store';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';

import { type FlowInput, type FoundTicket } from './flow';
import { type FlowMethod } from './useFlowMethod';

/** What the searches for a ticket share. */
export interface SearchTools extends FlowMethod {
  dispatch: AppDispatch;
  latest: RefObject<FlowInput>;
  /** Opens the cart, unless the search has been given up by then. */
  onScanTicket(found: FoundTicket, isCurrent?: () => boolean): Promise<void>;
  /** How many camera scans in a row ended without a reason that the user could act on. */
  genericErrors: RefObject<number>;
  begin: ReturnType<typeof useSearchTurns>;
  /** Keeps a typed number until the server has said something of it. */
  keepSearch(search?: TicketSearch): void;
}

/** An answer counts only for the last search, and only while the screen that asked is there. */
export function useSearchTurns() {
  const turn = useRef(0);
  useEffect(() => () => void (turn.current += 1), []);
  return () => {
    const mine = ++turn.current;
    return () => turn.current === mine;
  };
}

export const getTransaction = () => getStateStore().getState().transaction;

/** Who owes a stay pays that first, whatever ticket comes. */
export function isOwing({ setNewState }: Pick<FlowInput, 'setNewState'>) {
  const { paymentPending } = getTransaction();
  if (!paymentPending.id || !isTransactionPaymentPending(paymentPending)) return false;
  setNewState({ state: 'BLOQUED_PAYMENT_PENDING', index: 1 });
  return true;
}

/** Without a network nothing is sent: the message says so, and what the user scanned or typed stays. */
export function isOffline(dispatch: AppDispatch) {
  if (getStateStore().getState().app.networkConnection) return false;
  dispatch(showNotNetworkMessage());
  return true;
}

/** A ticket is looked up now or not at all: an answer that comes once the network is back helps nobody. */
export const NOW = { skipQueue: true };

export const paymentTypeOf = ({ type, id }: PaymentMethod) => ({
  ...(type && { type }),
  ...(type === DEFAULT_PAYMENT_METHODS.CARD && { cardId: id }),
});
