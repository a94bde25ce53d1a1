import { groupReference, readAmount } from './oxxoRules';

test.each([
  ['', 0, 'min'],
  ['MXN 14.99', 14.99, 'min'],
  ['MXN 15.00', 15, undefined],
  ['MX 10,000.00', 10_000, undefined],
  ['MX 10,000.01', 10_000.01, 'max'],
])('the typed amount "%s" is %d, error: %s', (text, amount, error) =>
  expect(readAmount(text)).toEqual({ amount, error }),
);

test.each([
  ['12345', '12345'],
  ['12345678', '1234-5678'],
  ['1234567890123', '1234-5678-90123'],
  ['12345678901234', '1234-5678-9012-34'],
])('the reference %s appears as %s', (reference, grouped) => expect(groupReference(reference)).toBe(grouped));
