import { mayAskForReview } from './rules';

const DAY = 24 * 60 * 60 * 1000;

test.each([
  ['never before', '', true],
  ['29 whole days and a bit ago', new Date(Date.now() - 29.9 * DAY).toISOString(), false],
  ['30 days ago', new Date(Date.now() - 30 * DAY - 1000).toISOString(), true],
])('the store is asked for its review again when the last time was %s: %s', (_, last, expected) => {
  expect(mayAskForReview(last)).toBe(expected);
});
