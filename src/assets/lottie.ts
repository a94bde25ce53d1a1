/** Writes Lottie animations: moving paths on a canvas of 512 by 512, for 3 seconds at 60 frames a second. */

export type Point = [number, number];
/** A closed or open curve: its points, and for each the handles that lead into and out of it. */
export interface Curve {
  v: Point[];
  i: Point[];
  o: Point[];
  c: boolean;
}
/** Straight lines from point to point. Players write into each handle, so none is shared. */
export const lines = (v: Point[], c = true): Curve => ({
  v,
  i: v.map(() => [0, 0]),
  o: v.map(() => [0, 0]),
  c,
});

export type Keyframe<T> = [frame: number, value: T];

const EASE = { i: { x: [0.4], y: [1] }, o: { x: [0.6], y: [0] } };
export const still = <T>(k: T) => ({ a: 0, k });
export const moving = <T>(...frames: Keyframe<T>[]) => ({
  a: 1,
  k: frames.map(([t, value], place) => ({
    t,
    s: typeof value === 'object' && Array.isArray(value) ? value : [value],
    ...(place < frames.length - 1 && EASE),
  })),
});

const colour = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16) / 255).concat(1);
export const fill = (hex: string) => ({ ty: 'fl', c: still(colour(hex)), o: still(100), r: 1 });
export const stroke = (hex: string, width: number) => ({
  ty: 'st',
  c: still(colour(hex)),
  o: still(100),
  w: still(width),
  lc: 2,
  lj: 2,
});

/** The length of the handles with which four curves look like a circle of radius 1. */
const ROUND = 0.5523;
export function ellipse(x: number, y: number, width: number, height = width): Curve {
  const [rx, ry] = [width / 2, height / 2];
  return {
    v: [
      [x, y - ry],
      [x + rx, y],
      [x, y + ry],
      [x - rx, y],
    ],
    i: [
      [-rx * ROUND, 0],
      [0, -ry * ROUND],
      [rx * ROUND, 0],
      [0, ry * ROUND],
    ],
    o: [
      [rx * ROUND, 0],
      [0, ry * ROUND],
      [-rx * ROUND, 0],
      [0, -ry * ROUND],
    ],
    c: true,
  };
}

export const path = (ks: unknown) => ({ ty: 'sh', ks });
export const group = (...it: object[]) => ({
  ty: 'gr',
  it: [
    ...it,
    {
      ty: 'tr',
      p: still([0, 0]),
      a: still([0, 0]),
      s: still([100, 100]),
      r: still(0),
      o: still(100),
    },
  ],
});

export interface Motion {
  at?: Point;
  position?: unknown;
  rotation?: unknown;
  scale?: unknown;
  opacity?: unknown;
}

const CENTRE: Point = [256, 256];
const transform = ({ at = CENTRE, position, rotation, scale, opacity }: Motion) => ({
  a: still([...at, 0]),
  p: position ?? still([...at, 0]),
  r: rotation ?? still(0),
  s: scale ?? still([100, 100, 100]),
  o: opacity ?? still(100),
});

const LAST_FRAME = 480;
export interface Layer {
  nm: string;
  shapes?: object[];
  motion?: Motion;
}

/** The first layer carries all others along; of the rest, the first lies on top. */
export function animation(nm: string, [carrier, ...layers]: [Layer, ...Layer[]], from = 0) {
  const frame = ({ nm, motion = {} }: Layer, ind: number) => ({
    ddd: 0,
    ind,
    nm,
    sr: 1,
    ks: transform(motion),
    ip: 0,
    op: LAST_FRAME,
    st: 0,
    bm: 0,
  });
  return {
    tgs: 1,
    v: '5.5.2',
    fr: 60,
    ip: from,
    op: from + 180,
    w: 512,
    h: 512,
    nm,
    ddd: 0,
    assets: [],
    layers: [
      { ...frame(carrier, 1), ty: 3 },
      ...layers.map((layer, place) => ({
        ...frame(layer, place + 2),
        ty: 4,
        parent: 1,
        shapes: layer.shapes,
      })),
    ],
  };
}
