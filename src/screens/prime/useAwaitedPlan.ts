import { useApolloClient } from '@apollo/client/react';

import { useAppDispatch, useAppSelector } from '@/core/store';
import { awaitPlan, setCheckPrimeSub } from '@/core/store/payments/actions';
import { useInView } from '@/platform/navigation';

import { checkSubHoc as useCheckSub, PAYMENT_FAILED, REPLACED } from './checkSub';
import { showReplaced } from './failures';
import { onSuccessPrimePayment } from './paymentNews';
import { fetchPlanState } from './subscription';
import { showNotTaken } from './usePaymentFailedDialog';

/** While this screen is in view, follows a plan whose own screen the user has left. */
export function useAwaitedPlan(componentId: string, readProfile: () => Promise<unknown>) {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const plan = useAppSelector(({ payments }) => payments.awaitedPlan);
  const isInView = useInView(componentId);
  const isAwaited = !!plan && !plan.isOnScreen;

  const lookForIt = async (planId: string) => {
    const { isTaken } = await fetchPlanState(client, planId);
    // The card's bank hasn't answered yet. The polling goes on when this screen is opened again.
    if (isTaken) return;
    dispatch(awaitPlan());
    showNotTaken(planId);
  };

  useCheckSub({
    check: isAwaited && isInView,
    planId: plan?.planId,
    fromChangePlan: plan?.isChange,
    former: plan?.former,
    askedAt: plan?.askedAt,
    onSuccess: ({ activeSubscription, lastSubscription }) => {
      try {
        dispatch(onSuccessPrimePayment({ sub: activeSubscription, currentSub: lastSubscription.sub }));
        dispatch(awaitPlan());
      } catch {
        // A cart is being paid: the good news waits until the screen is opened again.
      }
    },
    onError: ({ error }) => {
      if (error.message === PAYMENT_FAILED) {
        // `usePrimeCheck` reports it when it gets the profile.
        dispatch(awaitPlan());
        dispatch(setCheckPrimeSub());
        readProfile().catch(() => undefined);
      } else if (error.message === REPLACED) {
        dispatch(awaitPlan());
        showReplaced();
      } else if (plan) lookForIt(plan.planId).catch(() => undefined);
    },
  });

  return isAwaited;
}
