import { glyph, gradient, object, pill } from '../look';
import type { Size } from '../render';
import type { OwnPicture } from './own';

/** The colours of couples, of other close friendships, and of refused invitations. */
const COUPLE = { deep: '#FF67A8', main: '#FF9CC8', pale: '#FFE3F2', paper: '#FFF7FB', sign: 'heart' } as const;
const FRIENDS = { deep: '#8E8BF2', main: '#B3B4FF', pale: '#E4E9FF', paper: '#F9F9FF', sign: 'star-four' } as const;
const OVER = { deep: '#A9AEC4', main: '#CDD1E0', pale: '#EEF0F7', paper: '#FAFBFD', sign: 'cloud' } as const;
type Look = Readonly<Record<keyof typeof COUPLE, string>>;

/** Small signs on a large background: the position as a share of its sides, size, opacity. */
const FLOATING = [
  [0.12, 0.09, 46, 0.34],
  [0.86, 0.06, 70, 0.26],
  [0.7, 0.17, 28, 0.42],
  [0.05, 0.3, 74, 0.2],
  [0.94, 0.35, 44, 0.3],
  [0.22, 0.46, 30, 0.26],
  [0.8, 0.58, 60, 0.18],
  [0.1, 0.72, 40, 0.2],
] as const;
const float = ({ width, height }: Size, sign: string, until = 1): string =>
  FLOATING.filter(([, y]) => y <= until)
    .map(
      ([x, y, size, opacity]) =>
        `<g opacity="${opacity}">${glyph(sign, width * x, height * y, size, '#FFFFFF', 'fill')}</g>`,
    )
    .join('');

