import { initGraphQLTada, type ResultOf } from 'gql.tada';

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

/** An entry of a list that a document requests. The server may send null instead of the list. */
export type EntryOf<Document, List extends keyof ResultOf<Document>> =
  NonNullable<ResultOf<Document>[List]> extends readonly (infer Entry)[] ? Entry : never;

export type { FragmentOf, ResultOf, VariablesOf } from 'gql.tada';
