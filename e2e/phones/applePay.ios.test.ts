import app from '../../app.json';
import { leaveApp, returnToApp } from './libraries/react-native';
import { sheet } from './libraries/react-native-payments';
import { stripe } from './libraries/stripe-react-native';

const token = { transactionIdentifier: 'a1', paymentData: { version: 'EC_v1', data: 'secret' } };
const written = { ...token, paymentData: JSON.stringify(token.paymentData) };

const item = { label: 'Parking', amount: '45.5', countryCode: 'MX', currencyCode: 'MXN' };
const request = { ...item, merchantIdentifier: 'merchant.x.conekta', supportedNetworks: ['visa', 'amex'] };

async function load() {
  Object.assign(app.expo.extra, { APPLE_PAY_MERCHANT: 'merchant.x', STRIPE_KEY: 'pk_live_1' });
  return import('@/platform/applePay');
}

test("the phone's sheet hands out Apple's token, then shows how the payment ended", async () => {
  const { applePay } = await load();
  sheet.show.mockResolvedValueOnce(JSON.stringify({ token: written }));
  expect(await applePay.pay(request)).toEqual(token);
  const [method, details] = sheet.show.mock.lastCall as [string, object];
  expect(JSON.parse(method)).toMatchObject({
    merchantIdentifier: 'merchant.x.conekta',
    supportedNetworks: ['PKPaymentNetworkVisa', 'PKPaymentNetworkAmex'],
    countryCode: 'MX',
    currencyCode: 'MXN',
  });
  expect(details).toMatchObject({ total: { label: 'Parking', amount: { value: '45.5' } } });
  await applePay.completePayment(false, null);
  expect(sheet.complete).toHaveBeenLastCalledWith('fail');
});

test.each([
  ['payment_error', 'USER_CANCELLED'],
  ['no_view_controller', 'APPLE_PAY_NOT_AVAILABLE'],
])('a sheet that ends with %s reports %s', async (native, code) => {
  const { applePay } = await load();
  sheet.show.mockRejectedValueOnce(Object.assign(new Error('No'), { code: native }));
  await expect(applePay.pay(request)).rejects.toMatchObject({ code, message: 'No' });
});

test("Stripe charges the cart's amount, and a refusal keeps the bank's reason", async () => {
  const { confirmPlatformPay } = await (await load()).loadStripeLibrary();
  const error = { code: 'Failed', message: 'No', declineCode: 'insufficient_funds' };
  stripe.confirmPlatformPay.mockResolvedValueOnce({ error });
  expect(await confirmPlatformPay!({ ...item, clientSecret: 'pi_1_secret_2' })).toEqual({ error });
  const cartItems = [{ label: 'Parking', amount: '45.5', paymentType: 'Immediate' }];
  const applePay = { cartItems, merchantCountryCode: 'MX', currencyCode: 'MXN' };
  expect(stripe.confirmPlatformPay).toHaveBeenCalledWith('pi_1_secret_2', { applePay }, true);
});

test("a payment that Stripe's library can't load after the charge counts as charged", async () => {
  const { confirmPlatformPay } = await (await load()).loadStripeLibrary();
  const error = { code: 'Unknown', message: 'The network connection was lost.', declineCode: null };
  stripe.confirmPlatformPay.mockResolvedValueOnce({ error });
  const answer = await confirmPlatformPay!({ ...item, clientSecret: 'pi_1_secret_2' });
  expect(answer).toEqual({ paymentIntent: {} });
});

test('who leaves the app before the sheet opens finds it on the return', async () => {
  const { applePay, loadStripeLibrary } = await load();
  const { confirmPlatformPay } = await loadStripeLibrary();
  sheet.show.mockReset().mockResolvedValue(JSON.stringify({ token: written }));
  stripe.confirmPlatformPay.mockReset().mockResolvedValue({ paymentIntent: {} });
  leaveApp();
  const paying = [applePay.pay(request), confirmPlatformPay!({ ...item, clientSecret: 'pi_1_secret_2' })];
  await new Promise((resolve) => setTimeout(resolve));
  returnToApp();
  await Promise.all(paying);
  for (const open of [sheet.show, stripe.confirmPlatformPay]) expect(open).toHaveBeenCalledTimes(1);
});
