import { disabledPushPromo } from './access';

const PRIME = 'Disponible para usuarios Prime';
const ELITE = 'Disponible para usuarios Prime Elite';

test.each([
  // A promotion's plan, the user's status and plan, and what is said beside a locked one.
  [null, undefined, undefined, null],
  ['prime', undefined, undefined, PRIME],
  ['prime', 'NOT_ACTIVE', 'prime_elite', PRIME],
  ['prime', 'UNSTARTED', 'prime_elite', PRIME],
  ['prime', 'ACTIVE', 'prime_business', null],
  ['prime_elite', undefined, undefined, ELITE],
  ['prime_elite', 'ACTIVE', 'prime_basico', ELITE],
  ['prime_elite', 'ACTIVE', 'prime_elite', null],
])('promotion for plan %s, user status %s, user plan %s: notice %s', (prime, status, nameId, notice) => {
  const member = { status, Plan: { nameId } } as never;
  const { disabled, message } = disabledPushPromo({ promo: { id: 'promo', prime }, prime: member });
  expect(disabled ? message : null).toBe(notice);
});

test('a promotion that is still loading is not locked', () => {
  expect(disabledPushPromo({ promo: null, prime: {} })).toMatchObject({ disabled: false, message: '' });
});
