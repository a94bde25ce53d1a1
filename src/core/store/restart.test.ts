import { appVersion } from '@/platform/device';
import { secureStorage } from '@/platform/secureStorage';
import { storage } from '@/platform/storage';

import { TABS_STACKS } from '../screens';
import { configureStore } from './build';
import { initialState } from './initialState';
import { now } from './slice';

const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

async function startWith(state: object, entry: { version?: number } = { version: 11 }) {
  await storage.setItem('root', JSON.stringify({ ...entry, state }));
  return (await configureStore()).getState();
}

const LOGIN = { userId: 'u1', token: 'short-secret', tokenLong: 'long-secret', role: 'Business' };
const signedIn = { ...initialState.auth, ...LOGIN, isLogged: true };

const secondsAgo = (seconds: number) => {
  const date = new Date(Date.now() - seconds * 1000);
  return date.toISOString();
};

const digitalReceipt = (metadata: object) => ({
  id: 'r1',
  total: 40,
  items: [{ metadata: { parkingType: 'SINGLE_CHECK_DIGITAL', ...metadata } }],
});

beforeEach(() => storage.clear());
afterEach(settle);

test('a first start has the defaults, the facts of the device and its region', async () => {
  const state = (await configureStore()).getState();
  expect(state.app).toMatchObject({ region: 'MEX', regionTwoCode: 'MX' });
  expect(state.auth.isLogged).toBe(false);
  expect(state.deviceInfo.OS).toBe('Android');
  expect(state.remoteConfigFeatureFlags).toEqual(initialState.remoteConfigFeatureFlags);
});

test.each([
  [
    'region and language stay',
    { app: { region: 'COL', locale: 'en' } },
    { app: { region: 'COL', locale: 'en' } },
  ],
  [
    'no language that the app does not speak',
    { app: { region: 'COL', locale: 'de' } },
    { app: { region: 'COL', locale: initialState.app.locale } },
  ],
  [
    'what belongs to the moment is forgotten',
    {
      app: {
        networkConnection: false,
        theme: 'dark',
        state: 'background',
        handelingDeepLink: true,
        currentTabId: TABS_STACKS.ACCOUNT,
        location: { lat: 1, lng: 2 },
      },
    },
    {
      app: {
        networkConnection: true,
        theme: 'light',
        state: 'active',
        handelingDeepLink: undefined,
        currentTabId: TABS_STACKS.SCANNER,
        location: { lat: null, lng: null },
      },
    },
  ],
  [
    'of the camera only whether lenses can be chosen',
    {
      app: {
        cameraConfig: {
          lensesOptionsEnabled: true,
          lenseSelected: 'wide-angle-camera',
          lensesOptions: ['wide-angle-camera'],
        },
      },
    },
    { app: { cameraConfig: { lensesOptionsEnabled: true, lenseSelected: 'SMART' } } },
  ],
  [
    'a ticket that was being scanned is looked for again',
    { app: { scanningTicket: { scanning: true, type: 'DOUBLE_CHECK' } } },
    { app: { scanningTicket: { scanning: true, type: 'DOUBLE_CHECK' } } },
  ],
  [
    'a cart comes back without the record that screens read again',
    {
      transaction: {
        id: 'c1',
        ticket: '123',
        cart: { id: 'c1', total: 40 },
        cartLoaded: true,
        useWallet: true,
      },
    },
    { transaction: { id: 'c1', ticket: '123', cart: {}, cartLoaded: false, useWallet: true } },
  ],
  [
    'without a cart the pending payment goes too',
    { transaction: { id: '', paymentPending: { id: 'p1', cart: {}, status: 'PAYMENT_PENDING' } } },
    { transaction: { paymentPending: initialState.transaction.paymentPending } },
  ],
  [
    'the receipt of a car that is still inside',
    { transaction: { shouldPersistReceipt: true, receipt: digitalReceipt({}) } },
    { transaction: { shouldPersistReceipt: true, receipt: digitalReceipt({}) } },
  ],
  [
    'of the receipt of a car that left only the id',
    { transaction: { receipt: digitalReceipt({ ticketOut: true }) } },
    { transaction: { receipt: { id: 'r1' } } },
  ],
  [
    'payment preferences, but not what must be checked again',
    {
      payments: {
        walletActive: false,
        lastOxxoOrder: { amount: 200, reference: 'A1' },
        checkPrimeSubscription: false,
        applePaySupported: true,
      },
      growth: { pimpMyWallet: false },
    },
    {
      payments: {
        walletActive: false,
        lastOxxoOrder: { amount: 200, reference: 'A1' },
        checkPrimeSubscription: true,
        applePaySupported: false,
      },
      growth: { pimpMyWallet: true },
    },
  ],
  [
    'nothing that has another type than it starts with',
    { app: { backEnvironment: null, icon: 7, region: 'COL' }, payments: { lastOxxoOrder: 'A1' } },
    {
      app: { backEnvironment: initialState.app.backEnvironment, icon: initialState.app.icon, region: 'COL' },
      payments: { lastOxxoOrder: initialState.payments.lastOxxoOrder },
    },
  ],
  [
    'no remote flag',
    { remoteConfigFeatureFlags: { appActive: false } },
    { remoteConfigFeatureFlags: { appActive: true } },
  ],
  [
    'a fresh fact wins over a stored one, which stands in for one that cannot be read',
    { deviceInfo: { appVersion: '0.1.0', carrier: 'Telco' } },
    { deviceInfo: { appVersion, carrier: 'Telco' } },
  ],
])('a restart keeps: %s', async (_, stored, expected) => {
  expect(await startWith(stored)).toMatchObject(expected);
});