const downwards = (id: string, ...stops: readonly (readonly [offset: number, colour: string, opacity?: number])[]) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops
    .map(
      ([offset, colour, opacity = 1]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('')}</linearGradient>`;

/** Dark at the top, where white titles stand, and pale below. */
const sky = (look: Look, to: string = look.pale, height = 1334): OwnPicture => ({
  size: [750, height],
  draw: (size) =>
    `<defs>${downwards('sky', [0, look.deep], [0.28, look.main], [0.75, to])}</defs><rect width="${size.width}" height="${size.height}" fill="url(#sky)"/>${float(size, look.sign)}`,
});

const ROWS = [250, 360, 470, 580, 690, 800, 910];
/** An open notebook with rings. */
const book = ({ deep, main, pale, paper, sign }: Look): OwnPicture => ({
  size: [718, 1100],
  draw: () => {
    const rings = ROWS.map(
      (y) =>
        `<circle cx="62" cy="${y}" r="11" fill="${main}"/><rect x="8" y="${y - 7}" width="56" height="14" rx="7" fill="#fff" stroke="${main}" stroke-width="3"/>`,
    );
    return `<defs>${gradient('cover', main, deep, 60)}</defs><rect x="18" width="700" height="1100" rx="44" fill="url(#cover)"/><rect x="36" y="18" width="664" height="1064" rx="32" fill="${pale}"/><rect x="36" y="18" width="654" height="1054" rx="30" fill="${paper}"/><rect x="130" y="150" width="500" height="3" rx="1.5" fill="${pale}"/>${rings.join('')}${glyph(sign, 634, 1010, 60, pale, 'fill')}${glyph(sign, 586, 1040, 30, pale, 'fill')}`;
  },
});

/** An envelope with space for a line of text on its flap; the seal covers its tip. */
const envelope = ({ deep, main, pale }: Look): OwnPicture => ({
  size: [360, 260],
  draw: () =>
    `<defs>${gradient('back', main, deep, 70)}${downwards('flap', [0, deep], [1, main])}<clipPath id="edge"><rect width="360" height="260" rx="30"/></clipPath></defs><g clip-path="url(#edge)"><rect width="360" height="260" fill="url(#back)"/><path d="M0 96L150 190Q180 208 210 190L360 96V260H0Z" fill="${pale}" opacity="0.5"/><path d="M0 260L140 158M360 260L220 158" stroke="#fff" stroke-width="3" opacity="0.55"/><path d="M0 0H360V92L208 152Q180 164 152 152L0 92Z" fill="url(#flap)"/><path d="M0 92L152 152Q180 164 208 152L360 92" fill="none" stroke="#fff" stroke-width="3" opacity="0.6"/></g>`,
});

/** A framed sheet of paper; two faces are shown on its upper edge. */
const letter = ({ main, pale, paper, sign }: Look): OwnPicture => ({
  size: [670, 860],
  draw: () => {
    const corners = [
      [58, 58],
      [612, 58],
      [58, 802],
      [612, 802],
    ].map(
      ([x = 0, y = 0]) => `<circle cx="${x}" cy="${y}" r="26" fill="${paper}"/>${glyph(sign, x, y, 34, main, 'fill')}`,
    );
    return `<rect width="670" height="860" rx="40" fill="${paper}"/><rect x="58" y="58" width="554" height="744" rx="20" fill="none" stroke="${pale}" stroke-width="4"/><rect x="70" y="70" width="530" height="720" rx="14" fill="none" stroke="${pale}" stroke-width="1.5"/>${corners.join('')}`;
  },
});

/** The cover of the notebook. */
const cover = ({ deep, main, pale, sign }: Look): OwnPicture => ({
  size: [160, 160],
  draw: () =>
    `<defs>${gradient('cover', main, deep, 60)}</defs><rect x="34" y="18" width="104" height="130" rx="14" fill="#fff"/><rect x="34" y="136" width="100" height="3" fill="${pale}"/><rect x="26" y="10" width="106" height="126" rx="16" fill="url(#cover)"/><rect x="26" y="10" width="20" height="126" rx="10" fill="#fff" opacity="0.3"/>${glyph(sign, 90, 72, 56, '#FFFFFF', 'fill')}`,
});

const seal = (name: string): OwnPicture => ({ size: [160, 160], draw: () => object(name, 80, 80, 150) });

type Thing = readonly [name: string, x: number, y: number, size: number];
const things = (list: readonly Thing[]): string => list.map(([name, ...place]) => object(name, ...place)).join('');

/** A couple's home: an island in the clouds that grows with their closeness. */
const land = (...list: readonly Thing[]): OwnPicture => ({
  size: [480, 480],
  draw: () =>
    `<defs><radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.95"/><stop offset="0.6" stop-color="#FFD9EA" stop-opacity="0.6"/><stop offset="1" stop-color="#FFD9EA" stop-opacity="0"/></radialGradient>${downwards('grass', [0, '#C9F0C0'], [1, '#8FD9A0'])}${downwards('earth', [0, '#F2C9A8'], [1, '#E3A98A'])}</defs><circle cx="240" cy="225" r="222" fill="url(#glow)"/><path d="M62 356Q110 452 240 458Q370 452 418 356Z" fill="url(#earth)"/><ellipse cx="240" cy="352" rx="184" ry="48" fill="url(#grass)"/>${things(list)}${glyph('heart', 96, 96, 40, '#FF8FBD', 'fill')}${glyph('heart', 392, 72, 26, '#FFB3D2', 'fill')}`,
});
/** The same for friends, at sea. The front wave covers the water that the boats bring along. */
const sea = (...list: readonly Thing[]): OwnPicture => ({
  size: [480, 480],
  draw: () =>
    `<defs><radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.95"/><stop offset="0.6" stop-color="#D5DBFF" stop-opacity="0.6"/><stop offset="1" stop-color="#D5DBFF" stop-opacity="0"/></radialGradient>${downwards('water', [0, '#9ED2FF'], [1, '#8E9BFF'])}</defs><circle cx="240" cy="225" r="222" fill="url(#glow)"/><ellipse cx="240" cy="366" rx="196" ry="66" fill="url(#water)"/>${things(list)}<path d="M56 376Q86 358 116 376T176 376T236 376T296 376T356 376T424 376Q400 440 240 440Q80 440 56 376Z" fill="url(#water)"/><path d="M120 402Q140 392 160 402T200 402M270 412Q290 402 310 412T350 412" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity="0.7"/>${glyph('star-four', 96, 100, 38, '#A9A6FF', 'fill')}${glyph('star-four', 396, 76, 26, '#C8C6FF', 'fill')}`,
});

/** Stands for the scene after the last one; a text is written over its centre. */
const riddle: OwnPicture = {
  size: [480, 480],
  draw: () =>
    `<defs>${downwards('gold', [0, '#FFF6E2'], [1, '#FFE0B3'])}</defs><rect x="70" y="66" width="340" height="330" rx="60" fill="url(#gold)" stroke="#fff" stroke-width="8"/>${object('crystal-ball', 240, 322, 150)}${object('sparkles', 352, 128, 64)}${object('cloud', 118, 140, 74)}`,
};

/** The panel of close friends consists of three parts, which must fit together without a visible seam. */
const PANEL = '#FFE9F4';
const panel = (
  height: number,
  shape: (width: number, height: number) => string,
  top = PANEL,
  more = '',
): OwnPicture => ({
  size: [720, height],
  draw: () =>
    `<defs>${downwards('panel', [0, top], [1, PANEL])}</defs><path d="${shape(720, height)}" fill="url(#panel)"/>${more}`,
});

