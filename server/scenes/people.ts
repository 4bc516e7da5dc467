import { FIGURE_SHAPE, type Who } from './faces';
import { type Light, round } from './paint';
import { type Lit, pictureOfPerson, shade } from './things';

/** Somebody down to the waist: the middle of their figure, its lower end, and its width. */
export type Sitter = readonly [who: Who, x: number, foot: number, size: number, clothes: string, looks?: 'left'];

export const litFrom = ({ glow, from = [-30, -40] }: Light, x: number): Lit => ({ glow, isLeft: from[0] < x });

/** Lit from the side of the scene's light; the other side is in the shade. */
export async function posing([who, x, foot, size, clothes, looks]: Sitter, light: Light, at: number): Promise<string> {
  const image = await pictureOfPerson(who, clothes);
  const isTurned = looks === 'left';
  const high = size * FIGURE_SHAPE;
  const box = `x="${round(-size / 2)}" y="${round(-high)}" width="${round(size)}" height="${round(high)}"`;
  const figure = `<image href="${image}" ${box}/>`;
  const { glow, isLeft } = litFrom(light, x);
  const lit = { glow, isLeft: isLeft !== isTurned };
  return `<g transform="translate(${round(x)} ${round(foot)}) scale(${isTurned ? -1 : 1} 1)">${figure}${shade(`${at}`, figure, box, lit)}</g>`;
}
