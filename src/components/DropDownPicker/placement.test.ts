import { placeList } from './placement';

const WINDOW = 800;
const place = (lowerEdge: number, options: number, position = 'auto', maxHeight = 200) =>
  placeList({ x: 20, y: lowerEdge - 48, width: 350, height: 48 }, WINDOW, { options, position, maxHeight });

test.each([
  ['below the field if it just fits there', place(WINDOW - 216, 3), { top: WINDOW - 216, height: 166 }],
  ['above if it does not fit below', place(WINDOW - 215, 3), { top: WINDOW - 215 - 48 - 166, height: 166 }],
  ['no taller than its maximum height', place(100, 10), { top: 100, height: 200 }],
  ['above when asked to', place(400, 1, 'top'), { top: 400 - 48 - 66, height: 66 }],
  ['below when asked to', place(WINDOW, 3, 'bottom'), { top: WINDOW, height: 166 }],
])('the list opens %s', (_, placed, expected) => {
  expect(placed).toEqual({ left: 20, width: 350, ...expected });
});
