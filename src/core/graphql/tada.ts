import { initGraphQLTada } from 'gql.tada';

import type { introspection } from './schema';

/** Documents are typed by the back end's schema. */
export const graphql = initGraphQLTada<{
  introspection: introspection;
  scalars: { JSON: unknown; Any: unknown };
  disableMasking: true;
}>();

/**
 * For a mutation that may be sent again when its answer got lost. One that doesn't say so is sent once: a repeat could
 * charge twice.
 */
export const repeatable = ((...document: Parameters<typeof graphql>) =>
  Object.assign(graphql(...document), { isRepeatable: true })) as unknown as typeof graphql;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';
