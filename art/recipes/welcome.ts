import { glyph, gradient, object } from '../look';
import type { Size } from '../render';
import { CANDLELIGHT, lantern } from './lantern';
import type { OwnPicture } from './own';
import { dot, type Name, person, SHADE, shadow } from './people';

/** Pictures for new users, who see them before any content: people, and what they do together. */

const SOFT =
  '<filter id="soft" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="9"/></filter>';
const thing = (name: string, x: number, y: number, r: number): string =>
  `${shadow(x, y, r)}${dot(x, y, r, '#fff')}${object(name, x, y, r * 1.25)}`;

/** The app's logo. */
export function sign(x: number, y: number, side: number): string {
  const r = side / 2;
  return `<defs>${gradient('brand', '#7F76E2', '#D995FA', 60)}</defs><rect x="${x - r}" y="${y - r}" width="${side}" height="${side}" rx="${side * 0.28}" fill="url(#brand)"/><path d="M${x - r * 0.5} ${y - r * 0.34}L${x} ${y + r * 0.46}L${x + r * 0.5} ${y - r * 0.34}" fill="none" stroke="#fff" stroke-width="${side * 0.13}" stroke-linecap="round" stroke-linejoin="round"/>${dot(x, y - r * 0.38, side * 0.085, '#fff')}`;
}

const EMPTY = [480, 400] as const;
const drawing = (draw: () => string, [width, height]: readonly [number, number] = EMPTY): OwnPicture => ({
  size: [width, height],
  draw: (_size: Size) => draw(),
});

/** The colours of the places where something will be one day. */
const TONES = {
  violet: ['#DCD5FF', '#FFEDF3', '#C9BDFA', '#AB9DF0'],
  rose: ['#FFD3E4', '#FFF3E6', '#FBBBD2', '#F09ABB'],
  blue: ['#CFDDFF', '#FBF0FF', '#B3C5FA', '#92A9F2'],
  amber: ['#FFDDB3', '#FFF6E2', '#FBC98E', '#F2AE66'],
  green: ['#C6EEDD', '#FBFAE6', '#A2DCC2', '#7DC8A9'],
} as const satisfies Readonly<Record<string, readonly [sky: string, horizon: string, far: string, near: string]>>;
type Tone = keyof typeof TONES;

/** A round window on a hill, with two lanterns that are already on their way. */
function hill(tone: Tone, things: string): string {
  const [sky, horizon, far, near] = TONES[tone];
  const view = `<clipPath id="window"><circle cx="240" cy="200" r="168"/></clipPath>`;
  const land = `<rect x="72" y="32" width="336" height="336" fill="url(#air)"/>${dot(172, 226, 58, '#fff', 0.55)}<path d="M60 262C112 214 168 212 224 244S346 262 420 218V380H60Z" fill="${far}"/><path d="M60 306C140 272 216 274 290 292S380 300 420 286V380H60Z" fill="url(#near)"/>`;
  return `<defs>${SOFT}${CANDLELIGHT}${gradient('air', sky, horizon, 90)}${gradient('near', near, far, 90)}${view}</defs><g clip-path="url(#window)">${land}</g>${lantern(96, 92, 24, 0.9)}${things}${lantern(374, 62, 38)}${dot(132, 58, 5, near)}${dot(420, 188, 6, far)}${dot(62, 236, 6, far)}`;
}
const FOOT = 336;
/** One object on the hill, which tells what will be here. */
function onHill(tone: Tone, name: string, size: number): string {
  const shade = `<ellipse cx="240" cy="${FOOT - 4}" rx="${size * 0.42}" ry="${size * 0.075}" fill="${SHADE}" opacity=".3" filter="url(#soft)"/>`;
  return hill(tone, shade + object(name, 240, FOOT - size * 0.48, size));
}
const awaiting = (tone: Tone, name: string, size: number): OwnPicture => drawing(() => onHill(tone, name, size));

/** The same as large as fits into a picture of another size. */
export function emptyPlace(tone: Tone, name: string, { width, height }: Size): string {
  const [own, high] = EMPTY;
  const scale = Math.min(width / own, height / high);
  return `<g transform="translate(${(width - own * scale) / 2} ${(height - high * scale) / 2}) scale(${scale})">${onHill(tone, name, 214)}</g>`;
}

