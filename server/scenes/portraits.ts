import type { Scene } from './draw';
import type { Who } from './faces';
import { COAST, COAST_GOLD, DAY, EVENING, GOLD, LAMP, on, SHOW, VIOLET_NIGHT, WINTER } from './lights';
import type { Light } from './paint';
import { hills, type Place, plain, room, sea, stage } from './places';
import * as weather from './weather';

/** How close the camera is: the width of the figure, whose head is then in the middle. */
const CLOSE = 142;
const NEAR = 124;
const FAR = 104;
const portrait = (
  who: Who,
  size: number,
  clothes: string,
  looks: 'left' | undefined,
  place: Place,
  light: Light,
  more: Partial<Scene> = {},
): Scene => ({
  place,
  light,
  people: [[who, looks ? 3 : -3, size * 0.87, size, clothes, looks]],
  lens: { blur: 3 },
  ...more,
});

/** The profile pictures of the simulated users: themselves somewhere; others show something that they like. */
export const PORTRAITS = {
  lin: portrait('lin', FAR, '#fff1dc', undefined, plain, on('#ff9f8f', '#f56f8f', '#fff0d8')),
  leo: portrait('leo', FAR, '#fffaf0', 'left', plain, on('#9cc4ff', '#6f8cf0', '#f4f8ff')),
  ali: portrait('ali', CLOSE, '#e0524a', undefined, room, EVENING),
  mika: portrait('mika', NEAR, '#f2b84a', 'left', sea, COAST_GOLD),
  noah: portrait('noah', CLOSE, '#f2c04a', undefined, plain, on('#ffb7a0', '#f5856f')),
  ivy: portrait('ivy', NEAR, '#ffe08a', 'left', hills, DAY),
  bai: portrait('bai', NEAR, '#ffb84a', undefined, stage, SHOW),
  sunny: portrait('sunny', FAR, '#ffd04a', 'left', sea, COAST),
  aria: portrait('aria', NEAR, '#ffd9ec', 'left', plain, on('#e0b0ff', '#a06ae8', '#ffe0ff')),
  kevin: portrait('kevin', NEAR, '#5a6af0', undefined, room, LAMP),
  nan: portrait('nan', FAR, '#ffffff', undefined, sea, COAST),
  jiu: portrait('jiu', CLOSE, '#5f8f8a', 'left', hills, GOLD),
  elena: portrait('elena', NEAR, '#3f8f8a', undefined, plain, on('#a4e4dc', '#58bcc4')),
  tom: portrait('tom', CLOSE, '#e0a04a', 'left', plain, on('#b4ecc4', '#5fc49a')),
  ye: portrait('ye', FAR, '#c8433f', undefined, hills, WINTER, { before: weather.snow }),
  luna: portrait('luna', NEAR, '#ffd68a', 'left', hills, VIOLET_NIGHT),
} satisfies Record<string, Scene>;
