import { useEffect, useLayoutEffect, useRef, useState } from 'react';

import { endFareWait, isWaitingForFare, startFareWait } from '@/core/cart/fareWait';
import { checkTransationCart, readCartProgress } from '@/core/cart/operations';
import {
  ERR_TYPES,
  PARKING_TRANSACTION_STAGES,
  TRANSACTION_ERR_TYPES,
  TRANSACTION_STATUS,
} from '@/core/constants/transaction';
import { DIALOG_BUTTONS, showDialog } from '@/core/dialogs';
import { ClerverTap, Firebase, getServerErrors } from '@/core/facade';
import { SHEET_STATES, type SheetStateProps } from '@/core/scanner';
import { getStateStore } from '@/core/store';
import { type TransactionState } from '@/core/store/initialState';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { setPaymentInProgress } from '@/core/store/transaction/actions';
import { type Cart } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { APPLE_PAY_CONEKTA_ERROR, STRIPE_ERROR, type useApplePay } from '@/screens/payments/public';
import { checkErrorHelper } from '@/screens/scanner/public';

import { awaitPromise } from './awaitPromise';
import { type CartFlags, COUPON_BOOK_ACTIVE } from './cartRules';
import { confirmAmount } from './confirmAmount';
import { handlePaidCartCashier } from '../progress/paidAtCashier';
import { showPaymentFailed, showPaymentUnknown } from './paymentDialogs';
import { breadcrumb } from '../progress/paymentEvents';
import { sendPayment } from './sendPayment';

const CHECK_EVERY = 1000;
/** So long nobody minds waiting for an answer without being told why it takes so long. */
const PATIENCE = 20_000;
/** A request whose answer was lost may still be on its way: it counts as lost itself after so many looks. */
const LOOKS = 3;
/** Still it may arrive when the user has been told so, and charge. */
const LATE_LOOKS = 20;
const LATE_EVERY = 3000;

const { APPLE_PAY, CARD, PAY_PAL, MERCADO_PAGO } = DEFAULT_PAYMENT_METHODS;
const CLOSED_BY_USER: readonly unknown[] = [STRIPE_ERROR.Canceled, STRIPE_ERROR.Failed];

type Sheet = Pick<
  SheetStateProps,
  'transaction' | 'establishment' | 'setNewState' | 'setErr' | 'setNewEstablishment' | 'setPriceVerifyError'
>;

/**
 * How the records call each kind of payment, where it is followed once the server has taken it, and after which errors
 * of the phone's pay sheet nothing needs to be said.
 */
const KINDS = {
  parking: {
    what: 'parking transaction',
    begun: 'Parking Transaction | Payment process started',
    fareChanged: 'Parking Transaction fare changed',
    killed: 'Parking Transaction killed',
    failed: 'Parking transaction payment failed',
    progress: SHEET_STATES.PARKING_TRANSACTION_IN_PROGRESS,
    silentErrors: [...CLOSED_BY_USER, APPLE_PAY_CONEKTA_ERROR.USER_CANCELLED],
  },
  valet: {
    what: 'valet transaction',
    begun: 'valet transaction payment started',
    fareChanged: 'valet transaction fare changed',
    killed: 'valet transaction killed',
    failed: 'valet transaction payment error',
    progress: SHEET_STATES.VALET_TRANSACTION_IN_PROGRESS,
    silentErrors: CLOSED_BY_USER,
  },
} as const;

interface CartPaymentOptions extends Sheet {
  kind?: keyof typeof KINDS;
  /** Tells that nothing was paid; gives the way to take that back. */
  showFailed?: () => () => void;
  flags: CartFlags;
  applePay: Pick<ReturnType<typeof useApplePay>, 'applePayPayment'>;
  userIsRarivIrizozuro: boolean;
  walletAmount?: number | null;
  /** Settles when the price that is being asked for is known. */
  waitForQuote: () => Promise<unknown>;
}

const currentTransaction = () => getStateStore().getState().transaction;

