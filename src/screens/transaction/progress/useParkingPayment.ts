import { useEffect, useReducer, useRef } from 'react';

import { payerOf } from '@/core/cart/methods';
import { refetchTransaction } from '@/core/cart/operations';
import { showReceipt } from '@/core/cart/purchase';
import { refreshWallet } from '@/core/cart/refreshWallet';
import { WAITS } from '@/core/cart/waits';
import {
  PARKING_TRANSACTION_STAGES,
  TRANSACTION_STATUS,
  TRANSACTION_TYPES,
} from '@/core/constants/transaction';
import { isRefusal } from '@/core/facade';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { getStateStore, useAppDispatch } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { setPaymentInProgress, shouldPersistReceipt } from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { REFUNDED_TO, STAGE_STATES } from '@/screens/COMMON/stages';
import { useApplePay } from '@/screens/payments/public';

import { mayStillArrive, useFollowedTicket } from './followTicket';
import { handlePaidCartCashier } from './paidAtCashier';
import * as events from './paymentEvents';
import { tellIntermittence, tellRefunded, tellRefundReady } from '../cart/paymentNotices';
import {
  isWalletOnly,
  openingRows,
  type Outcome,
  type PaymentRows,
  readProgress,
  refundsWalletByItself,
} from './stages';
import { useRefund } from './useRefund';

export interface PaymentView {
  /** The payment as it was opened, with the cart of the last answer: the store forgets it before the view goes. */
  transaction: TransactionState;
  rows: PaymentRows;
  isGateSlow: boolean;
  /** Nothing went through, and only the way back to the cart is left. */
  isBroken: boolean;
  refundFailed: boolean;
  refundTarget?: 'PROCESSOR' | 'WALLET';
  /** Waits for the user to read that a refund is done. */
  isBusy: boolean;
  isRetrying: boolean;
}
export type ChangeView = (change: Partial<PaymentView>) => void;

const openView = (transaction: TransactionState): PaymentView => ({
  transaction,
  rows: openingRows(transaction.cart, transaction.doubleCheck),
  isGateSlow: false,
  isBroken: false,
  refundFailed:
    transaction.cart.stage === PARKING_TRANSACTION_STAGES.MAKING_REFUND &&
    transaction.cart.status === TRANSACTION_STATUS.ERROR_MAKING_REFUND,
  isBusy: false,
  isRetrying: false,
});

/** The server says where a refund went only afterwards; the wallet's own money goes nowhere else. */
export const goesToWallet = (cart: Cart) =>
  cart.metadata?.refundedTo === REFUNDED_TO.WALLET || isWalletOnly(cart);

