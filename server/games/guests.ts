import { createAvatar } from '@dicebear/core';
import * as openPeeps from '@dicebear/open-peeps';

/** The traits of a guest that players can ask about, in the order of the marks below. */
export const TRAITS = ['headwear', 'glasses', 'beard', 'grey', 'coat', 'smile'] as const;

/**
 * The guests of the castle. A mark means that the trait is present: headwear, glasses, beard, grey hair, red coat, smile.
 */
const GUESTS: readonly (readonly [name: string, marks: string, hair: string])[] = [
  ['Ada', '010001', 'longBangs'],
  ['Basil', '101010', 'hatHip'],
  ['Clara', '000110', 'grayBun'],
  ['Dorian', '011000', 'short4'],
  ['Edith', '010101', 'grayMedium'],
  ['Felix', '100001', 'hatBeanie'],
  ['Greta', '000011', 'longCurly'],
  ['Hugo', '001101', 'grayShort'],
  ['Iris', '110010', 'hatHip'],
  ['Jasper', '001011', 'pomp'],
  ['Kitty', '000000', 'mediumBangs'],
  ['Lionel', '111001', 'turban'],
];
const SKINS = ['ffdbb4', 'edb98a', 'd08b5b', 'ae5d29', 'ffdbb4', 'd08b5b'];
const [RED, BLUE] = ['e4576b', '5b7fe8'];

/** Open and curved, so that it reads as a smile on a small card, also within a beard. */
const SMILE = `<g stroke="#000" stroke-width="9" stroke-linejoin="round"><path fill="#fff" d="M414 463Q470 479 526 459Q522 517 472 519Q422 517 414 463Z"/><path fill="#d8455f" d="M424 492Q472 502 519 488Q508 518 472 519Q437 518 424 492Z"/></g>`;
/** With little air around the head, so that the face is large on a small card; on a wide one, the shoulders go on. */
const CLOSE = 'viewBox="88 0 590 704" preserveAspectRatio="xMidYMax"';

export const guests = GUESTS.map(([name, marks]) => ({ name, marks }));

export function portraitOf(index: number): string | undefined {
  const guest = GUESTS[index];
  if (!guest) return undefined;
  const [name, marks, hair] = guest;
  const has = (trait: (typeof TRAITS)[number]): boolean => marks[TRAITS.indexOf(trait)] === '1';
  const portrait = createAvatar(openPeeps, {
    seed: name,
    head: [hair as 'bun'],
    face: [has('smile') ? 'calm' : 'solemn'],
    accessories: ['glasses4'],
    accessoriesProbability: has('glasses') ? 100 : 0,
    facialHair: ['full2'],
    facialHairProbability: has('beard') ? 100 : 0,
    clothingColor: [has('coat') ? RED : BLUE],
    headContrastColor: [has('grey') ? 'c9c7d6' : has('headwear') ? 'f2b84b' : '3a2a4d'],
    skinColor: [SKINS[index % SKINS.length] ?? 'ffdbb4'],
    maskProbability: 0,
    clip: false,
  }).toString();
  const close = portrait.replace(/viewBox="[^"]*"/, CLOSE);
  return has('smile') ? close.replace(/<\/svg>$/, `${SMILE}$&`) : close;
}
