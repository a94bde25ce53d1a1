import { initGraphQLTada } from 'gql.tada';

import type { introspection } from './schema';

/** Documents are typed by the back end's schema. */
export const graphql = initGraphQLTada<{
  introspection: introspection;
  scalars: { JSON: unknown; Any: unknown };
  disableMasking: true;
}>();
export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';
