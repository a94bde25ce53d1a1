import { useApolloClient } from '@apollo/client/react';
import { useEffect, useEffectEvent, useState } from 'react';

import { USER_PRIME_QUERY } from '@/core/documents/prime';
import { Firebase } from '@/core/telemetry/firebase';
import { showSnackBar } from '@/core/feedback';
import {
  getCanceledSubscription,
  getPrimeSubscription,
  type PrimeCard,
  type PrimeSubscriptionSummary,
} from '@/core/prime';
import { useAppDispatch } from '@/core/store';
import { getRemoteFlags } from '@/core/store/featureFlags/remote';
import { awaitPlan, clearCheckPrimeSub } from '@/core/store/payments/actions';
import { type PaymentMethod } from '@/core/store/transaction/cart';
import { t } from '@/i18n';

import { CANCEL_PRIME, CHANGE_PRIME_PAYMENT_METHOD } from './documents';
import { errorProps, logPrimeError, showFailure } from './failures';

const FAILURE_STAYS = 5000;
const NONE = getPrimeSubscription();

const report = (error: unknown) =>
  showFailure(error, { duration: FAILURE_STAYS, errorMessage: errorProps(error).message });

/** The user's subscription, and what the user can do with it. */
export function useSubscription() {
  const client = useApolloClient();
  const dispatch = useAppDispatch();
  const [summary, setSummary] = useState<PrimeSubscriptionSummary>(NONE);
  const [card, setCard] = useState<PrimeCard>({});
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [isCanceling, setIsCanceling] = useState(false);
  const [isChangingCard, setIsChangingCard] = useState(false);
  const [isCanceledHere, setIsCanceledHere] = useState(false);
  const { sub } = summary.activeSubscription;

  const patch = (part: Partial<PrimeSubscriptionSummary>) => setSummary((now) => ({ ...now, ...part }));
  const renewed = ({ activeSubscription, changeToAvailable, firstTime }: PrimeSubscriptionSummary) => {
    const { sub, extraData } = activeSubscription;
    patch({ activeSubscription, changeToAvailable, firstTime });
    setCard(activeSubscription.extraData.paymentMethod);
    setIsCanceledHere(false);
    const legend = extraData.trial
      ? t('screens.primeHire.welcomeModal.title', { plan: sub.Plan?.description?.title ?? '' })
      : t('screens.primeSubscribed.paymentSuccessMessage');
    showSnackBar({ type: 'success', legend });
  };

  const load = async () => {
    Firebase.recordBreadcrumb('prime subscription get prime', {});
    setHasFailed(false);
    setIsLoading(true);
    try {
      // The cache may know the subscription as it was before a cancellation or a change.
      const { data } = await client.query({ query: USER_PRIME_QUERY, fetchPolicy: 'network-only' });
      if (!data?.user?.subscription) throw new Error('no subscription');
      const primeData = getPrimeSubscription(data.user);
      Firebase.recordBreadcrumb('prime subscription map data', { primeData });
      const { sub: found, extraData } = primeData.activeSubscription;
      const paying = extraData.paymentMethod;
      if (!paying.id || !found.id) throw new Error('subscription no payment method');
      setSummary(primeData);
      setCard(paying);
    } catch (error) {
      const { message } = error as Error;
      if (message !== 'no subscription') logPrimeError('Subscription loading error');
      Firebase.recordBreadcrumb('prime subscription get prime error', errorProps(error));
      setHasFailed(true);
    }
    setIsLoading(false);
  };

  const opened = useEffectEvent(() => {
    void load();
    dispatch(clearCheckPrimeSub());
    void dispatch(getRemoteFlags());
  });
  useEffect(() => opened(), []);

  const cancel = async () => {
    Firebase.recordBreadcrumb('prime subscription cancel prime', {});
    setIsCanceling(true);
    try {
      const { data } = await client.mutate({ mutation: CANCEL_PRIME });
      if (!data?.cancelPrime?.id) throw new Error('no data');
      const cancelData = getCanceledSubscription(data.cancelPrime);
      Firebase.recordBreadcrumb('prime subscription cancel prime map data', { cancelData });
      patch({ activeSubscription: cancelData });
      setIsCanceledHere(true);
      // Its bank may never have answered: nobody waits for that any more.
      dispatch(awaitPlan());
      showSnackBar({ type: 'success', legend: t('screens.primeSubscribed.cancelSuccessMessage') });
      void load();
    } catch (error) {
      logPrimeError('Canceling Prime');
      Firebase.recordBreadcrumb('prime subscription cancel prime error', errorProps(error));
      report(error);
    }
    setIsCanceling(false);
  };

  const changeCard = async ({ id }: PaymentMethod) => {
    const ids = { paymentMethodId: card.id, newPaymentMethodId: id, planId: sub.id };
    Firebase.recordBreadcrumb('prime subscription change payment method', ids);
    setIsChangingCard(true);
    try {
      const { data } = await client.mutate({
        mutation: CHANGE_PRIME_PAYMENT_METHOD,
        variables: { cardId: `${id}` },
      });
      const paying = data?.changePrimePaymentMethod;
      if (!paying?.id) throw new Error('Error during change payment method');
      Firebase.recordBreadcrumb('prime subscription change payment method success', {
        ...ids,
        newPaymentMethodId: paying.id,
      });
      setCard(paying);
      const legend = t('screens.primeSubscribed.changePaymentSuccessMessage', { last4: paying.last4 });
      showSnackBar({ type: 'success', legend });
    } catch (error) {
      const { newPaymentMethodId: _, ...known } = ids;
      Firebase.recordBreadcrumb('prime subscription change payment method error', {
        ...errorProps(error),
        ...known,
      });
      report(error);
    }
    setIsChangingCard(false);
  };

  return {
    summary,
    patch,
    renewed,
    card,
    load,
    isLoading,
    hasFailed,
    cancel,
    isCanceling,
    isCanceledHere,
    changeCard,
    isChangingCard,
  };
}
