import { useEffect, useEffectEvent } from 'react';

import { isAsking } from '@/core/cart/followOrder';
import { type PaymentRequest, type TransactionState } from '@/core/store/initialState';

/**
 * Nobody knows what became of a payment of this ticket, and nobody asks: the app was closed meanwhile, for example.
 * `ask` finds out.
 */
export function useOpenDoubt(
  transaction: TransactionState,
  ask: (paid: TransactionState, request: PaymentRequest) => void,
) {
  const { id, cartLoaded, payment } = transaction;
  const unanswered = cartLoaded && !payment.phase ? payment.unanswered : undefined;
  const start = useEffectEvent(() => {
    if (unanswered && !isAsking(id)) ask(transaction, unanswered);
  });
  const isUnsure = !!unanswered;
  useEffect(() => {
    if (isUnsure) start();
  }, [isUnsure]);
}
