/* eslint-disable */
/* prettier-ignore */

export type introspection_types = {
    'Any': unknown;
    'Boolean': unknown;
    'JSON': unknown;
    'Query': { kind: 'OBJECT'; name: 'Query'; fields: { 'ping': { name: 'ping'; type: { kind: 'SCALAR'; name: 'Boolean'; ofType: null; } }; }; };
    'String': unknown;
};

/** An IntrospectionQuery representation of your schema.
 *
 * @remarks
 * This is an introspection of your schema saved as a file by GraphQLSP.
 * It will automatically be used by `gql.tada` to infer the types of your GraphQL documents.
 * If you need to reuse this data or update your `scalars`, update `tadaOutputLocation` to
 * instead save to a .ts instead of a .d.ts file.
 */
export type introspection = {
  name: never;
  query: 'Query';
  mutation: never;
  subscription: never;
  types: introspection_types;
};

import * as gqlTada from 'gql.tada';

declare module 'gql.tada' {
  interface setupSchema {
    introspection: introspection
  }
}