import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentType } from 'react';

import { type Card } from '@/core/documents/payments';
import { type AppStore, getGraphQLClient } from '@/core/store';
import { configureStore } from '@/core/store/configure';
import { provideUpper } from '@/core/upper';
import { renderAppContent } from '@/navigation/appContent';
import { showDialog, showFeatureDisabled } from '@/navigation/dialogs';
import { pushScreen } from '@/navigation/pushScreen';
import { registerAppScreens } from '@/navigation/registerAppScreens';
import { provideScreens } from '@/navigation/registry';
import { config } from '@/platform/config';
import { navigation, NavigationHost } from '@/platform/navigation';
import { screens } from '@/screens/registry';
import { Colors, useTheme } from '@/theme';

import { newPhone } from '../../../sandbox/client';
import { startSandbox } from '../../../sandbox/server';

const CARDS = 'query C { user { payment { creditCards { id last4 brand selected status } } } }';

interface Wallet {
  sandbox: Awaited<ReturnType<typeof startSandbox>>;
  phone: ReturnType<typeof newPhone>;
  store: AppStore;
  /** The screen under the payments' own ones; each test says what stands on it. */
  Content: ComponentType;
}

/** Before each test of a file an account of a new back end is signed in, with all screens there. */
export function walletOf(account: string): Wallet {
  const wallet = { Content: () => null } as unknown as Wallet;
  const Cart = () => <wallet.Content />;
  provideScreens({
    ...screens,
    LOGGED: screens.LOGGED.map((entry) =>
      entry.name === 'TAB_SCANNER' ? { ...entry, component: Cart as ComponentType<object> } : entry,
    ),
  } as typeof screens);
  provideUpper({
    pushScreen: pushScreen,
    showDialog: showDialog,
    showFeatureDisabled: showFeatureDisabled,
    renderAppContent: renderAppContent as never,
    useTheme,
    Colors,
    checkApplePaySupport: () => () => undefined,
  });

  beforeAll(async () => {
    // Answers of the server arrive whenever they do.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    const core = await configureStore();
    wallet.store = core.store;
    registerAppScreens(core.graphQLClient, core.store, (error) => {
      throw error;
    });
  });
  beforeEach(async () => {
    wallet.sandbox = await startSandbox();
    config.GRAPHQL_URL = `${wallet.sandbox.url}/graphql`;
    config.CARD_TOKEN_URL = `${wallet.sandbox.url}/provider/card-token`;
    wallet.phone = newPhone(wallet.sandbox);
    wallet.store.dispatch({ type: 'LOG_IN', payload: await wallet.phone.signIn(account) });
    render(<NavigationHost />);
  });
  afterEach(async () => {
    void navigation.dismissAllOverlays();
    wallet.Content = () => null;
    await show('TAB_SCANNER');
    await getGraphQLClient().clearStore();
    await wallet.sandbox.close();
  });
  return wallet;
}

export const show = (name: string, props = {}) =>
  act(() => {
    void navigation.setRoot({ stack: { screens: [{ name, id: name, props }] } });
    return Promise.resolve();
  });
export const button = (name: string | RegExp) => screen.findByRole('button', { name });
export const press = async (name: string | RegExp) => fireEvent.click(await button(name));
export const cardsOnServer = async ({ phone }: Wallet) =>
  (await phone.ask<{ payment: { creditCards: Card[] } }>(CARDS)).payment.creditCards;
