import { thing } from './reactions';

interface Sign {
  lines: readonly string[];
  colours: readonly [string, string];
  ink?: string;
  /** Leaves room on its right. */
  isLeft?: boolean;
  /** Stands in the middle. */
  thing?: string;
  /** Of two halves, the one that is in front. */
  chosen?: number;
}
const NIGHT = ['#4B3FA8', '#A56BE8'] as const;

/** What advertisements and events are made of: words on a coloured ground. */
const SIGNS: Readonly<Record<string, Sign>> = {
  stars: { isLeft: true, lines: ['Stars of yesterday'], colours: ['#7B8CFF', '#D58CF8'] },
  parties: { lines: [], colours: ['#FF9BB5', '#C58CFF'] },
  lanterns: { isLeft: true, lines: ['Lantern Week'], colours: NIGHT },
  riddle: { isLeft: true, lines: ['Riddle of the week'], colours: ['#3F5FA8', '#8E6BE8'] },
  pack: { isLeft: true, lines: ['A pack comes with your first top-up'], colours: ['#FFB86B', '#FF7EA8'] },
  giftStars: { lines: ['Gift ranking', 'See who leads'], colours: ['#FFB86B', '#D58CF8'] },
  lanternsTile: { lines: ['Lantern', 'Week'], colours: NIGHT },
  lanternsHead: { lines: ['Lantern Week', 'Give light, and be seen'], colours: NIGHT },
  lanternsPoster: {
    lines: [
      'Lantern Week',
      '',
      'Every gift lights',
      'a lantern.',
      '',
      'Whose lanterns',
      'shine the brightest?',
      '',
      'Tap to see',
    ],
    colours: NIGHT,
  },
  left: { lines: ['Light givers', 'Light bearers'], colours: NIGHT, chosen: 0 },
  right: { lines: ['Light givers', 'Light bearers'], colours: NIGHT, chosen: 1 },
  ground: { lines: [], colours: ['#6A52C8', '#8E66DC'] },
  pale: { lines: [], colours: ['#F6F2FF', '#FDF4FF'] },
  notices: { lines: [], thing: 'megaphone', colours: ['#FFE3C2', '#FFF3E2'] },
  events: { lines: [], thing: 'party-popper', colours: ['#FFD9E8', '#FFEFF6'] },
  guides: { lines: [], thing: 'compass', colours: ['#D5ECFF', '#ECF6FF'] },
  guardians: { lines: [], thing: 'shield', colours: ['#E0DCFF', '#F3EFFF'] },
  hosts: { lines: [], thing: 'microphone', colours: ['#D9F5E5', '#EFFBF4'] },
  law: { lines: [], thing: 'scroll', colours: ['#FFF3C4', '#FFFAE6'] },
  entry: { lines: ['?'], colours: ['#FFB86B', '#FF7EA8'] },
  rules: {
    lines: [
      'Lantern Week',
      '',
      'Every gift given in a party or under a post',
      'lights a lantern.',
      '',
      'Who gives most stands on the left list,',
      'who is given most on the right one.',
      '',
      'Both start again every seven days.',
    ],
    colours: ['#FFFFFF', '#F4EFFF'],
    ink: '#4A3FB5',
  },
  autumn: {
    lines: [
      'Autumn Concerts',
      '',
      'Every Friday at nine',
      'in "Sing one for me"',
      '',
      'Bring a song,',
      'or somebody who has one.',
    ],
    colours: ['#FFB27A', '#E86BA0'],
  },
};

const escaped = (text: string): string => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export function drawSign(name: string, width: number, height: number): string | undefined {
  const sign = Object.hasOwn(SIGNS, name) ? SIGNS[name] : undefined;
  if (!sign) return undefined;
  const { lines, colours, ink = '#FFFFFF', isLeft, chosen, thing: little } = sign;
  const isRow = chosen !== undefined;
  const longest = Math.max(1, ...lines.map(({ length }) => length));
  const size = Math.min(
    height / (isRow || isLeft ? 3 : lines.length + 1.4),
    (width * 0.9) / (longest * (isRow ? 1.3 : 0.62)),
  );
  const words = lines.map((line, at) => {
    const middle = isRow ? (width * (at * 2 + 1)) / 4 : width / 2;
    const x = isLeft ? height / 3 : middle;
    const y = isRow ? height / 2 : height / 2 + (at - (lines.length - 1) / 2) * size * 1.5;
    const mark = isRow && at === chosen;
    const bar = mark
      ? `<rect x="${x - size * 1.5}" y="${y + size * 0.9}" width="${size * 3}" height="${size / 4}" rx="${size / 8}" fill="${ink}"/>`
      : '';
    const look = `font-size="${size}" font-weight="${mark || (!isRow && at === 0) ? 700 : 400}" opacity="${isRow && !mark ? 0.7 : 1}"`;
    return `<text x="${x}" y="${y}" ${look}>${escaped(line)}</text>${bar}`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
<defs><linearGradient id="g"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#g)"/>
${little ? `<image href="${thing(little)}" x="${width * 0.2}" y="${height * 0.2}" width="${width * 0.6}" height="${height * 0.6}"/>` : ''}
<g fill="${ink}" font-family="system-ui, sans-serif" text-anchor="${isLeft ? 'start' : 'middle'}" dominant-baseline="middle">${words.join('')}</g></svg>`;
}