test.each([
  [10, true],
  [31, false],
])('a sign-in code sent %i seconds before the restart', async (age, survives) => {
  const login = { ...initialState.app.login, phone: '+525512345678', date: secondsAgo(age) };
  expect((await startWith({ app: { login } })).app.login).toEqual(survives ? login : initialState.app.login);
});

test('a restarted app is still signed in and validates its session again', async () => {
  const { auth, user } = await startWith({
    auth: { ...signedIn, sessionValidated: true },
    user: { name: 'José' },
  });
  expect(auth).toMatchObject({ ...LOGIN, isLogged: true, sessionValidated: false });
  expect(user).toEqual({ name: 'José' });
});

describe('migrations', () => {
  const former = { id: 'old-id', ttl: 99, userId: 'u7' };

  test('the sign-in of the former app survives, and nothing else of it', async () => {
    const state = await startWith({ auth: former, app: { region: 'COL' } }, {});
    expect(state.auth).toMatchObject({
      isLogged: true,
      sessionValidated: false,
      userId: 'u7',
      oldAppLogin: { created: null, ...former },
    });
    expect(state.app.region).toBe('MEX');
  });

  test.each([{ auth: { id: 'old-id' } }, { auth: { userId: 'u7' } }, {}])(
    'a former app without a complete sign-in starts signed out: %j',
    async (state) => expect((await startWith(state, {})).auth).toEqual(initialState.auth),
  );

  test('an entry of version 10 loses its old flags only', async () => {
    const state = await startWith({ featureFlags: { old: true }, app: { region: 'COL' } }, { version: 10 });
    expect(state).not.toHaveProperty('featureFlags');
    expect(state.app.region).toBe('COL');
  });
});

test.each([
  '{"version":11,"sta',
  'null',
  '"text"',
  '{"version":11,"state":{"app":"x","auth":7}}',
  '{"version":12,"state":{"app":{"region":"COL"}}}',
])('what cannot be read starts as a first start: %s', async (entry) => {
  await storage.setItem('root', entry);
  const { app, auth } = (await configureStore()).getState();
  expect([app.region, auth]).toEqual(['MEX', initialState.auth]);
});

describe('credentials', () => {
  const everythingInTheOpen = () => Object.values(localStorage).join();

  test('live in secure storage only, and leave it with the user', async () => {
    const store = await configureStore();
    store.dispatch({ type: 'SOCIAL_LOGIN_IN_PROGRESS', payload: { type: 'GOOGLE', token: 'social-secret' } });
    store.dispatch({ type: 'LOG_IN', payload: LOGIN });
    await settle();
    const open = everythingInTheOpen();
    expect(open).toContain('"userId":"u1"');
    expect(open).not.toContain('secret');

    const restarted = await configureStore();
    expect(restarted.getState().auth).toMatchObject(LOGIN);
    restarted.dispatch({ type: 'LOG_OUT' });
    await settle();
    expect(await secureStorage.getItem('token')).toBeNull();
    expect((await configureStore()).getState().auth).toEqual(initialState.auth);
  });

  test('that an earlier build left in the open move to secure storage', async () => {
    await startWith({ auth: signedIn });
    await settle();
    expect(everythingInTheOpen()).not.toContain('secret');
    expect(await secureStorage.getItem('tokenLong')).toBe('long-secret');
  });

  test('that did not come along with the stored state end the sign-in', async () => {
    await Promise.all(['token', 'tokenLong'].map((name) => secureStorage.removeItem(name)));
    const state = await startWith({
      auth: { userId: 'u1', isLogged: true },
      user: { name: 'José' },
      app: { region: 'COL' },
      payments: { walletActive: false, lastOxxoOrder: { amount: 200, reference: 'A1' } },
    });
    expect(state).toMatchObject({
      auth: { isLogged: false, userId: '' },
      user: { name: '' },
      app: { region: 'COL' },
      payments: { walletActive: false, lastOxxoOrder: initialState.payments.lastOxxoOrder },
    });
  });
});

test('times are local, with seconds and the offset', () => {
  expect(now()).toMatch(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/);
});
