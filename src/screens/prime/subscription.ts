import { type ApolloClient } from '@apollo/client';

import { USER_PRIME_QUERY } from '@/core/documents/prime';
import { getPrimeSubscription, isSubscribed } from '@/core/prime';

/** The subscription as the server has it now; the cache may know an older one. */
export async function fetchSubscription(client: ApolloClient) {
  const { data } = await client.query({ query: USER_PRIME_QUERY, fetchPolicy: 'no-cache' });
  return data;
}

/**
 * Whether the user has taken the plan already: the answer to an earlier request may have been lost, or another phone
 * may have asked. A plan that stands is never asked for, and paid, once more.
 */
export async function hasPlan(client: ApolloClient, planId: string) {
  const { activeSubscription } = getPrimeSubscription((await fetchSubscription(client))?.user);
  return isSubscribed(activeSubscription) && activeSubscription.sub.Plan?.id === planId;
}
