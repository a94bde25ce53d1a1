import { type ApolloClient } from '@apollo/client';

import { USER_PRIME_QUERY } from '@/core/documents/prime';
import { getGraphQLClient } from '@/core/store';
import { getPrimeSubscription, isSubscribed, type Subscription } from '@/core/prime';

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

/**
 * Whether the user has taken the plan already: the answer to an earlier request may have been lost, or another phone
 * may have asked. A plan that stands is never asked for, and paid, once more.
 */
export async function askForPlan(client: ApolloClient, planId: string) {
  const { activeSubscription } = getPrimeSubscription((await fetchSubscription(client))?.user);
  const { sub, extraData } = activeSubscription;
  return {
    isTaken: isSubscribed(activeSubscription) && sub.Plan?.id === planId,
    isDeclined: extraData.paymentFailed,
    stand: standOf(sub),
  };
}
