import { type Cart, type PaymentMethod } from '@/core/store/transaction/cart';

import { type ExitRules, planExit } from './exitPlan';

const none: PaymentMethod = { type: '', id: null };
const card: PaymentMethod = { type: 'CARD', id: 'c1' };
const blocked = { ...card, extraData: { status: 'BLOCKED' } } as PaymentMethod;
const apple: PaymentMethod = { type: 'APPLE_PAY' };
const payPal: PaymentMethod = { type: 'PAY_PAL' };
const iPhone = { applePay: { isSupported: true, canPay: true } };
const dearApple = { applePay: { isSupported: true, canPay: false } };

type Case = [string, Cart, PaymentMethod, Partial<ExitRules>, object | string];

test.each<Case>([
  [
    'a large bill without a method',
    { total: 600, walletCharge: 100, processorCharge: 500 },
    none,
    {},
    'INSUFFICIENT_WALLET',
  ],
  ['a smaller one without a method', { total: 599, walletCharge: 100, processorCharge: 499 }, none, {}, {}],
  [
    'a large bill that the wallet covers',
    { total: 700, walletCharge: 700, processorCharge: 0 },
    none,
    {},
    {},
  ],
  ['a card', { total: 50, processorCharge: 50 }, card, {}, { creditCardId: 'c1' }],
  ['no card where the wallet pays all', { total: 50, walletCharge: 50, processorCharge: 0 }, blocked, {}, {}],
  ['a blocked card', { total: 50, processorCharge: 50 }, blocked, {}, 'CARD_BLOCKED'],
  ['PayPal below its minimum', { total: 9.99, processorCharge: 9.99 }, payPal, {}, 'PAY_PAL_MINIMUM'],
  ['PayPal', { total: 10, processorCharge: 10 }, payPal, {}, { creditCardId: 'paypal' }],
  ['Mercado Pago by the last quote', { total: 50, processorCharge: 50 }, { type: 'MERCADO_PAGO' }, {}, {}],
  ['Apple Pay on another phone', { total: 50, processorCharge: 50 }, apple, {}, 'APPLE_PAY_NOT_SUPPORTED'],
  ['Apple Pay for too little', { total: 5, processorCharge: 5 }, apple, dearApple, 'APPLE_PAY_REFUSED'],
  ['Apple Pay', { total: 50, processorCharge: 50 }, apple, iPhone, { applePay: true }],
  [
    'Apple Pay through the card processor',
    { total: 50, processorCharge: 50 },
    apple,
    { ...iPhone, applePayProcessor: 'conekta' },
    { applePay: true, creditCardId: 'applepay_conekta' },
  ],
])('the exit is paid with %s', (...[, cart, paymentMethod, changes, expected]: Case) => {
  const rules: ExitRules = {
    minAmountRequirePaymentMethod: 600,
    minAmountPaypal: 10,
    applePayProcessor: 'stripe',
    applePay: { isSupported: false, canPay: false },
    ...changes,
  };
  const { stop, request } = planExit({ cart: { id: 'o1', ...cart }, paymentMethod }, 'DC:p1-S-01', rules);
  expect(stop ?? request).toEqual(
    typeof expected === 'string' ? expected : { orderId: 'o1', data: 'DC:p1-S-01', ...expected },
  );
});

test('an exit without an open ticket is left to the server', () => {
  const rules = { minAmountRequirePaymentMethod: 600, minAmountPaypal: 10, applePayProcessor: 'stripe' };
  const { request } = planExit({ cart: {}, paymentMethod: card }, 'DC:p1-S-01', { ...rules, ...iPhone });
  expect(request).toEqual({ orderId: 'x', data: 'DC:p1-S-01' });
});
