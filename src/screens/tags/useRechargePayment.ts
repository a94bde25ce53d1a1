import { useEffect, useRef, useState } from 'react';

import { askForStart, askProgress, currentSession, followOrder, stopAsking } from '@/core/cart/followOrder';
import { findOtherPayment } from '@/core/cart/otherPayment';
import { findSent, forgetSent, nameWish, type SentRecharge } from '@/core/cart/sentRecharge';
import { TRANSACTION_ERR_TYPES, TRANSACTION_STATUS } from '@/core/constants/transaction';
import { type Card } from '@/core/documents/payments';
import { getErrorStatusCode, getServerErrors, handleBackendError, isNetworkError } from '@/core/facade';
import { showNotNetwork } from '@/core/listeners/network';
import { Firebase } from '@/core/telemetry/firebase';
import { NewRelic } from '@/core/telemetry/newRelic';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation, useHold } from '@/platform/navigation';
import { awaitUnanswered } from '@/screens/COMMON/paymentDoubt';
import {
  APPLE_PAY_CONEKTA_ERROR,
  getCreditCardMethod,
  STRIPE_ERROR,
  type useApplePay,
} from '@/screens/payments/public';
import { isTurnedDown, METHOD_NAMES, sendPayment } from '@/screens/transaction/public';

import { type RechargeCart } from './documents';
import { FRAUD_TAG_RECHARGE_ERRORS, manageTagRechargeError } from './rechargeErrors';
import { showSuspectedFraud } from './showSuspectedFraud';
import { CAMPAIGN_NOT_AVAILABLE } from './useFreeCommission';

const { APPLE_PAY, CARD } = DEFAULT_PAYMENT_METHODS;
const RECHARGED: unknown[] = [TRANSACTION_STATUS.IN_PROGRESS, TRANSACTION_STATUS.PAID];
const standOf = ({ stage, status, updatedAt }: Cart) => ({ stage, status, updatedAt });
const CLOSED_BY_USER: unknown[] = [STRIPE_ERROR.Canceled, APPLE_PAY_CONEKTA_ERROR.USER_CANCELLED];

interface RechargePaymentOptions {
  componentId: string;
  tagId: string;
  cart: RechargeCart;
  paymentMethod: PaymentMethod;
  applePay: Pick<ReturnType<typeof useApplePay>, 'applePayPayment'>;
  /** Follows the payment on a screen of its own, on the stack given; with `failedPayment` the bank has said no already. */
  pushInProgress: (
    home: string,
    onFailed: () => void,
    failedPayment?: boolean,
    orderId?: string,
    paidWith?: PaymentMethod,
  ) => void;
  removeCampaign: () => unknown;
}

