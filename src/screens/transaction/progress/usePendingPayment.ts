import { useEffect, useRef, useState } from 'react';

import {
  askForStart,
  askProgress,
  currentSession,
  followOrder,
  keepAsking,
  stopAsking,
} from '@/core/cart/followOrder';
import { TRANSACTION_ERR_TYPES, TRANSACTION_STATUS } from '@/core/constants/transaction';
import { EventsApi } from '@/core/events/bus';
import { getErrorStatusCode } from '@/core/facade';
import { ClerverTap } from '@/core/telemetry/cleverTap';
import { Firebase } from '@/core/telemetry/firebase';
import { showSnackBar } from '@/core/feedback';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { DEFAULT_PAYMENT_METHODS } from '@/core/store/payments/actions';
import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';
import { awaitUnanswered } from '@/screens/COMMON/paymentDoubt';
import { DEBT_ENDED, endDebt, type useApplePay } from '@/screens/payments/public';

import { type CartFlags } from '../cart/cartRules';
import { confirmAmount } from '../cart/confirmAmount';
import { METHOD_NAMES } from '../cart/paymentKinds';
import { isTurnedDown, sendPayment } from '../cart/sendPayment';
import { refusalOf } from './stages';

const FIRST_LOOK = 1000;

const { PAID, IN_PROGRESS } = TRANSACTION_STATUS;
const WHAT = 'pending parking transaction';
const REFUSED = 'screens.parkingTransactionInProgress.stages.charging.failed';

/** There is one watch at a time, so that no payment's end is told twice. */
const WATCH = 'debt';

interface PendingPayment {
  componentId: string;
  /** Where the receipt opens. */
  fromId: string;
  cart: Cart;
  method: PaymentMethod;
  alerts: CartFlags['alerts'];
  applePay: Pick<ReturnType<typeof useApplePay>, 'applePayPayment'>;
}

/** Pays a stay that is still owed. It is followed to its end, also after the summary was closed. */
export function usePendingPayment({ componentId, fromId, cart, method, alerts, applePay }: PendingPayment) {
  const [loading, setLoading] = useState(false);
  const [refused, setRefused] = useState<{ name: string; why: string }>();
  const isPaying = useRef(false);

  const { id = '', total, processorCharge = 0, walletCharge = 0 } = cart;
  useEffect(() => {
    const listener = EventsApi.RegisterEventListener<{ orderId: string }>({
      EVENT: DEBT_ENDED,
      cb: ({ orderId }) => orderId === id && void navigation.dismissOverlay(componentId),
    });
    return () => EventsApi.RemoveListener(listener);
  }, [id, componentId]);
  const name = `${method.type} ${method.id}`;
  const parking = cart.items?.[0]?.data?.parking;
  const place = { parkingId: parking?.id ?? '', parkingName: parking?.name ?? '', transactionId: id };

  function succeed() {
    ClerverTap.logEvent({ event: 'Successful Charge of Pending Payment', props: place });
    endDebt(id);
    const detail = SCREENS_CONSTANTS.LOGGED.HISTORY_DETAIL;
    pushScreen(fromId, SCREEN_TYPE.LOGGED, detail, {}, { transactionId: id });
  }

  function fail(kind: string, error?: Cart['error']) {
    const charges = { cardCharge: processorCharge > 0, walletCharge: walletCharge > 0 };
    ClerverTap.logEvent({
      event: 'Failed Charge of Pending Payment',
      props: { ...place, method: kind, ...charges },
    });
    showSnackBar({
      type: 'error',
      title: t('screens.digitalTicketSummary.paymentFailed.title'),
      legend: t('screens.digitalTicketSummary.paymentFailed.legend'),
      // What it said stays to be read where the next try begins.
      onClose() {
        const why = t(`${REFUSED}.${refusalOf({ error })?.legend ?? 'legend'}`);
        if (!isPaying.current) setRefused({ name, why: `${t(`${REFUSED}.title`)} ${why}` });
      },
    });
  }

  const setBusy = (isBusy: boolean) => {
    isPaying.current = isBusy;
    setLoading(isBusy);
  };
  const release = () => setBusy(false);

  async function pay() {
    if (isPaying.current) return;
    setBusy(true);
    setRefused(undefined);
    const session = currentSession();
    const wasUnsure = stopAsking(WATCH);
    const used = processorCharge > 0 ? method : { type: DEFAULT_PAYMENT_METHODS.CARD };
    const details = { cartId: id, total };
    const ask = askProgress(id, used.id);
    const end = (tell: () => void) => {
      release();
      tell();
      return false;
    };
    const follow = (first?: number) => {
      const stop = followOrder(
        ask,
        ({ status, error }) => {
          if (status === PAID) return end(succeed);
          if (status === IN_PROGRESS || !Object.keys(error ?? {}).length) return true;
          return endRefused(error);
        },
        first,
      );
      keepAsking(WATCH, stop);
    };
    const hasBegun = ({ status }: Cart) => status === PAID || status === IN_PROGRESS;
    const begin = () => {
      setBusy(true);
      follow();
    };
    const awaitLate = () =>
      awaitUnanswered(WATCH, askForStart(ask, hasBegun), {
        sent: { at: Date.now(), session },
        begin,
        release,
      });
    const endRefused = (error?: Cart['error']) => {
      end(() => fail(used.type, error));
      // It says nothing of an earlier request that was never answered.
      if (wasUnsure) awaitLate();
      return false;
    };
    const kind = METHOD_NAMES[used.type];
    Firebase.recordBreadcrumb(`${WHAT} payment started`, details);
    Firebase.recordBreadcrumb(`${WHAT} ${kind} payment started`, details);
    try {
      await sendPayment({ transaction: { id, cart }, method: used, withOffer: false, applePay });
      Firebase.recordBreadcrumb(`${WHAT} started`, details);
      follow(used.type === DEFAULT_PAYMENT_METHODS.APPLE_PAY ? 0 : FIRST_LOOK);
    } catch (error) {
      Firebase.recordBreadcrumb(`${WHAT} ${kind} payment failed`, { ...details, error });
      if (getErrorStatusCode(error) === TRANSACTION_ERR_TYPES.ORDER_PAID) return follow();
      if (isTurnedDown(error)) endRefused();
      else awaitLate();
    }
  }

  return {
    loading,
    /** Why the method in sight could not pay. */
    refusal: refused?.name === name ? refused.why : undefined,
    place,
    payVerification: () =>
      confirmAmount(
        { id, cart, parking: { name: place.parkingName }, isSingleCheckDigital: false },
        alerts,
        () => void pay(),
        WHAT,
      ),
  };
}
