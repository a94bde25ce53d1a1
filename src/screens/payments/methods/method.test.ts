import { type Card } from '@/core/documents/payments';

import { chooseMethod, initialPaymentMethodVars, type MethodOptions, type PaymentMethodVars } from './method';

const card = (id: string, selected = false) => ({ id, selected, last4: '4242' }) as Card;
const cards = { payment: { creditCards: [card('first'), card('second', true)] } };
const linked = { flags: { hasPaypal: true, hasMercadoPago: true } };
const without = (switches: Partial<PaymentMethodVars['paymentOptionsFlags']>): PaymentMethodVars => ({
  ...initialPaymentMethodVars,
  paymentOptionsFlags: { ...initialPaymentMethodVars.paymentOptionsFlags, ...switches },
});

type Case = [string, string, object | null, MethodOptions?, PaymentMethodVars?];

test.each<Case>([
  ['the selected card, not the first', 'CARD second', cards],
  [
    'a default card through the selected mark',
    'CARD second',
    { ...cards, defaultPaymentMethod: { type: 'CARD', id: 'first' } },
  ],
  ['the first card left when the selected one was deleted', 'CARD first', cards, { dontUseCardId: 'second' }],
  [
    'a usable default account before any card',
    'PAY_PAL',
    { ...cards, defaultPaymentMethod: { type: 'PAY_PAL', id: '' } },
  ],
  [
    'a card in place of a default that is switched off',
    'CARD second',
    { ...cards, defaultPaymentMethod: { type: 'PAY_PAL' } },
    {},
    without({ payPal: false }),
  ],
  [
    'nothing when such a default has no card behind it',
    'none',
    { ...linked, defaultPaymentMethod: { type: 'PAY_PAL' } },
    {},
    without({ payPal: false }),
  ],
  ['a linked account when there is no card', 'PAY_PAL', linked],
  ['the other account when the first was just unlinked', 'MERCADO_PAGO', linked, { dontUsePayPal: true }],
  [
    'a new card before the default',
    'CARD new',
    { defaultPaymentMethod: { type: 'PAY_PAL' } },
    { newMethod: { type: 'CARD', id: 'new' } },
  ],
  [
    'no new card where cards are switched off',
    'none',
    linked,
    { newMethod: { type: 'CARD', id: 'new' } },
    without({ cardPayment: false }),
  ],
  ['nothing before the user is known', 'none', null],
])('a payment starts with %s', (...[, expected, user, options, vars = initialPaymentMethodVars]: Case) => {
  const { type, id } = chooseMethod(user, vars, false, options);
  expect([type || 'none', id].filter(Boolean).join(' ')).toBe(expected);
});
