import { hasMeansToPay, wayBack } from './digitalTicketRules';

const CARD = { type: 'CARD', id: 'c1' } as const;
const APPLE_PAY = { type: 'APPLE_PAY' } as const;
const NONE = { type: '' } as const;

test.each([
  [CARD, false, false, 599, true, 'MINIMIZE'],
  [NONE, true, false, 900, true, 'MINIMIZE'],
  [NONE, false, false, 599.99, false, 'SHOW_WITHOUT_MEANS'],
  [NONE, false, false, 600, false, 'ASK_FOR_METHOD'],
  [NONE, false, false, undefined, false, 'ASK_FOR_METHOD'],
  [APPLE_PAY, false, true, 900, true, 'MINIMIZE'],
  [APPLE_PAY, false, false, 10, false, 'ASK_FOR_METHOD'],
  [APPLE_PAY, true, false, 10, true, 'ASK_FOR_METHOD'],
])(
  'a ticket with %j, a balance: %s, Apple Pay: %s and a fare of %s',
  (paymentMethod, hasWalletBalance, isApplePaySupported, total, canPay, way) => {
    const means = { paymentMethod, hasWalletBalance, isApplePaySupported };
    expect(hasMeansToPay(means)).toBe(canPay);
    expect(wayBack(means, total, 600)).toBe(way);
  },
);
