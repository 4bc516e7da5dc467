import { expect, it } from 'vitest';
import { type LottieData, toCssAnimation } from './cssAnimation';

const still = (...k: number[]) => ({ a: 0 as const, k });
const EASED = { o: { x: [0.4], y: [0] }, i: { x: [0.6], y: [1] } };
const SWELLING = {
  a: 1 as const,
  k: [
    { t: 10, s: [100, 100, 100], ...EASED },
    { t: 20, s: [150, 150, 100] },
  ],
};
const LAYER = {
  ty: 2,
  refId: 'ring',
  ip: 0,
  op: 40,
  st: 0,
  ks: { o: still(100), r: still(0), p: still(60, 50, 0), a: still(25, 25, 0), s: SWELLING },
};
const lottie = (change: object = {}): LottieData => ({
  w: 200,
  h: 100,
  fr: 20,
  ip: 0,
  op: 40,
  assets: [{ id: 'ring', w: 50, h: 50, p: 'data:,', e: 1 }],
  layers: [{ ...LAYER, ...change }],
});

it("converts an animation file to the browser's own animations", () => {
  expect(toCssAnimation(lottie())).toMatchObject({
    ratio: 2,
    ms: 2000,
    pictures: [
      {
        style: { width: '25%', height: '50%', transformOrigin: '50% 50%', translate: '70% 50%', opacity: '1' },
        animations: [
          [
            { at: 0, style: { scale: '1 1' } },
            { at: 0.25, easing: 'cubic-bezier(0.4,0,0.6,1)', style: { scale: '1 1' } },
            { at: 0.5, style: { scale: '1.5 1.5' } },
            { at: 1, style: { scale: '1.5 1.5' } },
          ],
        ],
      },
    ],
  });
});

it.each([
  ['a shape', { ty: 4 }],
  ['a layer that hangs on another', { parent: 1 }],
  ['a mask', { masksProperties: [] }],
  ['a picture that comes later', { ip: 5 }],
  [
    'a curved way',
    {
      ks: {
        ...LAYER.ks,
        p: {
          a: 1,
          k: [
            { t: 0, s: [0, 0], to: [9, 0] },
            { t: 9, s: [9, 9] },
          ],
        },
      },
    },
  ],
])("can't convert %s, which needs the animation player", (_what, change) => {
  expect(toCssAnimation(lottie(change))).toBeUndefined();
});
