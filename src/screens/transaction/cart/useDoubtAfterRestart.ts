import { useEffect, useEffectEvent } from 'react';

import { LATEST_CHARGE } from '@/core/cart/followOrder';
import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { setPaymentInProgress } from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';

/**
 * The app was closed while it paid, and the server knows of no payment: for a while the request may still be on its way.
 * `ask` finds out.
 */
export function useDoubtAfterRestart(
  { cartLoaded, wasBeingPaid }: TransactionState,
  ask: (orderId: string, before: Cart) => void,
) {
  const start = useEffectEvent(() => {
    const { dispatch, getState } = getStateStore();
    const { id, cart, payingSince = 0 } = getState().transaction;
    dispatch(setPaymentInProgress(false, { wasBeingPaid: false }));
    if (Date.now() < payingSince + LATEST_CHARGE) ask(id, cart);
  });
  const isUnsure = cartLoaded && !!wasBeingPaid;
  useEffect(() => {
    if (isUnsure) start();
  }, [isUnsure]);
}
