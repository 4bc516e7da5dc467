import { createAvatar } from '@dicebear/core';
import * as openPeeps from '@dicebear/open-peeps';
import { SEX } from '../../src/data/config/sex';
import { between } from './paint';

const FACE_GROUNDS = ['ffd5dc', 'b6e3f4', 'd1d4f9', 'c0aede', 'ffdfbf', 'cdeccf'];

/** Everybody looks friendly, with a closed mouth: at the size of a list, teeth look angry and tears of laughter sad. */
const FRIENDLY = ['smile', 'calm', 'smile', 'cute'] as const;

const WOMEN = [
  ...(['bangs', 'bangs2', 'bantuKnots', 'bun', 'bun2', 'buns', 'grayBun', 'grayMedium', 'hijab', 'long'] as const),
  ...([
    'longAfro',
    'longBangs',
    'longCurly',
    'medium1',
    'medium2',
    'medium3',
    'mediumBangs',
    'mediumStraight',
  ] as const),
];
const MEN = [
  ...(['afro', 'cornrows', 'dreads1', 'dreads2', 'flatTop', 'grayShort', 'hatBeanie', 'hatHip', 'mohawk'] as const),
  ...(['noHair1', 'noHair2', 'pomp', 'shaved1', 'shaved2', 'short1', 'short2', 'short3', 'short4', 'turban'] as const),
];
/** For new users, whose sex is unknown: the face stays the same once it is set, so it has to suit everybody. */
const ANYBODY = ['bangs2', 'medium3', 'afro', 'medium1'] as const;
type Sex = number | 'any';
function personOf(id: string, sex: Sex | undefined, more: object) {
  const isMan = sex !== 'any' && sex !== SEX.woman;
  return createAvatar(openPeeps, {
    // The generator uses the first characters most, so similar ids would get similar faces.
    seed: [...id].reverse().join(''),
    face: [...FRIENDLY],
    head: sex === 'any' ? [...ANYBODY] : isMan ? MEN : WOMEN,
    facialHairProbability: isMan ? 20 : 0,
    maskProbability: 0,
    ...more,
  });
}

const faces = new Map<string, string>();
/** Every user has their own face, generated from their id. */
export function faceOf(id: string, sex?: Sex): string {
  const key = `${id} ${sex}`;
  const ground = FACE_GROUNDS[Number(id) % FACE_GROUNDS.length] ?? 'd1d4f9';
  const face = faces.get(key) ?? personOf(id, sex, { backgroundColor: [ground], scale: 90 }).toString();
  faces.set(key, face);
  return face;
}

/** Those who are in photos: their ids, as each has the face of their profile. */
const CAST = {
  lin: [10001, SEX.woman],
  leo: [10002, SEX.man],
  ali: [10003, SEX.woman],
  mika: [10004, SEX.woman],
  zhou: [10005, SEX.man],
  noah: [10006, SEX.man],
  yuki: [10008, SEX.woman],
  shan: [10009, SEX.man],
  ivy: [10010, SEX.woman],
  bai: [10011, SEX.man],
  sunny: [10012, SEX.woman],
  dou: [10013, SEX.man],
  aria: [10014, SEX.woman],
  kevin: [10016, SEX.man],
  nan: [10017, SEX.woman],
  momo: [10018, SEX.woman],
  jiu: [10019, SEX.man],
  elena: [10020, SEX.woman],
  tom: [10022, SEX.man],
  ye: [10023, SEX.man],
  luna: [10024, SEX.woman],
} as const;
export type Who = keyof typeof CAST;

/** Softer than the black of small faces. */
export const INK = '#2b1d3f';
export const FIGURE_SHAPE = 1.25;
/** The height in a drawing between the neck and the arms. */
const SLEEVES = 790;

/** The same person without a background, down to the waist, in other clothes. */
export function figureOf(who: Who, clothes: string): string {
  const [id, sex] = CAST[who];
  const person = personOf(String(id), sex, { clip: false, clothingColor: [clothes.slice(1)] });
  const { skinColor: skin } = person.toJson().extra as { skinColor: string };
  return (
    person
      .toString()
      .replace(/viewBox="[^"]*"/, 'viewBox="-90 -10 880 1100"')
      .replaceAll('"#000"', `"${INK}"`)
      // The first shape is the skin of the neck and, further down, of the arms, which get long sleeves.
      .replace(`fill="${skin}"`, 'fill="url(#sleeves)"')
      .replace('<g ', `<defs>${between('sleeves', SLEEVES, SLEEVES + 1, [skin, clothes])}</defs><g `)
  );
}
