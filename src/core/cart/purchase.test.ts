import { getSentEvents } from '@/platform/telemetry';

import { configureStore } from '../store/configure';
import { type Cart } from '../store/transaction/cart';
import { showReceipt } from './purchase';

const cart: Cart = {
  id: 'c1',
  status: 'ALREADY_PAID',
  total: 85,
  discount: 20,
  commission: 5,
  items: [
    { concept: 'Plaza Reforma', price: 100, metadata: { parkingId: 'p1', ticket: '77', checkOut: null } },
  ],
  discounts: [
    { discountType: 'PRIME', name: 'Prime', metadata: { id: 'prime_basico' } },
    { discountType: 'DISCOUNT', name: 'Buen Fin', metadata: { id: 'campaign1' } },
  ],
};

async function sentFor(paid: Cart) {
  const { store } = await configureStore();
  const before = getSentEvents().length;
  store.dispatch(showReceipt({ cart: paid, paymentMethod: { type: 'CARD', id: 'card1' } }));
  expect(store.getState().transaction.receipt.id).toBe('c1');
  return getSentEvents().slice(before);
}

test.each(['PAYMENT_PENDING', 'PAYMENT_PENDING_MANUAL', 'PAID_IN_CASHIER'])(
  'a cart with the status %s is not reported as a purchase',
  async (status) => expect(await sentFor({ ...cart, status })).toEqual([]),
);

test('a purchase is reported with its campaign, and to attribution with only the fee as revenue', async () => {
  const sent = await sentFor(cart);
  expect(sent.map(({ vendor, name, props }) => [vendor, name, props])).toMatchObject([
    [
      'analytics',
      'purchase',
      {
        value: 85,
        items: [{ beforeDiscount: 105, campaignId: 'campaign1', campaignName: 'Buen Fin', couponId: 'na' }],
      },
    ],
    ['app events', 'purchase', { amount: 85, campaignId: 'campaign1', validationId: 'na' }],
    ['engagement', 'charged', { details: { total: 85, paymentMethodId: 'card1' } }],
    ['attribution', 'in_app_purchase', { amount: 5, total: 85, campaingName: 'Buen Fin' }],
  ]);
  expect(sent[3]?.props).not.toHaveProperty('couponId');
});
