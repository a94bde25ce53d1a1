import { type ApolloClient } from '@apollo/client';

import { USER_PRIME_QUERY } from '@/core/documents/prime';
import { WAITS } from '@/core/cart/waits';
import { atOnce } from '@/core/graphql/atOnce';
import { getGraphQLClient } from '@/core/store';
import { getPrimeSubscription, isSubscribed, type Subscription } from '@/core/prime';

import { PLAN_BY_ID } from './documents';

/** The subscription as the server has it now; the cache may know an older one. */
export async function fetchSubscription(client: ApolloClient) {
  const { data } = await client.query({ query: USER_PRIME_QUERY, fetchPolicy: 'no-cache' });
  return data;
}

/** For whoever shows it from the cache. */
export const readSubscription = () =>
  getGraphQLClient().query({ query: USER_PRIME_QUERY, fetchPolicy: 'network-only' });

/** Names a subscription as it stands: a renewal, a decline or a cancellation changes it. */
export const standOf = ({ id, cancelCause, canceledAt }: Partial<Subscription>) =>
  [id, cancelCause, canceledAt].join();

/** What taking a plan costs now: the first month is free, unless it is taken in place of another plan. */
export const priceOf = (amount: number | undefined, firstTime: boolean, isChange = false) =>
  firstTime && !isChange ? 0 : amount;

/**
 * Whether the user has taken the plan already: the answer to an earlier request may have been lost, or another phone
 * may have asked. A plan that stands is never asked for, and paid, once more. Whoever shows the plan, its price and the
 * user's cards gets them anew.
 */
export async function askForPlan(client: ApolloClient, planId: string) {
  const { data } = await client.query({
    query: PLAN_BY_ID,
    variables: { planId },
    fetchPolicy: 'network-only',
    context: { ...atOnce.context, timeout: WAITS.otherPayment, insists: true },
  });
  const { activeSubscription, firstTime } = getPrimeSubscription(data?.user);
  const { sub, extraData } = activeSubscription;
  const isOwn = sub.Plan?.id === planId;
  return {
    isTaken: isSubscribed(activeSubscription) && isOwn,
    isDeclined: extraData.paymentFailed,
    stand: standOf(sub),
    amount: data?.getPlanById?.amount,
    firstTime,
    /** Another plan runs, which this one would end. */
    endsOther: isSubscribed(activeSubscription) && !isOwn && !firstTime,
    cards: data?.user?.payment.creditCards,
  };
}
