// Elements of Lottie animations that consist of shapes.

/** The value of a property at a frame. */
export type Key = readonly [frame: number, ...value: number[]];
/** A constant property. */
export const flat = (k: unknown) => ({ a: 0, k });
/** A property that changes slowly at each keyframe and fast between them. */
export const moving = (keys: readonly Key[], ease: readonly [number, number] = [0.4, 0.6]) => ({
  a: 1,
  k: keys.map(([t, ...s]) => ({
    t,
    s,
    o: { x: s.map(() => ease[0]), y: s.map(() => 0) },
    i: { x: s.map(() => ease[1]), y: s.map(() => 1) },
  })),
});
/** A property that changes at constant speed. */
export const along = (keys: readonly Key[]) => ({
  a: 1,
  k: keys.map(([t, ...s]) => ({ t, s, o: { x: 0.3, y: 0.3 }, i: { x: 0.7, y: 0.7 } })),
});

const channels = (colour: string): number[] =>
  [1, 3, 5].map((at) => Number((Number.parseInt(colour.slice(at, at + 2), 16) / 255).toFixed(3)));
export const fill = (colour: string) => ({ ty: 'fl', c: flat([...channels(colour), 1]), o: flat(100), r: 1 });
/** A radial gradient that is bright in the centre and transparent at the edge. */
export const shine = (colour: string, radius: number) => ({
  ty: 'gf',
  o: flat(100),
  r: 1,
  t: 2,
  s: flat([0, 0]),
  e: flat([radius, 0]),
  g: { p: 2, k: flat([0, ...channels(colour), 1, ...channels(colour), 0, 1, 1, 0]) },
});
export const star = (points: number, outer: number, inner: number) => ({
  ty: 'sr',
  sy: 1,
  d: 1,
  pt: flat(points),
  p: flat([0, 0]),
  r: flat(0),
  or: flat(outer),
  ir: flat(inner),
  os: flat(0),
  is: flat(0),
});
export const round = (width: number, height = width) => ({ ty: 'el', d: 1, p: flat([0, 0]), s: flat([width, height]) });
interface Pose {
  p: object;
  s?: object;
  r?: object;
  o?: object;
}
/** Completes a pose with default values. */
export const drawn = (pose: Pose) => ({
  o: flat(100),
  r: flat(0),
  a: flat([0, 0, 0]),
  s: flat([100, 100, 100]),
  ...pose,
});
/** A layer of shapes that is visible from one frame to another. */
export const layer = (pose: Pose, from: number, to: number, items: readonly object[]) => ({
  ddd: 0,
  ty: 4,
  sr: 1,
  st: 0,
  bm: 0,
  ip: from,
  op: to,
  ks: drawn(pose),
  shapes: [{ ty: 'gr', it: [...items, { ty: 'tr', ...drawn({ p: flat([0, 0]) }) }] }],
});
