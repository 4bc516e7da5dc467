import { FIGURE_SHAPE, INK, type Who } from './faces';
import { type Light, round } from './paint';
import { type Lit, pictureOfPerson, shade } from './things';

/** Somebody down to the waist: the middle of their figure, its lower end, and its width. */
export type Sitter = readonly [
  who: Who,
  x: number,
  foot: number,
  size: number,
  clothes: string,
  looks?: 'left' | 'away',
];

/** A forearm of one of the people, from the elbow to the hand. */
export type Arm = readonly [person: number, elbowX: number, elbowY: number, handX: number, handY: number];

export const litFrom = ({ glow, from = [-30, -40] }: Light, x: number): Lit => ({ glow, isLeft: from[0] < x });

/** Lit from the side of the scene's light; the other side is in the shade. */
export async function posing([who, x, foot, size, clothes, looks]: Sitter, light: Light, at: number): Promise<string> {
  const { image } = await pictureOfPerson(who, clothes, looks === 'away');
  const isTurned = looks === 'left';
  const high = size * FIGURE_SHAPE;
  const box = `x="${round(-size / 2)}" y="${round(-high)}" width="${round(size)}" height="${round(high)}"`;
  const figure = `<image href="${image}" ${box}/>`;
  const { glow, isLeft } = litFrom(light, x);
  const lit = { glow, isLeft: isLeft !== isTurned };
  return `<g transform="translate(${round(x)} ${round(foot)}) scale(${isTurned ? -1 : 1} 1)">${figure}${shade(`${at}`, figure, box, lit)}</g>`;
}

/** A hand that points to the right and holds something, in hundredths of the figure's width. */
const hand = (skin: string): string => {
  const line = `stroke="${INK}" stroke-width="1.3"`;
  const fingers = [-4.4, -1.5, 1.4, 4.2].map(
    (y, at) => `<rect x="0" y="${y - 1.6}" width="${[8.6, 10, 9.6, 7.6][at]}" height="3.3" rx="1.65"/>`,
  );
  return `<g fill="${skin}" ${line}><rect x="-8" y="-5.6" width="13" height="11.6" rx="5"/>${fingers.join('')}</g><rect x="-7.3" y="-4.9" width="11.5" height="10.2" rx="4.4" fill="${skin}"/>`;
};

export async function armOf([person, x, y, toX, toY]: Arm, people: readonly Sitter[]): Promise<string> {
  const sitter = people[person];
  if (!sitter) throw new Error(`Nobody has the arm of person ${person}`);
  const [who, , , size, clothes] = sitter;
  const { skin } = await pictureOfPerson(who, clothes);
  const scale = size / 100;
  const [dx, dy] = [(toX - x) / scale, (toY - y) / scale];
  const length = Math.hypot(dx, dy);
  const turn = round((Math.atan2(dy, dx) * 180) / Math.PI);
  const end = round(length - 6);
  const cuff = `M0 -8.5Q${round(length * 0.5)} -8.5 ${end} -6.2V6.4Q${round(length * 0.5)} 9 0 9`;
  // It has no outline at the elbow, where it continues the rest of the sleeve.
  const sleeve = `<path d="${cuff}Q-5 8 -5 0T0 -8.5Z" fill="${clothes}"/><path d="${cuff}" fill="none" stroke="${INK}" stroke-width="1.4" stroke-linejoin="round" stroke-linecap="round"/>`;
  return `<g transform="translate(${round(x)} ${round(y)}) rotate(${turn}) scale(${scale})"><g transform="translate(${round(length)} 0) scale(1 ${dx < 0 ? -1 : 1})">${hand(skin)}</g>${sleeve}</g>`;
}
