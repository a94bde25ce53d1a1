import { restOf } from './informativeSheetRest';

const low = { maxTop: 0.5, minTop: 0, canDissmiss: true };
const two = { maxTop: 0.8, minTop: 0.3, canDissmiss: true };

test.each([
  [0.34, low, null],
  [0.36, low, 0.5],
  [0.6, two, 0.8],
  [0.5, two, 0.3],
  [0.2, two, 0.3],
  [0.1, two, null],
  [0.1, { ...two, canDissmiss: false }, 0.3],
])('a sheet that is released at %d with %j moves to %j (null: it closes)', (fraction, rests, rest) => {
  expect(restOf(fraction, rests)).toBe(rest);
});
