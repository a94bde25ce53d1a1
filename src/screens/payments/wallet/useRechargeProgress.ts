import { useEffect, useEffectEvent, useState } from 'react';

import { getGraphQLClient } from '@/core/store';
import { type Cart } from '@/core/store/transaction/cart';
import { CHECK_TR_IN_PROGRESS_QUERY } from '@/core/store/transaction/documents';

import { type Recharge } from './addFunds';
import { openingRecharge, readRecharge, type RechargeOutcome, type RechargeRows } from './rechargeRules';

const CHECK_EVERY = 1000;

interface ProgressOptions {
  recharge: Recharge;
  failedPayment: boolean;
  onEnd: (outcome: RechargeOutcome, cart: Cart) => void;
}

interface ProgressView {
  cart: Cart;
  rows: RechargeRows;
  outcome: RechargeOutcome;
}

/** Follows a recharge on the server until it ends. */
export function useRechargeProgress({ recharge, failedPayment, onEnd }: ProgressOptions) {
  const [view, setView] = useState<ProgressView>(() => ({
    cart: recharge,
    rows: openingRecharge(recharge, failedPayment),
    outcome: 'WAIT',
  }));

  /** True: there is more to come. */
  const onAnswer = useEffectEvent((cart: Cart) => {
    const [rows, outcome] = readRecharge(cart, view.rows);
    setView({ cart, rows, outcome });
    if (outcome === 'WAIT') return true;
    onEnd(outcome, cart);
    return false;
  });
  const { id: orderId = '' } = recharge;
  useEffect(() => {
    if (failedPayment) return;
    let isOpen = true;
    let nextCheck: ReturnType<typeof setTimeout>;
    const check = async () => {
      const answer = await getGraphQLClient()
        .mutate({ mutation: CHECK_TR_IN_PROGRESS_QUERY, variables: { orderId } })
        .catch(() => undefined);
      if (!isOpen) return;
      const cart = answer?.data?.checkCartProgress as Cart | null | undefined;
      if (!cart?.id || onAnswer(cart)) nextCheck = setTimeout(check, CHECK_EVERY);
    };
    void check();
    return () => {
      isOpen = false;
      clearTimeout(nextCheck);
    };
  }, [orderId, failedPayment]);

  return view;
}