/** A tilted card with a person who can be followed. */
function card(name: Name, x: number, y: number, turn: number, width: number, height: number): string {
  const [left, top] = [x - width / 2, y - height / 2];
  const bar = (at: number, share: number, thick: number, colour: string) =>
    `<rect x="${x - (width * share) / 2}" y="${y + height * at}" width="${width * share}" height="${thick}" rx="${thick / 2}" fill="${colour}"/>`;
  return `<g transform="rotate(${turn} ${x} ${y})"><rect x="${left}" y="${top + 12}" width="${width}" height="${height}" rx="26" fill="${SHADE}" opacity=".25" filter="url(#soft)"/><rect x="${left}" y="${top}" width="${width}" height="${height}" rx="26" fill="#fff"/>${person(name, x, y - height * 0.14, width * 0.34, 0)}${bar(0.2, 0.48, 9, '#D9D4FA')}${bar(0.3, 0.6, 22, '#7F76E2')}${glyph('plus', x, y + height * 0.3 + 11, 15, '#fff', 'bold')}</g>`;
}

function photo(name: string, x: number, y: number, turn: number, [from, to]: readonly [string, string], side: number) {
  const [edge, half] = [side * 0.08, side / 2];
  const id = `sky-${name}`;
  const sheet = `width="${side}" height="${side * 1.16}" rx="16"`;
  return `<g transform="rotate(${turn} ${x} ${y})"><rect x="${x - half}" y="${y - half + 10}" ${sheet} fill="${SHADE}" opacity=".25" filter="url(#soft)"/><rect x="${x - half}" y="${y - half}" ${sheet} fill="#fff"/><defs>${gradient(id, from, to, 90)}</defs><rect x="${x - half + edge}" y="${y - half + edge}" width="${side - 2 * edge}" height="${side - 2 * edge}" rx="10" fill="url(#${id})"/>${object(name, x, y + side * 0.02, side * 0.62)}</g>`;
}

function bubble(x: number, y: number, width: number, height: number, colour: string, isLeft: boolean): string {
  const low = y + height;
  const tail = isLeft
    ? `M${x + 18} ${low - 26}L${x - 8} ${low + 8}L${x + 56} ${low - 8}Z`
    : `M${x + width - 18} ${low - 26}L${x + width + 8} ${low + 8}L${x + width - 56} ${low - 8}Z`;
  const box = (top: number) => `x="${x}" y="${top}" width="${width}" height="${height}" rx="${height * 0.4}"`;
  return `<rect ${box(y + 10)} fill="${SHADE}" opacity=".22" filter="url(#soft)"/><path d="${tail}" fill="${colour}"/><rect ${box(y)} fill="${colour}"/>`;
}

/** A message in a conversation: the corner beside its sender's face is almost square. */
function message(x: number, y: number, width: number, height: number, colour: string, isLeft: boolean): string {
  const [r, small] = [38, 8];
  const [left, right] = isLeft ? [small, r] : [r, small];
  const outline = (top: number) =>
    `M${x + left} ${top}H${x + width - right}a${right} ${right} 0 0 1 ${right} ${right}V${top + height - r}a${r} ${r} 0 0 1 ${-r} ${r}H${x + r}a${r} ${r} 0 0 1 ${-r} ${-r}V${top + left}a${left} ${left} 0 0 1 ${left} ${-left}Z`;
  return `<path d="${outline(y + 10)}" fill="${SHADE}" opacity=".2" filter="url(#soft)"/><path d="${outline(y)}" fill="${colour}"/>`;
}

const buddies = () =>
  hill(
    'rose',
    `<path d="M150 214Q240 120 330 214" fill="none" stroke="#fff" stroke-width="6" stroke-dasharray="2 15" stroke-linecap="round"/>${person('ivy', 140, 220, 78, 7)}<circle cx="342" cy="220" r="76" fill="#fff" fill-opacity=".8" stroke="#A79CFF" stroke-width="6" stroke-dasharray="16 13" stroke-linecap="round"/>${glyph('user', 342, 220, 84, '#B9B2FF', 'fill')}${object('sparkling-heart', 241, 140, 92)}`,
  );