/** The background of a friend's tile, with a semi-transparent sign above; deep enough for white text in its lower half. */
const tile = (from: string, to: string, sign: string): OwnPicture => ({
  size: [196, 280],
  draw: () =>
    `<defs>${gradient('tile', from, to, 70)}<clipPath id="edge"><rect width="196" height="280" rx="26"/></clipPath></defs><g clip-path="url(#edge)"><rect width="196" height="280" fill="url(#tile)"/><g opacity="0.24">${glyph(sign, 166, 44, 96, '#FFFFFF', 'fill')}</g></g>`,
});

/** The light behind a couple's home; its ring is open at the bottom, where the text is. */
const aura = (more = ''): OwnPicture => ({
  size: [370, 304],
  draw: () =>
    `<defs><radialGradient id="aura"><stop offset="0" stop-color="#fff"/><stop offset="0.55" stop-color="#FFC7DF" stop-opacity="0.7"/><stop offset="1" stop-color="#FFC7DF" stop-opacity="0"/></radialGradient></defs><ellipse cx="185" cy="150" rx="184" ry="150" fill="url(#aura)"/><path d="M62 232A160 128 0 1 1 308 232" fill="none" stroke="#fff" stroke-width="3" stroke-dasharray="2 14" stroke-linecap="round"/>${glyph('heart', 34, 84, 30, '#FF8FBD', 'fill')}${glyph('heart', 338, 110, 24, '#FFB3D2', 'fill')}${glyph('heart', 318, 232, 34, '#FF9CC8', 'fill')}${more}`,
});

const button = (from: string, to: string): OwnPicture => ({ size: [475, 85], draw: (size) => pill(size, from, to) });

const tasks = (look: Look): OwnPicture => ({
  size: [750, 1200],
  draw: () =>
    `<defs>${downwards('sheet', [0, look.pale], [0.16, '#FFFFFF'])}</defs><path d="M0 1200V44A44 44 0 0 1 44 0H706A44 44 0 0 1 750 44V1200Z" fill="url(#sheet)"/>`,
});

/** The pictures of relations: closeness, invitations, homes and badges. */
export const INTIMACY: Readonly<Record<string, OwnPicture>> = {
  intimacy_cp_bg: sky(COUPLE),
  intimacy_universal_bg: sky(FRIENDS),
  intimacy_cp_letter_bg: sky(COUPLE),
  intimacy_universal_letter_bg: sky(FRIENDS),
  intimacy_letter_bg: sky(OVER),
  intimacy_invitation_bg: sky(FRIENDS),
  intimacy_invite_bg: sky({ ...FRIENDS, deep: '#C9C4FF', main: '#E9DEFF' }, '#FFFFFF', 1000),
  intimacy_cp_book_bg: book(COUPLE),
  intimacy_universal_book_bg: book(FRIENDS),
  intimacy_cp_book: cover(COUPLE),
  intimacy_universal_book: cover(FRIENDS),
  intimacy_cp_icon_un: seal('heart-with-arrow'),
  intimacy_universal_icon_un: seal('waving-hand'),
  intimacy_cp_btn: button('#FF67C2', '#FF467E'),
  intimacy_universal_btn: button('#85B6FF', '#AD90FF'),
  intimacy_cp_task_bg: tasks(COUPLE),
  intimacy_universal_task_bg: tasks(FRIENDS),
  intimacy_cp_envelope: envelope(COUPLE),
  intimacy_universal_envelope: envelope(FRIENDS),
  intimacy_envelope: envelope(OVER),
  intimacy_cp_letter: letter(COUPLE),
  intimacy_universal_letter: letter(FRIENDS),
  intimacy_letter: letter(OVER),
  intimacy_cp_lv1: land(['house', 240, 250, 210], ['tulip', 120, 326, 70], ['cherry-blossom', 362, 330, 56]),
  intimacy_cp_lv2: land(['house-with-garden', 240, 236, 256], ['rose', 92, 322, 70], ['cloud', 384, 130, 84]),
  intimacy_cp_lv3: land(['ferris-wheel', 340, 214, 190], ['wedding', 196, 236, 230], ['deciduous-tree', 84, 300, 96]),
  intimacy_cp_lv4: land(
    ['cloud', 116, 130, 92],
    ['cloud', 380, 150, 76],
    ['castle', 240, 230, 270],
    ['deciduous-tree', 84, 304, 92],
    ['rose', 398, 322, 70],
  ),
  intimacy_universal_lv1: sea(['canoe', 240, 332, 220], ['cloud', 350, 150, 100]),
  intimacy_universal_lv2: sea(['sailboat', 240, 308, 264], ['cloud', 108, 170, 84]),
  intimacy_universal_lv3: sea(['speedboat', 236, 322, 240], ['dolphin', 392, 340, 84], ['cloud', 130, 150, 90]),
  intimacy_universal_lv4: sea(['cloud', 116, 140, 92], ['motor-boat', 240, 312, 260]),
  intimacy_default_k: riddle,
  hp_closefriend_bg_1: panel(
    180,
    (width, height) => `M0 ${height}V44A44 44 0 0 1 44 0H${width - 44}A44 44 0 0 1 ${width} 44V${height}Z`,
    '#EBE4FF',
    // In the middle, above the couple's home: on others' profiles a round button floats over the right end.
    `${object('heart-with-ribbon', 360, 92, 128)}${glyph('heart', 456, 54, 30, '#FFB3D2', 'fill')}${glyph('star-four', 484, 112, 26, '#B9B5FF', 'fill')}`,
  ),
  hp_closefriend_bg_2: panel(200, (width, height) => `M0 0H${width}V${height}H0Z`),
  hp_closefriend_bg_3: panel(
    130,
    (width, height) =>
      `M0 0H${width}V${height - 44}A44 44 0 0 1 ${width - 44} ${height}H44A44 44 0 0 1 0 ${height - 44}Z`,
  ),
  hp_cp_empty: aura(),
  hp_cp_establish: aura(object('love-letter', 185, 146, 190)),
  // The section cuts off the sides if it is high, and the upper and lower quarter if it is low.
  hp_cp_establish_bg: {
    size: [660, 560],
    draw: () =>
      `<defs>${downwards('rose', [0, '#FFD3E6'], [1, '#FFF2F8'])}</defs><rect width="660" height="560" rx="36" fill="url(#rose)"/>${glyph('heart', 112, 76, 48, '#FFFFFF', 'fill')}${glyph('heart', 556, 108, 36, '#FFFFFF', 'fill')}${glyph('heart', 520, 56, 24, '#FFFFFF', 'fill')}`,
  },
  hp_card_1: tile('#F2915A', '#C9472B', 'flower-tulip'),
  hp_card_2: tile('#6DA2F2', '#3C62D6', 'handshake'),
  hp_card_3: tile('#A08FF0', '#6354D2', 'hand-heart'),
};

