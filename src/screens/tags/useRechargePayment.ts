import { useEffect, useRef, useState } from 'react';

import { TRANSACTION_ERR_TYPES, TRANSACTION_STATUS } from '@/core/constants/transaction';
import {
  Firebase,
  getErrorStatusCode,
  getServerErrors,
  handleBackendError,
  isNetworkError,
  NewRelic,
} from '@/core/facade';
import { showNotNetwork } from '@/core/listeners/network';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { getGraphQLClient } from '@/core/store';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import { CHECK_TR_IN_PROGRESS_QUERY } from '@/core/store/transaction/documents';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation, useHold } from '@/platform/navigation';
import { APPLE_PAY_CONEKTA_ERROR, STRIPE_ERROR, type useApplePay } from '@/screens/payments/public';
import { sendPayment } from '@/screens/transaction/public';

import { type RechargeCart } from './documents';
import { FRAUD_TAG_RECHARGE_ERRORS, manageTagRechargeError } from './rechargeErrors';
import { showSuspectedFraud } from './showSuspectedFraud';
import { CAMPAIGN_NOT_AVAILABLE } from './useFreeCommission';

const CHECK_EVERY = 1000;
/** A request whose answer was lost may still be on its way: it counts as lost itself after so many looks. */
const LOOKS = 8;

const { APPLE_PAY, CARD, PAY_PAL, MERCADO_PAGO } = DEFAULT_PAYMENT_METHODS;
const NAMES: Record<string, string> = {
  [APPLE_PAY]: 'apple pay',
  [PAY_PAL]: 'payPal',
  [MERCADO_PAGO]: 'mercado pago',
  [CARD]: 'card',
};
const CLOSED_BY_USER: unknown[] = [STRIPE_ERROR.Canceled, APPLE_PAY_CONEKTA_ERROR.USER_CANCELLED];

interface RechargePaymentOptions {
  componentId: string;
  tagId: string;
  cart: RechargeCart;
  paymentMethod: PaymentMethod;
  applePay: Pick<ReturnType<typeof useApplePay>, 'applePayPayment'>;
  /** Follows the payment on a screen of its own, on the stack given; with `failedPayment` the bank has said no already. */
  pushInProgress: (home: string, failedPayment?: boolean) => void;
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
  const handOver = (failedPayment?: boolean) => {
    release();
    pushInProgress(home.current, failedPayment);
  };

  /** Asks until the order has left its first state. `isAccepted`: the server has said that it takes the payment. */
  async function checkCart(isAccepted: boolean, looks = 1): Promise<void> {
    let answer: Cart | null | undefined;
    try {
      const { data } = await getGraphQLClient().mutate({
        mutation: CHECK_TR_IN_PROGRESS_QUERY,
        variables: { orderId: cart.id },
      });
      answer = data?.checkCartProgress as Cart | null | undefined;
    } catch {
      // The next screen goes on asking until there is an answer.
      return handOver();
    }
    if (answer?.status === TRANSACTION_STATUS.CREATED) {
      if (!isAccepted && looks === LOOKS) {
        release();
        showNotNetwork();
        return;
      }
      setTimeout(() => void checkCart(isAccepted, looks + 1), CHECK_EVERY);
      return;
    }
    const url = answer?.metadata?.url3DSChallenge;
    if (!url) return handOver();
    pushScreen(
      home.current,
      SCREEN_TYPE.LOGGED,
      SCREENS_CONSTANTS.LOGGED.THREEDS_OVERLAY,
      {},
      { onSuccess: () => handOver(), onError: () => handOver(true), cartId: cart.id, url },
    );
  }

  function onPaymentError(error: unknown) {
    const statusCode = getErrorStatusCode(error);
    const entries = getServerErrors(error);
    NewRelic.logEvent('TagRecharge', 'Pay tag recharge failed', {
      statusCode,
      message: (error as Error).message,
      cartId: cart.id,
      tagId,
    });
    if (CLOSED_BY_USER.includes(statusCode)) return release();
    if (statusCode === TRANSACTION_ERR_TYPES.ORDER_PAID) return handOver();
    // The request may have done its work all the same.
    if (isNetworkError(error)) return checkCart(false);

    release();
    if (!entries.length) handleBackendError({ error });
    else if (entries.some(({ errCode }) => errCode === CAMPAIGN_NOT_AVAILABLE)) return removeCampaign();
    else if (statusCode === FRAUD_TAG_RECHARGE_ERRORS.SUSPECTED_FRAUD) showSuspectedFraud(error);
    else if (manageTagRechargeError(error, {}, t)) handleBackendError({ error });
    else setRefused(true);
  }

  async function payAction() {
    if (isPaying.current) return;
    isPaying.current = true;
    setPaying(true);
    const { id: cartId, total, processorCharge = 0 } = cart;
    const method: PaymentMethod = processorCharge > 0 ? paymentMethod : { type: CARD };
    const name = NAMES[method.type] ?? 'card';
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
      return onPaymentError(error);
    }
    Firebase.recordBreadcrumb('tag recharge started');
    return method.type === CARD ? checkCart(true) : handOver();
  }

  return { paying, refused, payAction };
}