/** The positions of lanterns over the hills: near ones are larger, and the left half is free for text. */
const LANTERNS: readonly (readonly [x: number, y: number, size: number, opacity: number])[] = [
  [612, 236, 54, 1],
  [492, 150, 38, 0.95],
  [684, 132, 30, 0.9],
  [558, 392, 30, 0.9],
  [486, 268, 24, 0.85],
  [664, 404, 20, 0.8],
  [448, 376, 16, 0.75],
  [330, 150, 18, 0.75],
  [240, 236, 12, 0.65],
  [420, 74, 12, 0.6],
  [700, 300, 13, 0.65],
];
const hills = (y: number, rise: number, colour: string): string =>
  `<path d="M0 ${y}C120 ${y - rise} 210 ${y - rise * 0.3} 330 ${y - rise * 0.7}S560 ${y - rise * 1.3} 750 ${y - rise * 0.4}V720H0Z" fill="${colour}"/>`;

const STARS = [60, 138, 214, 296, 372, 468, 540, 640, 712]
  .map((x, at) => dot(x, 30 + ((at * 67) % 150), 1.6 + (at % 3) * 0.5, '#fff', 0.7))
  .join('');
const lanterns = (low: number): string =>
  LANTERNS.filter(([, y]) => y < low)
    .map((one) => lantern(...one))
    .join('');

