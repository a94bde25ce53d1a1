import { createGraphQLClient } from '../graphql/client';
import { type Core, publishCore } from '.';
import { configureStore as buildStore } from './build';

/** Start-up calls this once. Before it resolves there is neither a store nor a client to reach. */
export async function configureStore(): Promise<Core> {
  const store = await buildStore();
  const core = { store, graphQLClient: await createGraphQLClient(store) };
  publishCore(core);
  return core;
}
