import { createAvatar, type Options } from '@dicebear/core';
import * as openPeeps from '@dicebear/open-peeps';
import { shaded } from '../look';
import { documentPicture } from '../render';

interface Person {
  head: NonNullable<openPeeps.Options['head']>[number];
  face: NonNullable<openPeeps.Options['face']>[number];
  skin: string;
  hair: string;
  clothes: string;
  ground: string;
}
const PEOPLE = {
  mia: { head: 'bun', face: 'smile', skin: 'edb98a', hair: '724133', clothes: 'e78276', ground: '#FFD5DC' },
  leo: { head: 'afro', face: 'smile', skin: 'ae5d29', hair: '2c1b18', clothes: '78e185', ground: '#B6E3F4' },
  ann: { head: 'longBangs', face: 'smile', skin: 'ffdbb4', hair: 'a55728', clothes: '9ddadb', ground: '#FFDFBF' },
  ben: { head: 'hatBeanie', face: 'calm', skin: 'edb98a', hair: '4a312c', clothes: '8fa7df', ground: '#CDECCF' },
  zoe: { head: 'bun2', face: 'cute', skin: '8d5a3c', hair: '4a312c', clothes: 'ffeb99', ground: '#E4C9F7' },
  tom: { head: 'pomp', face: 'smile', skin: 'ffdbb4', hair: 'b58143', clothes: 'e279c7', ground: '#C9D3FF' },
  ivy: { head: 'mediumBangs', face: 'calm', skin: 'edb98a', hair: '2c1b18', clothes: 'fdea6b', ground: '#FFC9D9' },
} as const satisfies Record<string, Person>;
export type Name = keyof typeof PEOPLE;

const FACE_SIDE = 300;
/** As in people's profile pictures: softer than black. */
const INK = '#2B1D3F';

/** Somebody as they are in profile pictures, with a light on them. */
function drawn(name: Name, more: Options & { clip?: boolean }, viewBox?: string): string {
  const { head, face, skin, hair, clothes } = PEOPLE[name];
  const outlined = createAvatar(openPeeps, {
    seed: name,
    head: [head],
    face: [face],
    skinColor: [skin],
    headContrastColor: [hair],
    clothingColor: [clothes],
    facialHairProbability: 0,
    maskProbability: 0,
    accessoriesProbability: 0,
    ...more,
  }).toString();
  const markup = outlined.replaceAll('"#000"', `"${INK}"`);
  const framed = viewBox ? markup.replace(/viewBox="[^"]*"/, `viewBox="${viewBox}"`) : markup;
  return shaded(documentPicture(framed, FACE_SIDE), FACE_SIDE, '#FFE9D2', '#1A1030');
}

const pictures = new Map<string, string>();
function once(key: string, draw: () => string): string {
  const url = pictures.get(key) ?? draw();
  pictures.set(key, url);
  return url;
}
export const faceOf = (name: Name): string => once(name, () => drawn(name, { scale: 92, translateY: 3 }));
/** With the shoulders, without edges at the sides. */
export const bustOf = (name: Name): string =>
  once(`${name} bust`, () => drawn(name, { clip: false }, '-70 -60 860 860'));

export const SHADE = '#5A4FC0';
export const dot = (x: number, y: number, r: number, colour: string, opacity = 1): string =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" opacity="${opacity}"/>`;
/** Flat, not soft: a soft one makes the picture twice as heavy, and newcomers wait for it. */
export const shadow = (x: number, y: number, r: number): string => dot(x, y + r * 0.1, r, SHADE, 0.14);

/** Somebody in a round window with a white rim. */
export function person(name: Name, x: number, y: number, r: number, rim = 5): string {
  const inner = r - rim;
  const box = `x="${x - inner}" y="${y - inner}" width="${2 * inner}" height="${2 * inner}"`;
  return `${shadow(x, y, r)}${dot(x, y, r, '#fff')}<clipPath id="${name}"><circle cx="${x}" cy="${y}" r="${inner}"/></clipPath><g clip-path="url(#${name})"><rect ${box} fill="${PEOPLE[name].ground}"/><image href="${faceOf(name)}" ${box}/></g>`;
}

/** A photo of somebody with square corners, from its upper left corner. */
export function snapshot(name: Name, x: number, y: number, side: number): string {
  const box = `x="${x}" y="${y}" width="${side}" height="${side}"`;
  return `<clipPath id="${name}"><rect ${box} rx="10"/></clipPath><g clip-path="url(#${name})"><rect ${box} fill="${PEOPLE[name].ground}"/><image href="${bustOf(name)}" x="${x - side * 0.1}" y="${y + side * 0.02}" width="${side * 1.2}" height="${side * 1.2}"/></g>`;
}
