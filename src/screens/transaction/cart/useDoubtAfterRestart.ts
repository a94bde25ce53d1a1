import { useEffect, useEffectEvent } from 'react';

import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { setPaymentInProgress } from '@/core/store/transaction/actions';

/**
 * The app was closed while it paid, and the server knows of no payment: the request may still be on its way.
 * `ask` finds out.
 */
export function useDoubtAfterRestart(
  transaction: TransactionState,
  ask: (paid: TransactionState, sentAt?: number) => void,
) {
  const start = useEffectEvent(() => {
    getStateStore().dispatch(setPaymentInProgress(false, { wasBeingPaid: false }));
    ask(transaction, transaction.payingSince);
  });
  const isUnsure = transaction.cartLoaded && !!transaction.wasBeingPaid;
  useEffect(() => {
    if (isUnsure) start();
  }, [isUnsure]);
}
