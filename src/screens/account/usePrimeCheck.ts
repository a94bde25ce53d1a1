import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useRef } from 'react';

import { type PROFILE_QUERY } from '@/core/documents/user';
import { ClerverTap } from '@/core/facade';
import { type ResultOf } from '@/core/graphql/tada';
import { getPrimeSubscription } from '@/core/prime';
import { useAppDispatch, useAppSelector } from '@/core/store';
import { clearCheckPrimeSub } from '@/core/store/payments/actions';
import { useAppear } from '@/platform/navigation';
import { onSuccessPrimePayment, usePaymentFailedDialog } from '@/screens/prime/public';

/** After that a declined charge is old news. */
const DAYS_OF_NEWS = 5;

interface ProfileAnswer {
  data?: Partial<ResultOf<typeof PROFILE_QUERY>>;
  loading: boolean;
  error?: unknown;
  refetch: () => Promise<unknown>;
}

/** Tells how a Prime charge ended that was made while nobody was looking: a renewal, or a hire whose bank took long. */
export function usePrimeCheck(componentId: string, { data, loading, error, refetch }: ProfileAnswer) {
  const dispatch = useAppDispatch();
  const { showPaymentFailedDialog } = usePaymentFailedDialog();
  const check = useAppSelector(({ payments }) => payments.checkPrimeSubscription);
  /** Every start asks for a check. Only one that is asked for later is a hire that the user waits for. */
  const hireAwaited = useRef(false);
  const wasAsked = useRef(check);
  useEffect(() => {
    if (check && !wasAsked.current) hireAwaited.current = true;
    wasAsked.current = check;
  }, [check]);
  useAppear(componentId, () => {
    if (hireAwaited.current) refetch().catch(() => undefined);
  });

  const settle = useEffectEvent(() => {
    const { activeSubscription } = getPrimeSubscription(data?.user);
    const { sub, extraData } = activeSubscription;
    if (sub.status !== 'UNSTARTED') dispatch(clearCheckPrimeSub());

    if (extraData.paymentFailed) {
      const recurrentPayment = (sub.totalBillings ?? 0) > 0;
      const isAwaited = check || hireAwaited.current || recurrentPayment;
      hireAwaited.current = false;
      if (!isAwaited || dayjs().diff(sub.canceledAt ?? undefined, 'day') > DAYS_OF_NEWS) return;
      ClerverTap.logEvent({ event: 'Prime error', props: { message: 'Payment declined Scanner' } });
      showPaymentFailedDialog({
        componentId,
        recurrentPayment,
        planId: sub.Plan?.id,
        creditCard: extraData.paymentMethod,
      });
    } else if (hireAwaited.current && extraData.active) {
      try {
        dispatch(onSuccessPrimePayment({ sub: activeSubscription }));
        hireAwaited.current = false;
      } catch {
        // A cart is being paid: the good news waits until the tab is opened again.
      }
    }
  });
  const isFromServer = !loading && !error && !!data?.user?.userId;
  useEffect(() => {
    if (isFromServer) settle();
  }, [isFromServer]);
}
