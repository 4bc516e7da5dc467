/*
 * Turns a named motion into movement in two ways: poseAt samples the pose at one moment, and
 * toLottie writes the whole cycle as keyframes of a single image layer. Both read the same table
 * of poses, so a change there affects both. poseAt interpolates linearly while the Lottie
 * keyframes ease in and out, so the two can differ between poses.
 */
import type { Motion } from './recipes/things';
import type { Size } from './render';

export const FRAME_RATE = 30;
/**
 * Counted in frames: 45 at 30 per second make a cycle of 1.5 seconds, while the 540 of breathe
 * make 18.
 */
const LENGTH = 45;
/** Large backgrounds move slowly, so that nobody gets dizzy. */
const SLOW: Partial<Record<Motion, number>> = { breathe: 540 };

interface Pose {
  scale: number;
  turn: number;
  lift: number;
}

const rest: Pose = { scale: 1, turn: 0, lift: 0 };

/** The poses of one cycle at equal intervals; the last one equals the first, so that it repeats smoothly. */
const ROUNDS: Record<Motion, Pose[]> = {
  pop: [rest, { ...rest, scale: 0.8 }, { ...rest, scale: 1.12 }, { ...rest, scale: 0.97 }, rest],
  spin: [rest, { ...rest, turn: 180 }, { ...rest, turn: 360 }],
  turn: [rest, { ...rest, turn: 8 }, rest, { ...rest, turn: -8 }, rest],
  swing: [rest, { ...rest, turn: 12 }, { ...rest, turn: -10 }, { ...rest, turn: 5 }, rest],
  beat: [rest, { ...rest, scale: 1.1 }, rest, { ...rest, scale: 1.05 }, rest],
  breathe: [rest, { ...rest, scale: 1.07 }, rest],
  float: [rest, { scale: 1.05, turn: 4, lift: -10 }, rest, { scale: 1.02, turn: -4, lift: -6 }, rest],
};

/** The pose at a moment of the cycle, from 0 to 1. */
export function poseAt(motion: Motion, moment: number): Pose {
  const round = ROUNDS[motion];
  // The remainder makes moment 1 start over at the first pose. Swing has five poses and so four
  // intervals: moment 0.3 gives place 1.2, a fifth of the way from 12 to -10 degrees, which is
  // 7.6.
  const place = (moment % 1) * (round.length - 1);
  const from = round[Math.floor(place)] ?? rest;
  const to = round[Math.floor(place) + 1] ?? from;
  const share = place % 1;
  const between = (key: keyof Pose) => from[key] + (to[key] - from[key]) * share;
  return { scale: between('scale'), turn: between('turn'), lift: between('lift') };
}

/** A picture in the format of Lottie. */
export const asset = ({ width, height }: Size, url: string) => ({
  id: 'picture',
  w: width,
  h: height,
  u: '',
  e: 1,
  p: url,
});

/** A Lottie animation that moves one picture through the cycle. */
export function toLottie(name: string, width: number, height: number, url: string, motion: Motion): string {
  const round = ROUNDS[motion];
  const length = SLOW[motion] ?? LENGTH;
  // Poses are spread evenly and rounded to whole frames: the five of swing fall on 0, 11, 23, 34
  // and 45. The easing handles get one entry per component of the value.
  const keys = (value: (pose: Pose) => number[]) => ({
    a: 1,
    k: round.map((pose, index) => ({
      t: Math.round((index * length) / (round.length - 1)),
      s: value(pose),
      i: { x: value(pose).map(() => 0.6), y: value(pose).map(() => 1) },
      o: { x: value(pose).map(() => 0.4), y: value(pose).map(() => 0) },
    })),
  });
  const [x, y] = [width / 2, height / 2];
  return JSON.stringify({
    v: '5.7.0',
    nm: name,
    fr: FRAME_RATE,
    ip: 0,
    op: length,
    w: width,
    h: height,
    ddd: 0,
    assets: [asset({ width, height }, url)],
    layers: [
      {
        ddd: 0,
        ind: 1,
        ty: 2,
        nm: 'picture',
        refId: 'picture',
        sr: 1,
        ip: 0,
        op: length,
        st: 0,
        bm: 0,
        ks: {
          o: { a: 0, k: 100 },
          r: keys((pose) => [pose.turn]),
          p: keys((pose) => [x, y + pose.lift, 0]),
          a: { a: 0, k: [x, y, 0] },
          s: keys((pose) => [pose.scale * 100, pose.scale * 100, 100]),
        },
      },
    ],
  });
}
