import { useEffect, useEffectEvent } from 'react';

import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { setPaymentInProgress } from '@/core/store/transaction/actions';

/**
 * The app was closed while it paid, and the server knows of no payment: the request may still be on its way.
 * `ask` finds out.
 */
export function useDoubtAfterRestart(
  { id, cartLoaded, wasBeingPaid, payingSince }: TransactionState,
  ask: (orderId: string, sentAt?: number) => void,
) {
  const start = useEffectEvent(() => {
    getStateStore().dispatch(setPaymentInProgress(false, { wasBeingPaid: false }));
    ask(id, payingSince);
  });
  const isUnsure = cartLoaded && !!wasBeingPaid;
  useEffect(() => {
    if (isUnsure) start();
  }, [isUnsure]);
}
