import { type OperationVariables, type TypedDocumentNode } from '@apollo/client';

import { getGraphQLClient } from '../store';
import { skipOfflineQueue } from './skipOfflineQueue';

/** Reads from the server, never from the cache, while the user waits. Without a network it fails at once. */
export const queryNow = <Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  variables?: NoInfer<Variables>,
  fetchPolicy: 'network-only' | 'no-cache' = 'network-only',
) => getGraphQLClient().query<Data>({ query, variables, fetchPolicy, ...skipOfflineQueue });
