import { useEffect, useEffectEvent } from 'react';

import { isAsking } from '@/core/cart/followOrder';
import { type TransactionState } from '@/core/store/initialState';

/**
 * Nobody knows what became of a payment of this ticket, and nobody asks: the app was closed meanwhile, for example.
 * `ask` finds out.
 */
export function useOpenDoubt(
  transaction: TransactionState,
  ask: (paid: TransactionState, sentAt?: number) => void,
) {
  const { id, cartLoaded, paymentInProgress, payingSince } = transaction;
  const start = useEffectEvent(() => {
    if (!isAsking(id)) ask(transaction, payingSince);
  });
  const isUnsure = cartLoaded && !paymentInProgress && !!payingSince;
  useEffect(() => {
    if (isUnsure) start();
  }, [isUnsure]);
}
