import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';

import { getErrorStatusCode, getServerErrors } from '@/core/facade';
import { PRIME_ERRORS, type PrimeSubscriptionSummary, type Subscription } from '@/core/prime';
import { SCREEN_TYPE, SCREENS_CONSTANTS } from '@/core/screens';
import { useAppDispatch } from '@/core/store';
import { setCheckPrimeSub } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { pushScreen } from '@/navigation/pushScreen';
import { navigation } from '@/platform/navigation';
import { CARD_STATUS, useCreditCard } from '@/screens/payments/public';

import { checkSubHoc as useCheckSub, PAYMENT_FAILED } from './checkSub';
import { HIRE_PRIME } from './documents';
import { logPrimeError, showFailure } from './failures';
import { usePaymentFailedDialog } from './paymentFailed';
import { PaymentSlowDialog } from './paymentSlow';
import { hasPlan } from './subscription';
import { type SuccessModalProps } from './SuccessSubscriptionModal';
import { leavePrime, openOnAccount } from './ways';

const { PRIME_SUCCESS_MODAL, PRIME_SUBSCRIPTION } = SCREENS_CONSTANTS.LOGGED;
const LONG = 7000;

interface HirePlanOptions {
  componentId: string;
  fromId?: string;
  plan?: SuccessModalProps['plan'];
  firstTime: boolean;
  /** The subscription that a change of plan ends. */
  currentSub: Partial<Subscription>;
  isChange: boolean;
  showLastSub?: (summary: Partial<PrimeSubscriptionSummary>) => void;
  paymentMethod: PaymentMethod;
  setPaymentMethod: (method: PaymentMethod) => void;
}

/** Takes the plan with the card, and leads on from whatever comes of it. */
export function useHirePlan({
  componentId,
  fromId,
  plan,
  firstTime,
  currentSub,
  isChange,
  showLastSub,
  paymentMethod,
  setPaymentMethod,
}: HirePlanOptions) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const [isHiring, setIsHiring] = useState(false);
  const [check, setCheck] = useState(false);
  const [isWelcomed, setIsWelcomed] = useState(false);
  const { showPaymentFailedDialog } = usePaymentFailedDialog();
  const { showPaymentSlowDialog } = PaymentSlowDialog({
    componentId,
    onClose: () => leavePrime(componentId, fromId),
  });
  const { showDisabledDialog } = useCreditCard({
    componentId,
    paymentMethod,
    onSelectNewPayment: setPaymentMethod,
  });

  const showSubscription = () =>
    navigation.stackOf(componentId)
      ? pushScreen(componentId, SCREEN_TYPE.LOGGED, PRIME_SUBSCRIPTION, {}, { fromId })
      : openOnAccount(PRIME_SUBSCRIPTION);
  const openModal = (props: SuccessModalProps) =>
    pushScreen(componentId, SCREEN_TYPE.LOGGED, PRIME_SUCCESS_MODAL, {}, props);

  /** `isSettled`: the plan was surely not taken. Otherwise it may still come to run. */
  const onHireError = (error: unknown, isSettled: boolean) => {
    setCheck(false);
    const { message } = error as Error;
    if (message === PAYMENT_FAILED) {
      logPrimeError('Payment declined');
      showPaymentFailedDialog({ componentId, setPaymentMethod, paymentMethod, onHireScreen: true });
    } else if (firstTime || isSettled) showFailure(error, { duration: LONG, errorMessage: message });
    else {
      dispatch(setCheckPrimeSub());
      showPaymentSlowDialog();
    }
  };

  useCheckSub({
    check,
    firstTime,
    planId: plan?.id,
    onSuccess: ({ activeSubscription }) => {
      setCheck(false);
      setIsWelcomed(true);
      openModal({
        plan: activeSubscription.sub.Plan,
        close: ({ overlayId, goToPlan }) => {
          void navigation.dismissOverlay(overlayId);
          if (goToPlan) showSubscription();
          else leavePrime(componentId, fromId);
        },
      });
    },
    onError: ({ error }) => onHireError(error, false),
  });

  const hire = async (planId: string, cardId: string) => {
    setIsHiring(true);
    let isAsked = false;
    try {
      if (!(await hasPlan(client, planId))) {
        isAsked = true;
        await client.mutate({ mutation: HIRE_PRIME, variables: { planId, cardId } });
      }
      setCheck(true);
    } catch (error) {
      onHireError(error, !isAsked || getServerErrors(error).length > 0);
    }
    setIsHiring(false);
  };

  const confirmChange = (cardId: string) =>
    openModal({
      plan,
      cardId,
      currentSub,
      fromChangePlan: true,
      close: ({ overlayId, goToPlan, newPrimeDataFromChangePlan = {} }) => {
        if (goToPlan) showSubscription();
        else showLastSub?.(newPrimeDataFromChangePlan);
        void navigation.dismissOverlay(overlayId);
        if (!goToPlan) void navigation.pop(componentId);
      },
      onErrorChangePlan: (overlayId, error) => {
        void navigation.dismissOverlay(overlayId);
        const code = getErrorStatusCode(error);
        logPrimeError(code === PRIME_ERRORS.PRIME_CHANGE_LIMIT ? 'Limit' : 'Changing Prime');
        showFailure(error, { errorMessage: `${code}` });
      },
    });

  const hireCB = () => {
    const { id, extraData } = paymentMethod;
    if (extraData?.status === CARD_STATUS.BLOCKED)
      return showDisabledDialog({ showPrepaid: false, showOtherPaymentMethods: false });
    if (!plan?.id || !id) return;
    return isChange ? confirmChange(id) : hire(plan.id, id);
  };

  return { hireCB, loading: isHiring || check, isWelcomed };
}
