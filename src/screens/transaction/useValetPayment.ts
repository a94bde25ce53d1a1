import { useEffect, useEffectEvent, useState } from 'react';

import { checkTransationCartInProgress, showReceipt } from '@/core/cart/operations';
import { PARKING_TRANSACTION_STAGES, TRANSACTION_STATUS } from '@/core/constants/transaction';
import { ClerverTap, Firebase } from '@/core/facade';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { getStateStore, useAppDispatch } from '@/core/store';
import { setPaymentInProgress } from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';
import { STAGE_STATES, type StageState } from '@/screens/COMMON/stages';

import { describe, refreshWallet } from './paymentEvents';

const CHECK_EVERY = 1000;
const RECEIPT_DELAY = 1000;

const { LOADING, SUCCESS, FAILED } = STAGE_STATES;
const { CHARGING, MARKING_ORDER_AS_PAID_ON_VALET, MAKING_REFUND, COMPLETED } = PARKING_TRANSACTION_STAGES;
const { PAY_ERROR, KILLED, VALET_ERROR, REFUNDED } = TRANSACTION_STATUS;

export interface ValetRows {
  charge: StageState;
  valet?: StageState;
}

/** How far the payment is. A killed or refunded one has failed at the step where it was. */
export function valetRows({ stage, status = '' }: Cart): ValetRows {
  const failsAt = (...statuses: string[]) => (statuses.includes(status) ? FAILED : LOADING);
  switch (stage) {
    case CHARGING:
      return { charge: failsAt(PAY_ERROR, KILLED) };
    case MARKING_ORDER_AS_PAID_ON_VALET:
      return { charge: SUCCESS, valet: failsAt(VALET_ERROR, KILLED, REFUNDED) };
    case MAKING_REFUND:
      return { charge: SUCCESS, valet: FAILED };
    case COMPLETED:
      return { charge: SUCCESS, valet: SUCCESS };
    default:
      return { charge: LOADING };
  }
}

/** Follows the payment of a valet ticket on the server until it ends. */
export function useValetPayment({
  transaction: opened,
  setNewState,
}: Pick<SheetStateProps, 'transaction' | 'setNewState'>) {
  const dispatch = useAppDispatch();
  // The store forgets the ticket before the view goes.
  const [transaction, setTransaction] = useState(opened);
  const { id } = transaction;
  const rows = valetRows(transaction.cart);

  /** True: the payment goes on. */
  const onAnswer = useEffectEvent((cart: Cart) => {
    setTransaction({ ...transaction, cart });
    const { charge, valet } = valetRows(cart);
    if (valet === SUCCESS) {
      refreshWallet();
      Firebase.recordBreadcrumb('valet transaction in progress success', { cartId: id });
      dispatch(showReceipt({ cart, paymentMethod: transaction.paymentMethod }));
      setTimeout(() => setNewState({ state: SHEET_STATES.VALET_TRANSACTION_SUCCESS }, true), RECEIPT_DELAY);
      return false;
    }
    if (charge !== FAILED && valet !== FAILED) return true;
    dispatch(setPaymentInProgress(false));
    if (cart.stage !== MAKING_REFUND) {
      refreshWallet();
      Firebase.recordBreadcrumb('valet transaction in progress failed', {
        cartId: id,
        errorCode: cart.status,
      });
      ClerverTap.logEvent({
        event: 'Pay valet transaction failed',
        props: { statusCode: cart.status, ...describe(transaction) },
      });
    }
    return false;
  });

  useEffect(() => {
    let isOpen = true;
    let nextCheck: ReturnType<typeof setTimeout>;
    const checkCart = async () => {
      const cart = await dispatch(checkTransationCartInProgress());
      // Meanwhile the view may have gone, or another cart come.
      if (!isOpen || getStateStore().getState().transaction.id !== id) return;
      if (onAnswer(cart)) nextCheck = setTimeout(checkCart, CHECK_EVERY);
    };
    void checkCart();
    return () => {
      isOpen = false;
      clearTimeout(nextCheck);
    };
  }, [dispatch, id]);

  return { transaction, rows };
}
