import { doneAnimation } from '@/assets/doneAnimation';
import {
  animation,
  ellipse,
  fill,
  group,
  type Layer,
  lines,
  moving,
  path,
  type Point,
  still,
  stroke,
} from '@/assets/lottie';

import { LOYALTY_COLORS } from './colors';

const { amber300, amber500, darkGold } = LOYALTY_COLORS;

const box = (left: number, top: number, width: number, height: number) =>
  path(
    still(
      lines([
        [left, top],
        [left + width, top],
        [left + width, top + height],
        [left, top + height],
      ]),
    ),
  );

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

const COIN: Point = [256, 190];

const sparkles = (
  [
    [100, 210, 34, amber500],
    [412, 176, 42, '#1ED0A4'],
    [380, 60, 26, amber300],
    [134, 84, 26, '#1ED0A4'],
  ] as const
).map(([x, y, size, hex], place): Layer => {
  const start = 60 + 8 * place;
  return {
    nm: `sparkle ${place + 1}`,
    shapes: [group(star([x, y], 4, size, size / 3), fill(hex))],
    motion: {
      at: [x, y],
      rotation: moving([start, 0], [start + 26, 45]),
      scale: moving([start, [0, 0, 100]], [start + 14, [110, 110, 100]], [start + 26, [100, 100, 100]]),
    },
  };
});

/** A coin drops onto a present. */
export const joinAnimation = animation('join', [
  { nm: 'all' },
  {
    nm: 'coin',
    shapes: [
      group(star(COIN, 5, 42, 18), fill('#FFFFFF')),
      group(path(still(ellipse(...COIN, 148))), stroke(darkGold, 10), fill(amber500)),
    ],
    motion: {
      at: COIN,
      position: moving([22, [256, -90, 0]], [52, [256, 212, 0]], [62, [...COIN, 0]]),
      rotation: moving([22, -160], [60, 0]),
    },
  },
  {
    nm: 'present',
    shapes: [
      group(box(140, 278, 232, 30), fill(darkGold)),
      group(box(238, 308, 36, 140), fill(amber500)),
      group(box(152, 308, 208, 140), fill(amber300)),
    ],
    motion: {
      at: [256, 448],
      scale: moving([0, [0, 0, 100]], [16, [112, 112, 100]], [26, [100, 100, 100]]),
    },
  },
  ...sparkles,
]);

export const welcomeAnimation = doneAnimation(amber500);
