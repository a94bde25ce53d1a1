import { act, fireEvent, screen, waitFor } from '@testing-library/react';

import { SCREENS_CONSTANTS } from '@/core/screens';
import { FETCH_REMOTE_CONFIG_SUCCESS } from '@/core/store/featureFlags';
import { defaultFeatureFlags } from '@/core/store/featureFlags/defaults';
import { config } from '@/platform/config';
import { openScreen, testApp } from '@/screens/testApp';

const ANA = '+525510000001';
const LEGEND = 'Por cada amigo que invites';

const app = testApp({ account: ANA });
const openDiscounts = async () => {
  openScreen(SCREENS_CONSTANTS.LOGGED.DISCOUNTS);
  await screen.findByText('Descuentos disponibles');
};

test('sharing sends the referral code with a link to a page that shows it', async () => {
  const { url } = app.sandbox;
  Object.assign(config, { LINKS_URL: `${url}/go`, WEBSITE_URL: `${url}/site`, CHAT_URL: `${url}/chat` });
  const opened: string[] = [];
  window.open = (address) => void opened.push(String(address)) as never;

  await openDiscounts();
  fireEvent.click(await screen.findByText('Comparte y gana $50.00'));
  const share = await screen.findByText('Whatsapp');
  // The link takes a moment; until then the code goes out without it.
  while (!/go%2F\d+$/.test(opened.at(-1) ?? '')) {
    fireEvent.click(share);
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  const message = new URL(opened.at(-1)!).searchParams.get('text')!;
  const [, code] = /^Te regalo \$50\.00 de descuento .*\*(\w+)\*\n/.exec(message) ?? [];
  const link = message.split('\n')[1]!;
  expect(await (await fetch(link)).text()).toContain(`<h2>${code}</h2>`);
});

test('the card says so when referral codes are switched off', async () => {
  const setActive = (referenceCode: boolean) => {
    const payload = { ...defaultFeatureFlags, profile: { ...defaultFeatureFlags.profile, referenceCode } };
    act(() => void app.store.dispatch(FETCH_REMOTE_CONFIG_SUCCESS(payload)));
  };
  setActive(false);
  await openDiscounts();
  await screen.findByText('Código de referencia no disponible');
  expect(screen.queryByText(LEGEND)).toBeNull();
  setActive(true);
  await screen.findByText(LEGEND);
});

test('companies have no code to share', async () => {
  await app.sandbox.control('account', { phone: ANA, role: 'Business' });
  await openDiscounts();
  await waitFor(() => expect(screen.queryByText(LEGEND)).toBeNull());
});
