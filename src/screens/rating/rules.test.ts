import { mayAskForReview } from './rules';

const DAY = 24 * 60 * 60 * 1000;

test.each([
  ['never', '', true],
  ['29.9 days ago', new Date(Date.now() - 29.9 * DAY).toISOString(), false],
  ['30 days ago', new Date(Date.now() - 30 * DAY - 1000).toISOString(), true],
])('a store review may be requested (last request: %s): %s', (_, last, expected) => {
  expect(mayAskForReview(last)).toBe(expected);
});
