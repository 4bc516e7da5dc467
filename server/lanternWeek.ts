import { lengthOf, text } from './lettering';
import { thing } from './reactions';

/** The page of the event from top to bottom: each picture ends in the colour with which the next one begins. */
export const EVENING = { page: '#1C1246', street: '#5A2A72' } as const;
const [CANDLE, LAMP] = ['#FFD9A0', '#FFB867'];
const LANTERN = 'red-paper-lantern';

type Stop = readonly [at: number, colour: string, opacity?: number];
const stops = (all: readonly Stop[]): string =>
  all
    .map(([at, colour, opacity = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');
/** A gradient from top to bottom. */
const falling = (id: string, ...all: readonly Stop[]): string =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops(all)}</linearGradient>`;
const glowing = (id: string, ...all: readonly Stop[]): string =>
  `<radialGradient id="${id}">${stops(all)}</radialGradient>`;
const many = (count: number, draw: (at: number) => string): string =>
  Array.from({ length: count }, (_none, at) => draw(at)).join('');

interface Rope {
  /** The height of its ends, and how far it hangs down between them. */
  from: number;
  sag: number;
  count: number;
  /** The lanterns at the ends are the largest. */
  most: number;
  least: number;
  opacity: number;
}
/** Lanterns on a rope from edge to edge. */
function garland(width: number, { from, sag, count, most, least, opacity }: Rope): string {
  const hanging = many(count, (at) => {
    const x = (width * (at + 0.5)) / count;
    const aside = Math.abs((2 * x) / width - 1);
    const size = least + (most - least) * aside ** 1.5;
    const top = from + sag * (1 - aside ** 2);
    const y = top + size * 0.16;
    return `<path d="M${x} ${top}V${y + size * 0.1}" stroke="${CANDLE}" stroke-width="1.6"/><circle cx="${x}" cy="${y + size / 2}" r="${size * 1.15}" fill="url(#glow)"/><use href="#lantern" transform="translate(${x - size / 2} ${y}) scale(${size / 100})"/>`;
  });
  return `<g opacity="${opacity}"><path d="M0 ${from}Q${width / 2} ${from + 2 * sag} ${width} ${from}" fill="none" stroke="${CANDLE}" stroke-opacity=".6" stroke-width="2"/>${hanging}</g>`;
}

/** Hills beyond the town, whose edge passes between the title and its line, and lanterns that rise there, far away. */
function hills(width: number, y: number): string {
  const w = (share: number): number => width * share;
  const rising = many(15, (at) => {
    const [x, up, size] = [((at * 211) % width) + 8, (at * 53) % 132, 2 + (at % 3) * 0.9];
    // None behind the words.
    if (Math.abs(x - width / 2) < width * 0.36 && up < 104) return '';
    const top = y + 20 - up;
    return `<circle cx="${x}" cy="${top}" r="${size * 4}" fill="url(#glow)"/><rect x="${x - size}" y="${top - size}" width="${size * 2}" height="${size * 2.5}" rx="${size * 0.7}" fill="#FFE0A0" opacity="${0.55 + (at % 3) * 0.2}"/>`;
  });
  return `<path d="M0 ${y + 14}C${w(0.1)} ${y - 44} ${w(0.2)} ${y - 50} ${w(0.3)} ${y}S${w(0.46)} ${y + 50} ${w(0.58)} ${y + 16} ${w(0.76)} ${y - 66} ${w(0.86)} ${y - 44} ${w(0.97)} ${y - 6} ${width} ${y - 14}V${y + 320}H0Z" fill="#6A3274" opacity=".75"/><path d="M0 ${y + 26}C${w(0.14)} ${y + 6} ${w(0.24)} ${y + 30} ${w(0.38)} ${y + 38}S${w(0.68)} ${y + 42} ${w(0.8)} ${y + 30} ${w(0.94)} ${y + 16} ${width} ${y + 30}V${y + 320}H0Z" fill="#3F1D62"/>${rising}`;
}

export type Draw = (lines: readonly string[], width: number, height: number) => string;

/** Lanterns over a street, with the event's name. */
export const street: Draw = ([title = '', line = ''], width, height) => {
  const { page, street: low } = EVENING;
  const size = Math.min(78, (width * 0.64) / (lengthOf(title) * 0.56));
  const middle = height * 0.61;
  return `<defs>${falling('sky', [0, page], [0.45, '#3F1C6A'], [0.8, '#8A3B72'], [1, low])}${falling('mist', [0, low, 0], [0.85, low], [1, low])}${falling('night', [0, page], [0.3, page, 0.55], [1, page, 0])}${falling('lit', [0, '#FFFFFF'], [1, '#FFD28F'])}${glowing('glow', [0, LAMP, 0.6], [0.45, '#FF8A5E', 0.16], [1, '#FF8A5E', 0])}<image id="lantern" href="${thing(LANTERN)}" width="100" height="100"/></defs>
<rect width="${width}" height="${height}" fill="url(#sky)"/><ellipse cx="${width / 2}" cy="${height * 0.86}" rx="${width * 0.4}" ry="${height * 0.34}" fill="url(#glow)" opacity=".8"/>${hills(width, height * 0.62)}<rect y="${height * 0.66}" width="${width}" height="${height * 0.34 + 1}" fill="url(#mist)"/>
${garland(width, { from: -24, sag: 92, count: 9, most: 48, least: 26, opacity: 0.5 })}${garland(width, { from: -44, sag: 74, count: 6, most: 186, least: 58, opacity: 1 })}<rect width="${width}" height="${height * 0.3}" fill="url(#night)"/>
${text(width / 2, middle, size, 'font-weight="800" fill="url(#lit)"', title)}${text(width / 2, middle + size * 0.86, 30, 'fill="#FFEBD6"', line)}`;
};

/** The square at its end, where the podium stands: whoever leads has the light behind them. */
export const square: Draw = (_lines, width, height) => {
  const sparks = many(18, (at) => {
    const [x, y] = [(at * 173) % width, height * 0.2 + ((at * 97) % (height * 0.6))];
    return `<circle cx="${x}" cy="${y}" r="${2 + (at % 3)}" fill="${CANDLE}" opacity="${0.12 + (at % 4) * 0.07}"/>`;
  });
  return `<defs>${falling('dusk', [0, EVENING.street], [1, EVENING.page])}${glowing('lead', [0, '#FFB97A', 0.5], [0.5, '#F0705A', 0.18], [1, '#F0705A', 0])}</defs><rect width="${width}" height="${height}" fill="url(#dusk)"/><ellipse cx="${width / 2}" cy="${height * 0.46}" rx="${width * 0.46}" ry="${height * 0.4}" fill="url(#lead)"/>${sparks}`;
};

/** What is lit looks the same everywhere: a side of the switch, and the button of the poster. */
const LIT = { ground: falling('lamp', [0, '#FFE7B8'], [1, '#FFB27A']), words: 'fill="#4A1B4E" font-weight="700"' };

/** The same street under one large lantern, with an invitation to press. */
export const poster: Draw = ([title = '', line = '', question = '', , invitation = ''], width, height) => {
  const middle = width / 2;
  const size = width * 0.4;
  const [top, button] = [height * 0.15, { width: width * 0.46, height: height * 0.11, y: height * 0.83 }];
  return `${street([title], width, height)}<defs>${LIT.ground}</defs><path d="M${middle} 0V${top + size * 0.16}" stroke="${CANDLE}" stroke-width="3"/><circle cx="${middle}" cy="${top + size / 2}" r="${size}" fill="url(#glow)"/><use href="#lantern" transform="translate(${middle - size / 2} ${top}) scale(${size / 100})"/>
${text(middle, height * 0.7, 30, 'fill="#FFEBD6"', line)}${text(middle, height * 0.75, 30, 'fill="#FFEBD6"', question)}<rect x="${middle - button.width / 2}" y="${button.y}" width="${button.width}" height="${button.height}" rx="${button.height / 2}" fill="url(#lamp)"/>${text(middle, button.y + button.height / 2 + 1, 32, LIT.words, invitation)}`;
};

const SWITCH_EDGE = 16;
/** A switch with two sides, of which the chosen one is lit. */
export const sides =
  (chosen: number): Draw =>
  (lines, width, height) => {
    const half = width / 2;
    const high = height - 2 * SWITCH_EDGE;
    const size = Math.min(32, (half * 0.8) / (Math.max(...lines.map(lengthOf)) * 0.56));
    const look = (at: number): string => (at === chosen ? LIT.words : 'fill="#F3E6FF"');
    const names = lines.map((line, at) => text(half * (at + 0.5), height / 2 + 1, size, look(at), line)).join('');
    return `<defs>${LIT.ground}</defs><rect x="1" y="${SWITCH_EDGE}" width="${width - 2}" height="${high}" rx="${high / 2}" fill="${EVENING.page}" fill-opacity=".5" stroke="${CANDLE}" stroke-opacity=".28" stroke-width="2"/><rect x="${chosen * half + 7}" y="${SWITCH_EDGE + 6}" width="${half - 14}" height="${high - 12}" rx="${high / 2 - 6}" fill="url(#lamp)"/>${names}`;
  };

/** A small lantern beside a number; each gift lights one. */
export const light: Draw = (_lines, side) =>
  `<image href="${thing(LANTERN)}" x="${side * -0.18}" y="${side * -0.18}" width="${side * 1.36}" height="${side * 1.36}"/>`;

/** A tab at the right edge of the page, with its word upright. */
export const tab: Draw = ([word = ''], width, height) =>
  `<path d="M${width} 1H24Q1 1 1 24V${height - 24}Q1 ${height - 1} 24 ${height - 1}H${width}Z" fill="${EVENING.page}" fill-opacity=".72" stroke="${CANDLE}" stroke-opacity=".5" stroke-width="2"/><g transform="translate(${width / 2 + 1} ${height / 2}) rotate(-90)">${text(0, 0, 27, 'fill="#FFE7C2" font-weight="600"', word)}</g>`;

/** What each paragraph of the rules is about; the lantern is already part of the sign above them. */
const ABOUT = [undefined, 'trophy', 'tear-off-calendar'] as const;
const [EDGE, SIGN, CARD, GAP, LINE] = [32, 250, 172, 20, 42];
/** The rules: the event's sign, and a card for each paragraph. */
export const rules: Draw = ([title = '', , ...lines], width) => {
  const inner = width - 2 * EDGE;
  const cards = lines
    .join('\n')
    .split('\n\n')
    .map((paragraph, at) => {
      const middle = EDGE + SIGN + 24 + at * (CARD + GAP) + CARD / 2;
      const words = paragraph.split('\n');
      const written = words.map((line, row) =>
        text(196, middle + (row - (words.length - 1) / 2) * LINE, 27, 'fill="#332B52" text-anchor="start"', line),
      );
      const about = ABOUT[at];
      const picture = about
        ? `<image href="${thing(about)}" x="62" y="${middle - 50}" width="100" height="100"/>`
        : `<use href="#lantern" x="62" y="${middle - 50}"/>`;
      return `<rect x="${EDGE}" y="${middle - CARD / 2}" width="${inner}" height="${CARD}" rx="32" fill="#F6F2FF"/><circle cx="112" cy="${middle}" r="52" fill="#FFFFFF"/>${picture}${written.join('')}`;
    });
  return `<rect width="100%" height="100%" fill="#FFFFFF"/><defs><clipPath id="card"><rect width="${inner}" height="${SIGN}" rx="36"/></clipPath></defs><g transform="translate(${EDGE} ${EDGE})" clip-path="url(#card)">${street([title], inner, SIGN)}</g>${cards.join('')}`;
};
