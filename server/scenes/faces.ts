import { createAvatar } from '@dicebear/core';
import * as openPeeps from '@dicebear/open-peeps';
import { SEX } from '../../src/data/config/sex';
import { between, disc, fade, radial } from './paint';

const FACE_GROUNDS = ['ffb8c6', '9fd0fa', 'b9bcf8', 'cbaaf2', 'ffcb9e', 'abe5bb'];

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

const LIGHT = radial('light', [...fade('#ffffff', 0.9, 0), ['#1a1030', 0.6]], 'cx=".22" cy=".12" r="1.05"');
/** As soft as the profile pictures of the others: with a bright and a dark side. */
const lit = (face: string): string =>
  face
    .replaceAll('"#000"', `"${INK}"`)
    .replace(
      '</svg>',
      `<defs>${LIGHT}</defs><path style="mix-blend-mode:soft-light" fill="url(#light)" d="M0 0h704v704H0z"/></svg>`,
    );

const faces = new Map<string, string>();
/** Every user has their own face, generated from their id. */
export function faceOf(id: string, sex?: Sex): string {
  const key = `${id} ${sex}`;
  const ground = FACE_GROUNDS[Number(id) % FACE_GROUNDS.length] ?? 'b9bcf8';
  const face = faces.get(key) ?? lit(personOf(id, sex, { backgroundColor: [ground], scale: 90 }).toString());
  faces.set(key, face);
  return face;
}

/** Halls in which characters stand: the wall, the light behind their head, and their cloak. */
const HALLS = [
  ['#2a1f6b', '#c77be8', '#6a3fb5'],
  ['#15315f', '#62b4e6', '#7a4bc4'],
  ['#173f3f', '#7fcf9c', '#b8862f'],
  ['#43225c', '#f0a071', '#2f7a7d'],
  ['#261a45', '#a8508c', '#35579c'],
  ['#3f1626', '#e5764a', '#7d2745'],
] as const;
export const POSTER_WIDTH = 750;
/** A character of a game, with the face high enough that words can stand below it. */
export function posterOf(id: string, sex: Sex | undefined, height: number): string {
  const [wall, light, cloak] = HALLS[Number(id) % HALLS.length] ?? HALLS[0];
  const width = height > POSTER_WIDTH ? 780 : 560;
  const top = height * 0.1;
  const place = `x="${(POSTER_WIDTH - width) / 2}" y="${top}" width="${width}" height="${width * FIGURE_SHAPE}"`;
  const person = personOf(id, sex, { clip: false, clothingColor: [cloak.slice(1)] }).toString();
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${POSTER_WIDTH} ${height}">
<defs>${radial('light', fade(light, 1, 0))}</defs><path fill="${wall}" d="M0 0h${POSTER_WIDTH}v${height}H0z"/>
${disc(POSTER_WIDTH / 2, top + width * 0.4, width * 0.72, 'url(#light)')}
${person.replace(/viewBox="[^"]*"/, `${DOWN_TO_THE_WAIST} ${place}`).replaceAll('"#000"', `"${INK}"`)}</svg>`;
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
const DOWN_TO_THE_WAIST = 'viewBox="-90 -10 880 1100"';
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
      .replace(/viewBox="[^"]*"/, DOWN_TO_THE_WAIST)
      .replaceAll('"#000"', `"${INK}"`)
      // The first shape is the skin of the neck and, further down, of the arms, which get long sleeves.
      .replace(`fill="${skin}"`, 'fill="url(#sleeves)"')
      .replace('<g ', `<defs>${between('sleeves', SLEEVES, SLEEVES + 1, [skin, clothes])}</defs><g `)
  );
}
