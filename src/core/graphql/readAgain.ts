import { type DocumentNode } from 'graphql';

import { getGraphQLClient } from '../store';

/**
 * Reads what was just changed, for all who show it. A request for the same that was on its way before the change may
 * bring what was, so this one doesn't share its answer.
 */
export const readAgain = (query: DocumentNode) =>
  getGraphQLClient().query({
    query,
    fetchPolicy: 'network-only',
    context: { queryDeduplication: false },
  });