export const WELCOME: Readonly<Record<string, OwnPicture>> = {
  // The backgrounds of profiles whose users have chosen none.
  user_bg_2: drawing(() => {
    const sky =
      '<linearGradient id="evening" x2="0" y2="1"><stop stop-color="#2E2470"/><stop offset=".45" stop-color="#6B4BB3"/><stop offset=".78" stop-color="#C77BC0"/><stop offset="1" stop-color="#F5A88F"/></linearGradient>';
    return `<defs>${CANDLELIGHT}${sky}</defs><rect width="750" height="720" fill="url(#evening)"/>${STARS}${hills(600, 70, '#8A559F')}${hills(650, 60, '#5E3F8C')}${hills(705, 54, '#3F2F73')}<g transform="translate(0 72)">${lanterns(380)}</g>`;
  }, [750, 720]),
  // The same evening behind the user's own page, down to a rounded horizon; its stars end above the name.
  personal_bg: drawing(() => {
    const sky =
      '<linearGradient id="evening" x2="0" y2="1"><stop offset=".15" stop-color="#2E2470"/><stop offset=".7" stop-color="#6B4BB3"/><stop offset="1" stop-color="#9A6BCB"/></linearGradient>';
    const land = '<clipPath id="land"><path d="M0 0H750V542Q375 634 0 542Z"/></clipPath>';
    return `<defs>${CANDLELIGHT}${sky}${land}</defs><g clip-path="url(#land)"><rect width="750" height="590" fill="url(#evening)"/>${STARS}<g transform="translate(210 16) scale(.72)">${lanterns(260)}</g>${hills(520, 60, '#7F58BE')}${hills(566, 44, '#6A47AC')}</g>`;
  }, [750, 590]),
  login_hero: drawing(() => {
    // The largest ring leaves the picture, so it fades towards its upper and lower edge.
    const fading =
      '<defs><linearGradient id="ring" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="560"><stop offset=".04" stop-color="#fff" stop-opacity="0"/><stop offset=".3" stop-color="#fff"/><stop offset=".74" stop-color="#fff"/><stop offset=".96" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>';
    const rings = [168, 262, 358].map(
      (r, at) =>
        `<circle cx="375" cy="290" r="${r}" fill="none" stroke="${at === 2 ? 'url(#ring)' : '#fff'}" stroke-opacity="${0.9 - 0.28 * at}" stroke-width="2.5"/>`,
    );
    const people = `${person('leo', 148, 168, 62)}${person('ann', 606, 150, 68)}${person('mia', 92, 378, 52)}${person('ben', 664, 356, 56)}${person('zoe', 250, 468, 48)}${person('tom', 520, 476, 46)}`;
    const things = `${thing('studio-microphone', 292, 92, 36)}${thing('video-game', 478, 64, 30)}${thing('headphone', 196, 290, 30)}${thing('guitar', 552, 270, 32)}${thing('wrapped-gift', 386, 500, 30)}`;
    const dots = `${dot(52, 250, 9, '#FFB3D2')}${dot(700, 236, 10, '#9DBBFF')}${dot(392, 30, 7, '#E9BCFD')}${dot(640, 476, 8, '#FFC98A')}${dot(150, 500, 8, '#9BE0C4')}`;
    return `${fading}${rings.join('')}${people}${things}${dots}${sign(375, 290, 164)}`;
  }, [750, 560]),
  // Behind the own picture of somebody new, who joins those around it.
  zlws_bg: drawing(() => {
    const sky = `<defs>${gradient('dawn', '#D5CFFF', '#FFFFFF', 90)}</defs><rect width="750" height="900" fill="url(#dawn)"/>`;
    // The first ring ends above the line below the picture.
    const fading =
      '<defs><linearGradient id="ring" gradientUnits="userSpaceOnUse" x1="0" y1="420" x2="0" y2="500"><stop stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>';
    const rings = [180, 308, 420].map(
      (r, at) =>
        `<circle cx="375" cy="390" r="${r}" fill="none" stroke="${at ? '#fff' : 'url(#ring)'}" stroke-opacity="${0.9 - 0.26 * at}" stroke-width="2.5"/>`,
    );
    return `${sky}${fading}<g transform="translate(0 64)">${rings.join('')}${person('leo', 128, 296, 50)}${person('zoe', 74, 478, 38)}${person('ann', 628, 284, 54)}${person('ben', 682, 470, 40)}${thing('headphone', 197, 412, 26)}${thing('guitar', 553, 414, 28)}${dot(52, 356, 8, '#FFB3D2')}${dot(706, 366, 9, '#9DBBFF')}${dot(262, 249, 7, '#FFC98A')}${dot(495, 258, 7, '#9BE0C4')}</g>`;
  }, [750, 900]),
  empty_following: drawing(() => {
    const cards = card('mia', 140, 212, -10, 120, 160) + card('ben', 340, 212, 10, 120, 160);
    return hill('violet', `${cards}${card('leo', 240, 208, 0, 142, 192)}`);
  }),
  empty_messages: drawing(() => {
    const writing = [220, 256, 292].map((x, at) => dot(x, 270, 10, at === 1 ? '#B7A8FB' : '#DAD5FB')).join('');
    const said = `${bubble(146, 76, 190, 112, '#8C84F0', true)}${object('waving-hand', 241, 131, 80)}${bubble(170, 224, 172, 92, '#fff', false)}${writing}`;
    return hill('violet', `${said}${person('ann', 92, 206, 46)}${person('leo', 392, 312, 46)}`);
  }),
  /** In the colours of the messages that will follow. */
  empty_talk: drawing(() => {
    const writing = [256, 298, 340].map((x, at) => dot(x, 292, 10, '#2F8F5B', at === 1 ? 0.9 : 0.45)).join('');
    return hill(
      'violet',
      `${message(96, 132, 204, 108, '#fff', true)}${object('waving-hand', 198, 186, 82)}${message(206, 250, 184, 84, '#95EFB9', false)}${writing}`,
    );
  }),
  empty_posts: drawing(() => {
    const [bowl, cat] = [['#FFE2C2', '#FFC3A1'] as const, ['#CFEFE6', '#A9DCEB'] as const];
    const photos = photo('steaming-bowl', 144, 176, -11, bowl, 138) + photo('cat', 336, 174, 10, cat, 138);
    const guitar = photo('guitar', 240, 176, 0, ['#D9D2FF', '#F3C6F5'], 154);
    return hill('violet', `${photos}${guitar}${object('camera-with-flash', 340, 304, 104)}`);
  }),
  empty_fans: awaiting('rose', 'sparkling-heart', 206),
  empty_comments: drawing(() => {
    const liked = `${bubble(134, 104, 196, 122, '#5B7BF0', true)}${object('red-heart', 232, 165, 84)}`;
    const writing = [246, 279, 312].map((x) => dot(x, 277, 8, '#A9B9F5')).join('');
    return hill('blue', `${liked}${bubble(206, 236, 146, 82, '#fff', false)}${writing}`);
  }),
  empty_events: awaiting('amber', 'party-popper', 214),
  empty_answers: awaiting('violet', 'ringed-planet', 222),
  empty_system: awaiting('green', 'bell', 210),
  empty_games: awaiting('violet', 'video-game', 220),
  empty_circle: awaiting('green', 'seedling', 206),
  empty_search: awaiting('blue', 'telescope', 232),
  intimacy_invitation_default: drawing(buddies),
  party_manage_null: awaiting('violet', 'studio-microphone', 214),
  list_no_data: awaiting('violet', 'potted-plant', 210),
};
