import { placeList } from './placement';

const WINDOW = 800;
const place = (lowerEdge: number, options: number, position = 'auto', maxHeight = 200) =>
  placeList({ x: 20, y: lowerEdge - 48, width: 350, height: 48 }, WINDOW, { options, position, maxHeight });

test.each([
  ['below where there is room to the last point', place(WINDOW - 216, 3), { top: WINDOW - 216, height: 166 }],
  ['above where a point is missing', place(WINDOW - 215, 3), { top: WINDOW - 215 - 48 - 166, height: 166 }],
  ['no higher than its limit', place(100, 10), { top: 100, height: 200 }],
  ['above when asked to', place(400, 1, 'top'), { top: 400 - 48 - 66, height: 66 }],
  ['below when asked to', place(WINDOW, 3, 'bottom'), { top: WINDOW, height: 166 }],
])('the list opens %s', (_, placed, expected) => {
  expect(placed).toEqual({ left: 20, width: 350, ...expected });
});