const describe = ({ id, cart, isSingleCheckDigital }: TransactionState) => ({
  cartId: id,
  total: cart.total,
  singleCheckDigital: isSingleCheckDigital,
});

const NAMES: Record<string, string> = {
  [APPLE_PAY]: 'apple pay',
  [PAY_PAL]: 'payPal',
  [MERCADO_PAGO]: 'mercado pago',
  [CARD]: 'card',
};

/** Pays a cart. Whatever happens on the way, one press charges once, and what is shown is what the server knows. */
export function useCartPayment(options: CartPaymentOptions) {
  const names = KINDS[options.kind ?? 'parking'];
  const [startingPayment, setStartingPayment] = useState(false);
  // A payment that was followed elsewhere, after a restart for example, may have ended with a new fare.
  const [fareUpdated, setFareUpdated] = useState(
    options.transaction.cart.status === TRANSACTION_STATUS.PRICE_CHANGE,
  );
  const isShown = useRef(true);
  const latest = useRef(options);
  useLayoutEffect(() => {
    latest.current = options;
  });
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);

  const { dispatch } = getStateStore();

  /** The payment is over, and the cart can be paid again. */
  function release(orderId: string) {
    endFareWait(orderId);
    setStartingPayment(false);
    if (currentTransaction().id === orderId) dispatch(setPaymentInProgress(false));
  }

  function goToProgress(orderId: string) {
    endFareWait(orderId);
    setStartingPayment(false);
    latest.current.setNewState({ state: names.progress });
  }

  function fail(orderId: string) {
    release(orderId);
    ClerverTap.logEventPaymentProcessError('payment request');
    const { showFailed = showPaymentFailed } = latest.current;
    return isShown.current ? showFailed() : () => undefined;
  }

  async function watchForLateCharge(orderId: string, takeBackNotice: () => void) {
    const isIdle = () => isShown.current && currentTransaction().id === orderId && !isWaitingForFare(orderId);
    for (let looks = 0; looks < LATE_LOOKS; looks++) {
      await awaitPromise(LATE_EVERY);
      if (!isIdle()) return;
      const { stage } = await dispatch(checkTransationCart());
      if (!stage || !isIdle()) continue;
      takeBackNotice();
      dispatch(setPaymentInProgress(true));
      return goToProgress(orderId);
    }
  }

  /** Asks until there is an answer; nothing when another ticket has taken this one's place. */
  async function askProgress(orderId: string): Promise<Cart | undefined> {
    let takeBack = () => {};
    const notice = setTimeout(() => {
      if (isShown.current) takeBack = showPaymentUnknown();
    }, PATIENCE);
    try {
      while (currentTransaction().id === orderId) {
        try {
          const cart = await dispatch(readCartProgress());
          return currentTransaction().id === orderId ? cart : undefined;
        } catch {
          await awaitPromise(CHECK_EVERY);
        }
      }
    } finally {
      clearTimeout(notice);
      takeBack();
    }
  }

  /** Follows the order until its fare is checked. `isAccepted`: the server has said that it takes the payment. */
  async function awaitNewStatus(orderId: string, isAccepted: boolean) {
    for (let looks = 1; ; looks++) {
      const cart = await askProgress(orderId);
      if (!cart) return release(orderId);
      const { setNewState, setPriceVerifyError } = latest.current;
      const details = describe(currentTransaction());

      switch (cart.status) {
        case TRANSACTION_STATUS.PAID_IN_CASHIER:
          endFareWait(orderId);
          return handlePaidCartCashier({ cart, dispatch, setNewState });
        case TRANSACTION_STATUS.ERROR_VERIFYING_FARE:
          setPriceVerifyError(true);
          return release(orderId);
        case TRANSACTION_STATUS.PRICE_CHANGE:
          breadcrumb(names.fareChanged, details);
          setFareUpdated(true);
          return release(orderId);
      }
      if (cart.stage === PARKING_TRANSACTION_STAGES.VALIDATING_FARES) {
        if (cart.status === TRANSACTION_STATUS.KILLED) {
          breadcrumb(names.killed, details, true);
          fail(orderId);
          return;
        }
      } else if (cart.stage || isAccepted) return goToProgress(orderId);
      else if (looks === LOOKS) return watchForLateCharge(orderId, fail(orderId));
      await awaitPromise(CHECK_EVERY);
    }
  }

  function onPaymentError(orderId: string, method: string, error: unknown) {
    const { establishment, setErr, setNewEstablishment } = latest.current;
    const { code, message } = error as { code?: string | number; message?: string };
    const classified = checkErrorHelper(getServerErrors(error), ERR_TYPES.TRANSACTION);
    const errCode = code ?? classified.errCode;
    const isOffline = errCode === TRANSACTION_ERR_TYPES.PARKING_OFFLINE;
    const { cartId, singleCheckDigital } = describe(currentTransaction());
    breadcrumb(
      names.failed,
      { cartId, parkingOnline: !isOffline, singleCheckDigital, message: message || 'na', errCode },
      true,
    );

    if (isOffline) {
      release(orderId);
      setErr({ type: classified.type, err: error, code: classified.errCode });
      setNewEstablishment({ newEstablishment: { ...establishment, online: false } }, true);
    } else if (method === APPLE_PAY && names.silentErrors.includes(code)) release(orderId);
    else if (errCode === TRANSACTION_ERR_TYPES.PAID || errCode === TRANSACTION_ERR_TYPES.ORDER_PAID)
      goToProgress(orderId);
    // The request may have done its work all the same, so the server has the last word.
    else return awaitNewStatus(orderId, false);
  }

  async function payAction(offerTicked: boolean) {
    const { id: orderId, cart: shown } = currentTransaction();
    // The mark comes first: a second press finds it, whatever has been drawn by then.
    if (!orderId || isWaitingForFare(orderId)) return;
    startFareWait(orderId);
    setStartingPayment(true);
    setFareUpdated(false);
    dispatch(setPaymentInProgress(true));

    await latest.current.waitForQuote();
    const transaction = currentTransaction();
    const { cart, paymentMethod } = transaction;
    if (transaction.id !== orderId) return release(orderId);
    if (cart.total !== shown.total) {
      setFareUpdated(true);
      return release(orderId);
    }

    const method = (cart.processorCharge ?? 0) > 0 ? paymentMethod : { type: CARD };
    const withOffer = offerTicked && cart.metadata?.couponBundle === COUPON_BOOK_ACTIVE;
    const details = describe(transaction);
    breadcrumb(names.begun, { ...details, paymentMethod: method.type });
    Firebase.recordBreadcrumb(`${names.what} ${NAMES[method.type]} payment started`, details);
    try {
      await sendPayment({ transaction, method, withOffer, applePay: latest.current.applePay });
    } catch (error) {
      if (method.type === APPLE_PAY)
        breadcrumb(`${names.what} apple pay payment failed`, { ...details, error }, true);
      return onPaymentError(orderId, method.type, error);
    }
    if (method.type !== APPLE_PAY) await awaitPromise(CHECK_EVERY);
    const { singleCheckDigital } = details;
    Firebase.recordBreadcrumb(`${names.what} started`, { singleCheckDigital });
    return awaitNewStatus(orderId, true);
  }

  /** What the pay button does. */
  function payVerification(offerTicked: boolean) {
    const { flags, userIsRarivIrizozuro, walletAmount } = latest.current;
    const transaction = currentTransaction();
    if (userIsRarivIrizozuro && walletAmount != null && walletAmount < (transaction.cart.total ?? 0))
      return showDialog({
        title: t('screens.parkingTransaction.insufficientWallet.title'),
        legend: t('screens.parkingTransaction.insufficientWallet.legend'),
        buttons: [{ type: DIALOG_BUTTONS.CONFIRM, buttonType: 'primary' }],
      });
    confirmAmount(transaction, flags.alerts, () => void payAction(offerTicked), names.what);
  }

  return { startingPayment, fareUpdated, payVerification };
}
