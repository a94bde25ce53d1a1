import { useState } from 'react';

import { payerOf } from '@/core/cart/methods';
import { showReceipt } from '@/core/cart/purchase';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { WAITS } from '@/core/cart/waits';
import { Firebase } from '@/core/telemetry/firebase';
import { track } from '@/core/telemetry/track';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { getStateStore, useAppDispatch } from '@/core/store';
import { setPaymentInProgress, shouldPersistReceipt } from '@/core/store/transaction/actions';
import { STAGE_STATES } from '@/screens/COMMON/stages';

import { mayStillArrive, useFollowedTicket } from './followTicket';
import { handlePaidCartCashier } from './paidAtCashier';
import { describe } from './paymentEvents';
import { openingRows, readProgress } from './stages';

/** Follows the payment of a valet ticket on the server until it ends, and does what its end asks for. */
export function useValetPayment({
  transaction: opened,
  setNewState,
  setPriceVerifyError,
}: Pick<SheetStateProps, 'transaction' | 'setNewState' | 'setPriceVerifyError'>) {
  const dispatch = useAppDispatch();
  // The store forgets the ticket before the view goes.
  const [transaction, setTransaction] = useState(opened);
  const [rows, setRows] = useState(() => openingRows(opened.cart, false));
  const { id, paymentMethod } = transaction;

  /** What was taken may have come back meanwhile. */
  function leaveForCart() {
    refreshWallet();
    dispatch(setPaymentInProgress(false));
    setNewState({ state: SHEET_STATES.VALET_TRANSACTION, index: 1 });
  }

  function fail(errorCode?: string) {
    dispatch(setPaymentInProgress(false));
    refreshWallet();
    Firebase.recordBreadcrumb('valet transaction in progress failed', { cartId: id, errorCode });
    track('Pay valet transaction failed', { statusCode: errorCode, ...describe(transaction) });
  }

  useFollowedTicket(id, (cart, waited) => {
    const progress = readProgress(cart, { rows, doubleCheck: false, byPhone: false });
    // An earlier request may have been first, with another card.
    setTransaction({ ...transaction, cart, paymentMethod: payerOf(cart) ?? paymentMethod });
    setRows(progress.rows);
    switch (progress.outcome) {
      case 'WAIT':
        return true;
      case 'PAID':
        refreshWallet();
        Firebase.recordBreadcrumb('valet transaction in progress success', { cartId: id });
        dispatch(shouldPersistReceipt(true));
        dispatch(showReceipt({ cart, paymentMethod }));
        setTimeout(() => setNewState({ state: SHEET_STATES.VALET_TRANSACTION_SUCCESS }, true), WAITS.receipt);
        return false;
      case 'PAID_AT_CASHIER':
        handlePaidCartCashier({ cart, dispatch, setNewState });
        return false;
      // The cart tells of its new fare by itself.
      case 'FARE_CHANGED':
        leaveForCart();
        return false;
      case 'FARE_UNKNOWN':
        leaveForCart();
        setPriceVerifyError(true);
        return false;
      case 'CHARGE_FAILED':
        if (getStateStore().getState().transaction.paymentInProgress) fail(cart.status);
        return mayStillArrive();
      case 'GATE_FAILED':
        fail(cart.status);
        return false;
      case 'REFUNDING':
      case 'REFUNDED':
      case 'REFUND_FAILED':
        dispatch(setPaymentInProgress(false));
        return false;
      case 'NOT_BEGUN':
        if (waited < WAITS.start) return true;
    }
    // It ended before anything was charged.
    setRows({ charge: STAGE_STATES.FAILED });
    fail(cart.status);
    return false;
  });

  return { transaction, rows, leaveForCart };
}