const HEART = 'M100 178C34 130 12 98 16 66C20 34 62 16 100 54C138 16 180 34 184 66C188 98 166 130 100 178Z';
const BALLS: Readonly<Record<string, { outline: string; pale: string; full: string }>> = {
  intimacy: { outline: 'M100 16A84 84 0 0 1 100 184A84 84 0 0 1 100 16Z', pale: '#EFE7FE', full: '#9C79E2' },
  love: { outline: HEART, pale: '#FFE8F2', full: '#F76BA9' },
  hexagon: {
    outline:
      'M86 20Q100 12 114 20L164 49Q178 57 178 73V127Q178 143 164 151L114 180Q100 188 86 180L36 151Q22 143 22 127V73Q22 57 36 49Z',
    pale: '#D3D4FF',
    full: '#9C9BFA',
  },
};
/** From this percentage on, the number on the ball is white. */
const WHITE_ABOVE = 65;

/** Tells what the number on the other shapes is; inside the picture even when the ball beats. */
const SMALL_HEART = `<path d="${HEART}" transform="translate(124 124) scale(0.34)" fill="#FF5C93" stroke="#fff" stroke-width="24" paint-order="stroke"/>`;

/** A ball that is filled to a percentage; the id contains its shape and the percentage. */
export function closenessBall(id: string): string {
  const [shape = '', share = ''] = id.split('_');
  const { outline, pale, full } = BALLS[shape] ?? BALLS.intimacy!;
  const top = 184 - 1.68 * Number(share);
  const tone = Number(share) > WHITE_ABOVE ? full : pale;
  return `<defs><clipPath id="edge"><path d="${outline}"/></clipPath></defs><path d="${outline}" fill="#fff"/><g clip-path="url(#edge)"><path d="M0 ${top + 4}Q50 ${top - 12} 100 ${top + 4}T200 ${top + 4}V200H0Z" fill="${tone}"/><ellipse cx="66" cy="58" rx="20" ry="11" fill="#fff" opacity="0.6" transform="rotate(-32 66 58)"/></g><path d="${outline}" fill="none" stroke="${full}" stroke-width="7"/>${outline === HEART ? '' : SMALL_HEART}`;
}
