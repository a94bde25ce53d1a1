import { defaultFeatureFlags } from '@/core/store/featureFlags/defaults';

import { alertFor, canPayCart, elapsedTime, getCartFlags, totalWithOffer } from './cartRules';

const flags = getCartFlags(defaultFeatureFlags);
const off = { ...flags, canPay: false };
const phone = { canPay: true, isSupported: true };
const card = (status?: string) => ({ type: 'CARD', id: 'c', extraData: { status } as never });

test.each([
  ['a card', card(), 105, flags, phone, true],
  ['a card while payments are switched off', card(), 105, off, phone, true],
  ['a blocked card', card('BLOCKED'), 105, flags, phone, false],
  ['PayPal from its minimum on', { type: 'PAY_PAL' }, 10, flags, phone, true],
  ['PayPal below it', { type: 'PAY_PAL' }, 9.99, flags, phone, false],
  ['PayPal while payments are switched off', { type: 'PAY_PAL' }, 105, off, phone, false],
  ['Apple Pay', { type: 'APPLE_PAY' }, 105, flags, phone, true],
  ['Apple Pay on another phone', { type: 'APPLE_PAY' }, 105, flags, { ...phone, isSupported: false }, false],
  ['Apple Pay for too little', { type: 'APPLE_PAY' }, 5, flags, { ...phone, canPay: false }, false],
  ['Apple Pay while payments are switched off', { type: 'APPLE_PAY' }, 105, off, phone, false],
  ['Mercado Pago', { type: 'MERCADO_PAGO' }, 1, flags, phone, true],
  ['Mercado Pago while payments are switched off', { type: 'MERCADO_PAGO' }, 105, off, phone, false],
  ['no method', {}, 0, flags, phone, true],
])('%s: %#', (_, method, processorCharge, cartFlags, applePay, expected) => {
  expect(canPayCart(method, { processorCharge }, cartFlags, applePay)).toBe(expected);
});

test.each([
  [300, true, true, undefined],
  [300.01, true, true, 300],
  [2000, true, true, 300],
  [2000.01, true, true, 2000],
  [5000, true, false, 300],
  [5000, false, false, undefined],
  [350, false, true, undefined],
])('$%d with alerts %s and %s asks at %s', (total, confirm300, confirm2000, limit) => {
  expect(alertFor(total, { confirm300, confirm2000 })).toBe(limit);
});

test.each([
  ['ACTIVE', true, 50, 170],
  ['ACTIVE', false, 50, 120],
  ['PURCHASED', true, 50, 120],
  ['ACTIVE', true, undefined, 120],
])('a coupon book that is %s, ticked %s, at %s makes %d', (couponBundle, ticked, price, total) => {
  expect(totalWithOffer({ total: 120, metadata: { couponBundle } }, { price }, ticked)).toBe(total);
});

test.each([
  [59, '00h : 59m'],
  [60, '01h : 00m'],
  [65.9, '01h : 05m'],
  [6000, '100h : 00m'],
  [-3, '00h : 00m'],
])('after %d minutes the stay is %s', (minutes, text) => {
  const now = Date.parse('2026-05-04T12:00:00Z');
  expect(elapsedTime(new Date(now - minutes * 60_000).toISOString(), now)).toBe(text);
});
