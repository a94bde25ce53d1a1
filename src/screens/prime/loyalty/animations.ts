import { doneAnimation } from '@/assets/doneAnimation';
import {
  animation,
  ellipse,
  fill,
  group,
  type Layer,
  lines,
  type Motion,
  moving,
  path,
  type Point,
  still,
  stroke,
} from '@/assets/lottie';

import { LOYALTY_COLORS } from './colors';

const { amber300, amber500 } = LOYALTY_COLORS;
const INK = '#242424';
const TEAL = '#329AA4';
const PALE = '#D1D1D3';

const box = (at: Point, size: Point, corner: number) => ({
  ty: 'rc',
  p: still(at),
  s: still(size),
  r: still(corner),
});
const disc = (at: Point, width: number, height = width) => path(still(ellipse(...at, width, height)));
/** Grows from nothing, a little too large at first. */
const popping = (at: Point, start: number) => ({
  at,
  scale: moving([start, [0, 0, 100]], [start + 16, [112, 112, 100]], [start + 26, [100, 100, 100]]),
});

/** A star whose points lie on one circle and its corners on a smaller one. */
const star = ([x, y]: Point, points: number, outer: number, inner: number) =>
  path(
    still(
      lines(
        Array.from({ length: 2 * points }, (_, place): Point => {
          const angle = (place / points) * Math.PI;
          const reach = place % 2 ? inner : outer;
          return [x + Math.sin(angle) * reach, y - Math.cos(angle) * reach];
        }),
      ),
    ),
  );

const CARD: Point = [242, 292];
const COIN: Point = [388, 176];

const coin = (nm: string, at: Point, size: number, width: number, motion: Motion): Layer => ({
  nm,
  shapes: [
    group(star(at, 5, size * 0.32, size * 0.14), fill('#FFFFFF')),
    group(disc(at, size), stroke(INK, width), fill(amber500)),
  ],
  motion,
});

const stamps = [132, 206, 280].map((x, place) =>
  coin(`stamp ${place + 1}`, [x, 330], 58, 6, popping([x, 330], 30 + 12 * place)),
);

const sparkles = (
  [
    [116, 126, 26, TEAL],
    [226, 84, 18, amber500],
    [446, 318, 22, TEAL],
  ] as const
).map(([x, y, size, hex], place): Layer => ({
  nm: `sparkle ${place + 1}`,
  shapes: [group(star([x, y], 4, size, size / 3), fill(hex))],
  motion: popping([x, y], 84 + 8 * place),
}));

/** A card fills up with stamps, and a coin is the reward. */
export const joinAnimation = animation('join', [
  { nm: 'all' },
  coin('reward', COIN, 148, 11, {
    at: COIN,
    position: moving([62, [388, -90, 0]], [88, [388, 192, 0]], [98, [...COIN, 0]]),
    rotation: moving([62, -160], [96, 0]),
  }),
  ...stamps,
  {
    nm: 'card',
    shapes: [
      group(disc([354, 330], 58), stroke(PALE, 6)),
      group(box([160, 232], [112, 18], 9), fill(TEAL)),
      group(box([136, 264], [64, 14], 7), fill(PALE)),
      group(box(CARD, [336, 214], 28), stroke(INK, 11), fill('#FFFFFF')),
    ],
    motion: popping([242, 400], 0),
  },
  ...sparkles,
  {
    nm: 'ground',
    shapes: [group(disc([242, 432], 300, 26), fill(amber300)), group(disc([256, 256], 480), fill('#FDF4E1'))],
  },
]);

export const welcomeAnimation = doneAnimation(amber500);
