import { initGraphQLTada } from 'gql.tada';

import type { introspection } from './schema';

/** Documents are typed by the back end's schema. */
export const graphql = initGraphQLTada<{
  introspection: introspection;
  scalars: { JSON: unknown; Any: unknown };
  disableMasking: true;
}>();

/** For mutations that may be sent again if their response got lost. The others could charge twice. */
export const repeatable = ((...document: Parameters<typeof graphql>) =>
  Object.assign(graphql(...document), { isRepeatable: true })) as unknown as typeof graphql;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';
