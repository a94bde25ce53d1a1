import { type ApolloClient, gql } from '@apollo/client';

import { config } from '@/platform/config';
import { navigation } from '@/platform/navigation';

import { newPhone } from '../../../sandbox/client';
import { startSandbox } from '../../../sandbox/server';
import { getErrorStatusCode } from '../facade/errors';
import { type AppStore } from '../store';
import { configureStore } from '../store/configure';

const ME = gql`
  query USER {
    user {
      userId
    }
  }
`;

let sandbox: Awaited<ReturnType<typeof startSandbox>>;
let store: AppStore;
let client: ApolloClient;

beforeAll(async () => {
  sandbox = await startSandbox();
  config.GRAPHQL_URL = `${sandbox.url}/graphql`;
  navigation.registerScreen('SCREEN_401', () => null);
  ({ store, graphQLClient: client } = await configureStore());
  store.dispatch({ type: 'LOG_IN', payload: await newPhone(sandbox).signIn('+525510000002') });
});
afterAll(() => sandbox.close());

const me = () => client.query({ query: ME, fetchPolicy: 'no-cache' });

it('renews a token that ran out, and says so when the session was ended', async () => {
  const { userId, token } = store.getState().auth;
  await sandbox.control('expireTokens');
  const answers = await Promise.all([me(), me(), me()]);
  expect(answers.map(({ data }) => data)).toMatchObject(answers.map(() => ({ user: { userId } })));
  expect(store.getState().auth.token).not.toBe(token);

  await sandbox.control('endSessions');
  const error: unknown = await me().catch((reason: unknown) => reason);
  expect(getErrorStatusCode(error)).toBe('UNAUTHORIZED');
});