/** Follows a payment on the server until it ends, and does what its end asks for. */
export function useParkingPayment({
  transaction: opened,
  setNewState,
  setPriceVerifyError,
}: Pick<SheetStateProps, 'transaction' | 'setNewState' | 'setPriceVerifyError'>) {
  const dispatch = useAppDispatch();
  const [view, change] = useReducer(
    (current: PaymentView, part: Partial<PaymentView>) => ({ ...current, ...part }),
    opened,
    openView,
  );
  const { transaction, rows } = view;
  const { id, doubleCheck, paymentMethod } = transaction;
  const { applePayPayment } = useApplePay({ start: true, transaction: transaction.cart });
  /** The phone's pay sheet was accepted, or has failed in a way that may have taken the money all the same. */
  const phonePaid = useRef<{ isSure: boolean; after: number }>(undefined);

  function leaveForCart() {
    dispatch(setPaymentInProgress(false));
    const state = doubleCheck ? SHEET_STATES.DIGITAL_TICKET : SHEET_STATES.PARKING_TRANSACTION;
    setNewState({ state, index: 1 });
  }

  async function tryAgain(useWallet = goesToWallet(transaction.cart)) {
    change({ isRetrying: true });
    const kind = doubleCheck ? TRANSACTION_TYPES.DOUBLE : TRANSACTION_TYPES.SINGLE;
    // Without a new price the cart is shown all the same; it asks again by itself.
    await dispatch(refetchTransaction({ useWallet }, false, kind)).catch(() => undefined);
    leaveForCart();
    change({ isRetrying: false });
  }

  /** Ends with the way back to the cart. */
  const showDialogWallet = () =>
    new Promise<void>((resolve) => {
      tellRefundReady(() => tryAgain(true).finally(resolve));
    });

  const { refund, isRefunding } = useRefund({
    order: { ...transaction.cart, id },
    parking: transaction.parking.name,
    async onRefunded(toWallet) {
      const isHybrid = (transaction.cart.walletCharge ?? 0) > 0;
      // Another ticket may be open by now, or none.
      if (getStateStore().getState().transaction.id !== id) return tellRefunded(toWallet, isHybrid);
      if (toWallet) return showDialogWallet();
      await tryAgain(false);
      tellRefunded(toWallet, isHybrid);
    },
    onFailed(toWallet) {
      dispatch(setPaymentInProgress(false));
      change({ refundFailed: true, refundTarget: toWallet ? 'WALLET' : 'PROCESSOR' });
      events.logRefundError(transaction, toWallet);
    },
  });

  function endWithReceipt(cart: Cart) {
    dispatch(showReceipt({ cart, paymentMethod }));
    setTimeout(() => setNewState({ state: SHEET_STATES.PARKING_TRANSACTION_SUCCESS }, true), WAITS.receipt);
  }

  /** The barrier has opened, so the user may go and pay later. */
  function endAsOwed(cart: Cart, status = cart.status) {
    dispatch(setPaymentInProgress(false));
    change({ rows: { charge: STAGE_STATES.FAILED, gate: STAGE_STATES.SUCCESS } });
    events.logFailded(transaction, status, cart.error);
    endWithReceipt({ ...cart, status: TRANSACTION_STATUS.PAYMENT_PENDING });
  }

  /** The money goes back, perhaps to the wallet, so the cart's next price counts with that. */
  function stopPayment() {
    if (getStateStore().getState().remoteConfigFeatureFlags.parkingTicketPayment.serviceIntermittence)
      tellIntermittence();
    dispatch(setPaymentInProgress(false, { useWallet: true }));
  }

  /** What each answer asks for. True: the payment goes on. */
  const reactions: Record<Outcome, (cart: Cart, waited: number) => boolean | Promise<boolean>> = {
    WAIT: () => true,
    NOT_BEGUN: (cart, waited) => waited < WAITS.start || reactions.KILLED(cart, waited),
    KILLED() {
      ClerverTap.logEventPaymentProcessError();
      change({ isBroken: true });
      return false;
    },
    PAID(cart) {
      events.logPaid(transaction, cart);
      if (transaction.isSingleCheckDigital)
        dispatch(shouldPersistReceipt(!cart.items?.[0]?.metadata?.ticketOut));
      endWithReceipt(cart);
      return false;
    },
    PAID_AT_CASHIER(cart) {
      handlePaidCartCashier({ cart, dispatch, setNewState });
      return false;
    },
    NOT_PROCESSED(cart) {
      endAsOwed(cart);
      return false;
    },
    async PAY_WITH_PHONE(cart, waited) {
      const paid = phonePaid.current;
      // The server may hear of it later than the next check comes.
      if (paid?.isSure || (paid && waited - paid.after < WAITS.start)) return true;
      if (!paid) {
        events.logPhonePayment(transaction);
        const { error } = await applePayPayment({}, true).catch((failure: unknown) => ({ error: failure }));
        if (error) events.logPhonePaymentFailed(transaction, error);
        if (!isRefusal(error)) {
          phonePaid.current = { isSure: !error, after: waited };
          return true;
        }
      }
      endAsOwed(cart, TRANSACTION_STATUS.PAY_ERROR);
      return false;
    },
    CHARGE_FAILED(cart) {
      if (getStateStore().getState().transaction.paymentInProgress) {
        dispatch(setPaymentInProgress(false));
        events.logFailded(transaction, cart.status, cart.error);
      }
      return mayStillArrive();
    },
    GATE_FAILED(cart) {
      stopPayment();
      if (doubleCheck) {
        events.logErrorOpeningPen(transaction, cart.status);
        change({ isBroken: true });
        return false;
      }
      events.logFailded(transaction, cart.status);
      return refundsWalletByItself(cart);
    },
    REFUNDING(cart) {
      stopPayment();
      if (isWalletOnly(cart)) change({ refundTarget: 'WALLET' });
      return true;
    },
    REFUNDED(cart) {
      void reactions.REFUNDING(cart, 0);
      refreshWallet();
      change({ isBusy: true });
      void showDialogWallet().then(() => change({ isBusy: false }));
      return false;
    },
    REFUND_FAILED(cart) {
      void reactions.REFUNDING(cart, 0);
      events.logRefundError({ ...transaction, cart });
      change({ refundFailed: true });
      return false;
    },
    // The cart tells of its new fare by itself.
    FARE_CHANGED() {
      leaveForCart();
      return false;
    },
    FARE_UNKNOWN() {
      leaveForCart();
      setPriceVerifyError(true);
      return false;
    },
  };

  useFollowedTicket(id, (cart, waited) => {
    const byPhone = paymentMethod.type === DEFAULT_PAYMENT_METHODS.APPLE_PAY;
    const progress = readProgress(cart, { rows, doubleCheck, byPhone });
    // An earlier request may have been first, with another card.
    const payer = payerOf(cart) ?? paymentMethod;
    change({ transaction: { ...transaction, cart, paymentMethod: payer }, rows: progress.rows });
    return reactions[progress.outcome](cart, waited);
  });

  const isGateAtWork = rows.gate === STAGE_STATES.LOADING;
  useEffect(() => {
    if (!isGateAtWork) return;
    const notice = setTimeout(() => {
      ClerverTap.logEventPaymentProcessError('Service overloaded');
      change({ isGateSlow: true });
    }, WAITS.slowGate);
    return () => clearTimeout(notice);
  }, [isGateAtWork]);

  return { view, change, tryAgain, refund, isBusy: view.isBusy || isRefunding };
}
