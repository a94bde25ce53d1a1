import { type ImageStyle } from 'react-native';

import {
  animation,
  type Curve,
  ellipse,
  fill,
  group,
  type Keyframe,
  type Layer,
  type Motion,
  moving,
  path,
  type Point,
  still,
  stroke,
} from '@/assets/lottie';

// Each animation ends as it began, so that it can loop.

const INK = '#242424';
const EYES: Point = [256, 212];

const disc = (hex: string): Layer => ({
  nm: 'face',
  shapes: [group(path(still(ellipse(256, 256, 432))), fill(hex))],
});

/** Eyes that close for a moment at each of the frames. */
const eyes = (blinks: number[], motion: Motion = {}): Layer => ({
  nm: 'eyes',
  shapes: [group(path(still(ellipse(180, 212, 48, 60))), path(still(ellipse(332, 212, 48, 60))), fill(INK))],
  motion: {
    at: EYES,
    scale: moving(
      ...blinks.flatMap((frame): Keyframe<number[]>[] => [
        [frame, [100, 100, 100]],
        [frame + 7, [100, 8, 100]],
        [frame + 14, [100, 100, 100]],
      ]),
    ),
    ...motion,
  },
});

/** A line from side to side, whose middle hangs below its ends by `bend`. */
const line = (y: number, halfWidth: number, bend: number): Curve => ({
  v: [
    [256 - halfWidth, y],
    [256 + halfWidth, y],
  ],
  i: [
    [0, 0],
    [-halfWidth * 0.6, bend * 1.33],
  ],
  o: [
    [halfWidth * 0.6, bend * 1.33],
    [0, 0],
  ],
  c: false,
});

const mouth = (...frames: Keyframe<Curve>[]): Layer => ({
  nm: 'mouth',
  shapes: [
    group(
      path(moving(...frames.map(([frame, curve]): Keyframe<Curve[]> => [frame, [curve]]))),
      stroke(INK, 26),
    ),
  ],
});

const tear: Curve = {
  v: [
    [346, 226],
    [368, 272],
    [346, 294],
    [324, 272],
  ],
  i: [
    [0, 0],
    [0, -16],
    [12, 0],
    [0, 12],
  ],
  o: [
    [0, 0],
    [0, 12],
    [-12, 0],
    [0, -16],
  ],
  c: true,
};

export const sadFaceAnimation = animation('sad', [
  { nm: 'head', motion: { rotation: moving([0, 0], [45, -6], [90, 0], [135, 6], [180, 0]) } },
  {
    nm: 'tear',
    shapes: [group(path(still(tear)), fill('#3382D9'))],
    motion: {
      position: moving([40, [256, 250, 0]], [120, [256, 370, 0]]),
      opacity: moving([40, 0], [52, 100], [100, 100], [120, 0]),
    },
  },
  mouth([0, line(356, 76, -50)], [90, line(362, 66, -66)], [180, line(356, 76, -50)]),
  eyes([60, 140]),
  disc('#F2958D'),
]);

export const normalFaceAnimation = animation(
  'neutral',
  [
    { nm: 'head', motion: { rotation: moving([120, 0], [165, 5], [210, 0], [255, -5], [300, 0]) } },
    mouth([120, line(340, 76, 0)], [210, line(340, 56, 0)], [300, line(340, 76, 0)]),
    eyes([150, 262], {
      position: moving(
        [120, [256, 212, 0]],
        [165, [282, 212, 0]],
        [195, [282, 212, 0]],
        [225, [230, 212, 0]],
        [255, [230, 212, 0]],
        [300, [256, 212, 0]],
      ),
    }),
    disc('#F7D774'),
  ],
  120,
);

export const happyFaceAnimation = animation('happy', [
  {
    nm: 'head',
    motion: {
      position: moving(
        [0, [256, 256, 0]],
        [45, [256, 236, 0]],
        [90, [256, 256, 0]],
        [135, [256, 236, 0]],
        [180, [256, 256, 0]],
      ),
      rotation: moving([0, 0], [45, 7], [90, 0], [135, -7], [180, 0]),
    },
  },
  mouth(
    [0, line(304, 92, 70)],
    [45, line(296, 104, 108)],
    [90, line(304, 92, 70)],
    [135, line(296, 104, 108)],
    [180, line(304, 92, 70)],
  ),
  eyes([70, 160]),
  disc('#8FD694'),
]);

const style: ImageStyle = { width: 74, height: 74, top: -2 };

/** From left to right; `value` is the rate that is sent. */
export const FACES = {
  sad: { value: 1, animation: sadFaceAnimation, style },
  normal: { value: 3, animation: normalFaceAnimation, style },
  happy: { value: 5, animation: happyFaceAnimation, style },
};