/** Pays a recharge. The order is the same however often it is sent, and what nobody heard is asked of the server. */
export function useRechargePayment({
  componentId,
  tagId,
  cart,
  paymentMethod,
  applePay,
  pushInProgress,
  removeCampaign,
}: RechargePaymentOptions) {
  const [paying, setPaying] = useState(false);
  const [refused, setRefused] = useState(false);
  const isPaying = useRef(false);
  const hasPaid = useRef(false);
  /** Sent before the last one and never answered, it may still charge: no refusal of the last one says otherwise. */
  const earlier = useRef<SentRecharge>(undefined);
  const closeRefusal = useRef<() => void>(undefined);
  const wish = nameWish(tagId, cart.price);
  useHold(paying);
  /** The user may leave after all while the answer is on its way; it is told on the same stack. */
  const home = useRef(componentId);
  useEffect(() => {
    home.current = navigation.stackOf(componentId) ?? componentId;
  }, [componentId]);

  const release = () => {
    isPaying.current = false;
    setPaying(false);
  };
  const handOver = (failedPayment?: boolean, orderId?: string, paidWith?: PaymentMethod) => {
    release();
    pushInProgress(home.current, findEarlier, failedPayment, orderId, paidWith);
  };

  function leadOn({ id, metadata }: Cart, paidWith?: PaymentMethod) {
    const url = metadata?.url3DSChallenge;
    if (!url) return handOver(false, id, paidWith);
    pushScreen(
      home.current,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.THREEDS_OVERLAY,
      {},
      {
        onSuccess: () => handOver(false, id, paidWith),
        onError: () => handOver(true, id, paidWith),
        cartId: id,
        url,
      },
    );
  }
  const ask = askProgress(cart.id, paymentMethod.id);
  const hasBegun = ({ status }: Cart) => status !== TRANSACTION_STATUS.CREATED;

  /** Waits for the order to leave its first state. */
  const checkCart = () =>
    followOrder(ask, (answer) => {
      if (hasBegun(answer)) leadOn(answer);
      return !hasBegun(answer);
    });

  function findPayment(sent: SentRecharge, isFound = hasBegun) {
    const { orderId, method, before } = sent;
    const started = askForStart(askProgress(orderId!, method?.id), isFound, before);
    awaitUnanswered(wish, started, {
      sent,
      release,
      begin(answer) {
        // It takes the place of a refusal that came before it.
        closeRefusal.current?.();
        void navigation.popTo(componentId);
        leadOn(answer, method);
      },
    });
  }

  /** The order bears the mark of a refusal by now, so that only a payment under way is another one. */
  function findEarlier() {
    const sent = earlier.current;
    earlier.current = undefined;
    if (sent) findPayment(sent, ({ status }) => RECHARGED.includes(status));
  }

  function onPaymentError(error: unknown, sent: SentRecharge) {
    const statusCode = getErrorStatusCode(error);
    const entries = getServerErrors(error);
    NewRelic.logEvent('TagRecharge', 'Pay tag recharge failed', {
      statusCode,
      message: (error as Error).message,
      cartId: cart.id,
      tagId,
    });
    const isClosed = CLOSED_BY_USER.includes(statusCode);
    if (statusCode === TRANSACTION_ERR_TYPES.ORDER_PAID) return handOver();
    if (!isClosed && !isTurnedDown(error)) return findPayment(sent);
    if (earlier.current) findEarlier();
    else void forgetSent(wish);

    release();
    if (isClosed) return;
    if (!entries.length) handleBackendError({ error });
    else if (entries.some(({ errCode }) => errCode === CAMPAIGN_NOT_AVAILABLE)) return removeCampaign();
    else if (statusCode === FRAUD_TAG_RECHARGE_ERRORS.SUSPECTED_FRAUD) showSuspectedFraud(error);
    else if (manageTagRechargeError(error, {}, t)) closeRefusal.current = handleBackendError({ error });
    else setRefused(true);
  }

  async function payAction() {
    if (isPaying.current) return;
    isPaying.current = true;
    const pressedAt = Date.now();
    const session = currentSession();
    const unsure = stopAsking(wish);
    setPaying(true);
    try {
      const other = await findOtherPayment<{ id: string; data?: { tag?: { id: string }; card?: Card } }>(
        'TAG_RECHARGE',
        cart,
        ({ data, price, status }) =>
          data?.tag?.id === tagId && price === cart.price && RECHARGED.includes(status),
      );
      const card = other?.data?.card;
      if (other) return handOver(false, other.id, card && getCreditCardMethod(card));
    } catch (error) {
      // A line that can't carry this question would lose the payment's answer, too: nothing has been sent yet.
      if (isNetworkError(error)) {
        release();
        if (unsure) findPayment(unsure);
        return showNotNetwork();
      }
    }
    const { id: cartId, total, processorCharge = 0 } = cart;
    const before = hasPaid.current ? await ask().then(standOf, () => undefined) : undefined;
    const sent = { at: Date.now(), session, orderId: cartId, method: paymentMethod, before };
    const other = await findSent(wish, sent, pressedAt);
    if (other) return findPayment(other);
    hasPaid.current = true;
    earlier.current = unsure;
    const method: PaymentMethod = processorCharge > 0 ? paymentMethod : { type: CARD };
    const name = METHOD_NAMES[method.type];
    Firebase.recordBreadcrumb('tag recharge payment started', { cartId, total });
    NewRelic.recordBreadcrumb('Tag Recharge | Payment process started', {
      cartId,
      total,
      paymentMethod: method.type,
    });
    Firebase.recordBreadcrumb(`tag recharge ${name} payment started`, { cartId, total });
    try {
      await sendPayment({ transaction: { id: cartId, cart }, method, withOffer: false, applePay });
    } catch (error) {
      if (method.type === APPLE_PAY)
        Firebase.recordBreadcrumb('tag recharge apple pay payment failed', { cartId, error });
      return onPaymentError(error, sent);
    }
    Firebase.recordBreadcrumb('tag recharge started');
    return method.type === CARD ? checkCart() : handOver();
  }

  return { paying, refused, payAction };
}
