/*
 * Maps picture names to a size and a function that returns SVG markup. Small factories such as
 * mark, thing, round and capsule turn a shape name or a few colours into an entry, while pictures
 * with more detail are written out as constants. Loading the module builds the entries of OWN, but
 * their markup comes later, when a caller runs draw. MOVING differs: its frames are finished
 * strings as soon as the module has loaded. Gradient and clip ids are distinct within one drawing
 * but not between drawings, so sky has other colours in dawn than in stranger.
 */
import { COLOUR, glyph, gradient, ground, object, pill, tiled, weightOf } from '../look';
import type { Size } from '../render';
import { DIAMONDS } from './diamonds';
import { HOME } from './home';
import { INTIMACY } from './intimacy';
import { RANKINGS } from './rankings';
import { TOPICS } from './topics';
import { WALL } from './wall';
import { WELCOME } from './welcome';

/** A picture with its own drawing function instead of a common recipe. */
export interface OwnPicture {
  /**
   * The coordinate space that draw works in. Several drawings ignore their argument and use
   * coordinates made for these numbers, so a new size there needs new coordinates too.
   */
  size: readonly [width: number, height: number];
  draw: (size: Size) => string;
}

/**
 * The declared pair, rather than number[], lets the callers spread the result into the x and y
 * parameters of glyph and object.
 */
const middle = ({ width, height }: Size): [number, number] => [width / 2, height / 2];

/**
 * A single sign in one colour on a transparent square. Without a weight, weightOf picks one from
 * the shape when the entry is created, not when it is drawn.
 */
const mark = (shape: string, colour: string, weight = weightOf(shape)): OwnPicture => ({
  size: [48, 48],
  // Side 45 in a box of 48 leaves 1.5 units around the sign.
  draw: (size) => glyph(shape, ...middle(size), 45, colour, weight),
});

/**
 * A single object without a background. Leaving out the height gives a square, so thing('crown',
 * 120) is 120 by 120.
 */
const thing = (name: string, width: number, height = width): OwnPicture => ({
  size: [width, height],
  // The shorter side sets the scale, so the object fits a box that is not square. For 330 by 260
  // it gets a side of 260 * 0.94 = 244.4 and is centred, with the spare width left empty on both
  // sides.
  draw: (size) => object(name, ...middle(size), Math.min(width, height) * 0.94),
});

/** The sign before a row of settings, as dark as its words. */
const sign = (shape: string): OwnPicture => mark(shape, '#4B4B66', 'duotone');

/** An object on a pale round background, large enough for the top of a page. */
const medallion = (name: string, side: number): OwnPicture => ({
  size: [side, side],
  // The disc touches the four edges of the square. With side 200 its radius is 100 and the object
  // on it has side 120, which leaves a broad pale border.
  draw: (size) =>
    `<defs>${gradient('pale', '#E6E4FF', '#FBE9FF', 90)}</defs><circle cx="${side / 2}" cy="${side / 2}" r="${side / 2}" fill="url(#pale)"/>${object(name, ...middle(size), side * 0.6)}`,
});

/** A white sign on a round background; the default one is semi-transparent, for dark pages. */
const round = (shape: string, side: number, tones?: readonly [string, string]): OwnPicture => ({
  size: [side, side],
  // The disc is built first and the sign is appended after it, because later SVG elements cover
  // earlier ones.
  draw: (size) => {
    const r = side / 2;
    // Inside draw this string hides the module's picture of the same name. The gradient is defined
    // just when tones are given; the plain variant has no id to refer to.
    const disc = tones
      ? `<defs>${gradient('disc', ...tones, 60)}</defs><circle cx="${r}" cy="${r}" r="${r}" fill="url(#disc)"/>`
      : `<circle cx="${r}" cy="${r}" r="${r}" fill="#fff" opacity="0.16"/>`;
    // The sign takes 56% of the side: about 49 units on a disc of 88, about 30 on one of 54. Its
    // weight follows the shape, as in mark.
    return `${disc}${glyph(shape, ...middle(size), side * 0.56, '#FFFFFF', weightOf(shape))}`;
  },
});

/**
 * A rounded bar that runs from one colour to another. Without a second colour both ends are the
 * same, as for leaderboard_none, which gives a flat bar.
 */
const capsule = (width: number, height: number, from: string, to = from): OwnPicture => ({
  size: [width, height],
  draw: (size) => pill(size, from, to),
});

/** The badge of a verified account; its white rim separates it from the face below. */
const seal = (colour: string): OwnPicture => ({
  size: [48, 48],
  // Three layers around one centre, from back to front: a white seal of 50, the coloured seal of
  // 42 and the check. The difference of 8 shows as a rim of about 4 units on each side. The white
  // seal is slightly larger than the box of 48, so its outermost tips may be cut.
  draw: () =>
    `${glyph('seal', 24, 24, 50, '#FFFFFF', 'fill')}${glyph('seal', 24, 24, 42, colour, 'fill')}${glyph('check', 24, 24, 20, '#FFFFFF', 'bold')}`,
});

/** Legible on pictures of any colour. */
const gifTag: OwnPicture = {
  size: [80, 52],
  // The half-transparent black plate darkens whatever lies below it, while the letters stay fully
  // opaque. The plate repeats the numbers of size, so the two must change together.
  draw: (size) =>
    `<rect width="80" height="52" rx="12" fill="#000" opacity="0.5"/>${glyph('gif', ...middle(size), 64, '#FFFFFF', 'bold')}`,
};

/** The positions of the dots on each side of a die, in a grid of nine. */
const POINTS = ['4', '08', '048', '0268', '02468', '023568'];
/** One side of a die. */
const die = (points: number): OwnPicture => ({
  size: [120, 120],
  // Takes a number from 1 to 6, which is one more than the index in POINTS. The dice entries in
  // OWN are made from the same list, so party_dice_1 to party_dice_6 follow its order.
  draw: () => {
    // Spreading the string gives one character for each dot. A number outside the list falls back
    // to the empty string and gives a blank side instead of an error.
    const pips = [...(POINTS[points - 1] ?? '')].map((place) => {
      // Cells are numbered from 0 to 8, row by row. The remainder gives the column and the
      // quotient the row, and steps of 28 from 32 give 32, 60 or 88. Cell 5 has column 2 and row
      // 1, so its dot lies at (88, 60).
      const [x, y] = [Number(place) % 3, Math.floor(Number(place) / 3)].map((at) => 32 + at * 28);
      // A one has a single larger dot, and the dots of one and four are red, while the other sides
      // have dark dots.
      return `<circle cx="${x}" cy="${y}" r="${points === 1 ? 15 : 10}" fill="${points === 1 || points === 4 ? '#E4456B' : '#3A3558'}"/>`;
    });
    // The square runs from 8 to 112, so its centre is 60, the same as that of the middle cell.
    // Moving it means moving the grid of dots too.
    return `<defs>${gradient('side', '#FFFFFF', '#DADDF0', 60)}</defs><rect x="8" y="8" width="104" height="104" rx="26" fill="url(#side)"/>${pips.join('')}`;
  },
});

/** The background at the top of a page, which fades to white. */
const dawn = (width: number, height: number): OwnPicture => ({
  size: [width, height],
  // Both gradients end in white, so the two soft circles merge with the fading page. Positions and
  // radii are shares of the size: at 750 by 600 the larger circle has its centre at (645, 72) and
  // radius 204, so it runs over the top and right edges, and the smaller one runs over the left.
  draw: () =>
    `<defs>${gradient('sky', '#D9D3FF', '#FFFFFF', 90)}${gradient('glow', '#FFD9F2', '#FFFFFF', 90)}</defs><rect width="${width}" height="${height}" fill="url(#sky)"/><circle cx="${width * 0.86}" cy="${height * 0.12}" r="${height * 0.34}" fill="url(#glow)" opacity="0.75"/><circle cx="${width * 0.08}" cy="${height * 0.36}" r="${height * 0.2}" fill="url(#glow)" opacity="0.5"/>`,
});

/** The night of the anonymous messages, dark enough for white words down to the hills. */
const starryNight: OwnPicture = {
  size: [750, 1334],
  draw: ({ width, height }) => {
    // Keeps the fraction of a strongly enlarged sine, which looks random and lies from 0 up to but
    // not including 1. The same index gives the same number again, so the stars keep their places
    // when the picture is redrawn, which Math.random would not ensure.
    const noise = (index: number) => Math.abs(Math.sin(index * 12.9898) * 43758.5453) % 1;
    // The three values of a star come from separate index ranges: 1 to 110 for x, 200 to 309 for y
    // and 400 to 509 for brightness. With more than 199 stars the ranges would start to overlap
    // and values would repeat.
    const stars = Array.from({ length: 110 }, (_, index) => {
      // The factor 0.8 keeps the stars in the upper part, above y = 1068. The hills start at 1150,
      // so no star touches them.
      const [x, y, bright] = [noise(index + 1) * width, noise(index + 200) * height * 0.8, noise(index + 400)];
      // The fourth power keeps most stars small and lets a few stand out. Brightness 0.5 gives
      // radius 1.16 and opacity 0.525, while 0.9 gives about 2.7 and 0.745.
      return `<circle cx="${x}" cy="${y}" r="${1 + bright ** 4 * 2.6}" fill="#fff" opacity="${0.25 + bright * 0.55}"/>`;
    });
    // The hills are the tops of two huge circles whose centres lie below the picture: 1990 - 840 =
    // 1150 and 2120 - 900 = 1220. They use fixed numbers, unlike the sky and stars, so they fit
    // just this height. In the gradient, x2="0" and y2="1" turn the default horizontal direction
    // into a vertical one.
    return `<defs><linearGradient id="night" x2="0" y2="1"><stop stop-color="#0D0B33"/><stop offset="0.4" stop-color="#2A2172"/><stop offset="0.9" stop-color="#6A46AC"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#night)"/>${stars.join('')}<circle cx="110" cy="1990" r="840" fill="#5D3F9C"/><circle cx="690" cy="2120" r="900" fill="#3B2A72"/>`;
  },
};

/** A game's sign, for the left end of a label in the game's colours. */
const game = (shape: string, from: string, to: string): OwnPicture => ({
  size: [56, 56],
  // The white circle of radius 27 lies below the coloured one of 24, which leaves a rim of 3
  // units, and 1 unit stays free to the edge of the box.
  draw: () =>
    `<defs>${gradient('coin', from, to, 60)}</defs><circle cx="28" cy="28" r="27" fill="#fff"/><circle cx="28" cy="28" r="24" fill="url(#coin)"/>${glyph(shape, 28, 28, 32, '#FFFFFF', 'fill')}`,
});
/**
 * Kept apart from OWN because several names there share one picture: ic_chgy and ic_chgy_vip, for
 * example, are the same object. A change here reaches each name that uses it.
 */
const GAMES = {
  chgy: game('moon-stars', '#EA5716', '#FECD22'),
  dpn: game('cloud', '#F24A45', '#FE9999'),
  bmro: game('lamp-pendant', '#697BEC', '#FB8BFC'),
  planet: game('planet', '#6BC1FF', '#A29FF0'),
  selfie: game('camera', '#FF88B6', '#E9BCFD'),
};

/** A decorative line beside a heading, which ends in a small diamond. */
const flourish = (mirrored: boolean): OwnPicture => ({
  size: [40, 20],
  // The tail starts as a point at x = 1 and widens to 3.2 units before the diamond. The matrix
  // maps x to 40 - x, so the diamond's tip moves from 38.5 to 1.5. Its 40 is the width of the
  // picture and must change with it.
  draw: () =>
    `<defs>${gradient('tail', '#E9BCFD', COLOUR.main, 0)}</defs><g${mirrored ? ' transform="matrix(-1 0 0 1 40 0)"' : ''}><path d="M1 10L26 8.4V11.6Z" fill="url(#tail)"/><path d="M33 4.5L38.5 10L33 15.5L27.5 10Z" fill="${COLOUR.main}" stroke="${COLOUR.main}" stroke-width="1.5" stroke-linejoin="round"/></g>`,
});

/** A curved arrow to the corner that the text below explains. */
const pointer: OwnPicture = {
  size: [150, 240],
  // The dots are dashes of length 1 whose round caps add 3.5 at both ends, so each looks about 8
  // long with a gap of 10. The head is a separate path because it needs a solid line; its tip at
  // (122, 36) continues the curve that ends at (112, 46).
  draw: () =>
    '<path d="M24 222C20 148 52 92 112 46" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-dasharray="1 17"/><path d="M82 40L122 36L116 76" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"/>',
};

/** A ribbon with transparent ends, for white text. */
const ribbon: OwnPicture = {
  size: [696, 120],
  // The band leaves 8 units free above and below, and the thin gold lines lie on its inner edges,
  // at 8 and at 110. The colour is strongest between 20% and 80% of the width, about 139 to 557,
  // which is where text stays legible. The two stars at 132 and 566 stand just outside that range
  // and have fixed positions.
  draw: ({ width, height }) =>
    `<defs><linearGradient id="ribbon"><stop offset="0" stop-color="#7F76E2" stop-opacity="0"/><stop offset="0.2" stop-color="#8E8BF2" stop-opacity="0.92"/><stop offset="0.8" stop-color="#C98FF0" stop-opacity="0.92"/><stop offset="1" stop-color="#E9BCFD" stop-opacity="0"/></linearGradient><linearGradient id="edge"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.5" stop-color="#FFE9B0"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs><rect y="8" width="${width}" height="${height - 16}" fill="url(#ribbon)"/><rect y="8" width="${width}" height="2" fill="url(#edge)"/><rect y="${height - 10}" width="${width}" height="2" fill="url(#edge)"/>${glyph('star-four', 132, 30, 18, '#FFE9B0', 'fill')}${glyph('star-four', 566, 88, 22, '#FFE9B0', 'fill')}`,
};

/**
 * Stands for a line of text. Here x and y are the top left corner, not the centre as for glyph,
 * and the corner radius of half the height makes the ends round.
 */
const line = (x: number, y: number, width: number, colour = '#DAD6F5') =>
  `<rect x="${x}" y="${y}" width="${width}" height="9" rx="4.5" fill="${colour}"/>`;

/** A placeholder for the operator's real certificate. */
const certificate: OwnPicture = {
  size: [690, 440],
  // Shows bars instead of words, so nothing on it can be read as a real name or number.
  draw: ({ width, height }) => {
    // A short bar for a label and a longer one for its value, 30 units apart. The last value is
    // short on purpose of space: it ends at 204 + 250 = 454, and the seal beside it begins near
    // 516. The fallback of 300 would serve a row added without its own width.
    const rows = [214, 244, 274, 304].map(
      (y, index) => line(96, y, 86) + line(204, y, [390, 340, 372, 250][index] ?? 300),
    );
    // Layers go from the sheet through the two frames to the text, with the seal last so that it
    // lies on top. The two heading bars are centred by their numbers: 235 + 220 / 2 and 280 + 130
    // / 2 both give 345, half the width. Another width would need new values for them.
    return `<defs>${gradient('frame', COLOUR.sky, COLOUR.rose, 30)}</defs><rect width="${width}" height="${height}" rx="18" fill="#fff"/><rect x="22" y="22" width="${width - 44}" height="${height - 44}" rx="12" fill="#FBFAFF" stroke="url(#frame)" stroke-width="6"/><rect x="36" y="36" width="${width - 72}" height="${height - 72}" rx="6" fill="none" stroke="#DAD6F5" stroke-width="1.5"/>${glyph('buildings', width / 2, 92, 62, COLOUR.line)}${line(235, 142, 220, COLOUR.main)}${line(280, 166, 130)}${rows.join('')}${glyph('seal', 560, 338, 88, '#F58AA6', 'fill')}${glyph('star', 560, 338, 36, '#FFFFFF', 'fill')}`;
  },
};

/** The waveform between the play button and the duration of a recording. */
const voiceWave: OwnPicture = {
  size: [60, 28],
  // Subtracting half the height from 14 centres the bars on the middle of the picture. The tallest
  // one, 24, runs from 2 to 26. Steps of 7 put the last bar at 3 + 7 * 7 = 52, so it ends at 55.4,
  // inside the width of 60.
  draw: () =>
    [8, 16, 24, 14, 20, 10, 18, 8]
      .map(
        (tall, index) =>
          `<rect x="${3 + index * 7}" y="${14 - tall / 2}" width="3.4" height="${tall}" rx="1.7" fill="#fff"/>`,
      )
      .join(''),
};

/** The background behind two matched users; their faces and texts stand in the middle. */
const banner = (from: string, to: string, shapes: readonly [string, string, string]): OwnPicture => ({
  size: [726, 316],
  // The ground fills the picture, and three large, faint signs lie on it. The order of shapes
  // matters: it matches the order of places.
  draw: (size) => {
    // Centre x, centre y and side of each sign. Two stand on the left and one on the right, which
    // keeps the middle free for the faces and texts.
    const places = [
      [92, 84, 96],
      [640, 232, 130],
      [150, 262, 54],
    ] as const;
    // The fallback satisfies the type of an index lookup; with three places and three shapes it is
    // not reached.
    const marks = places.map(([x, y, side], index) => glyph(shapes[index] ?? 'heart', x, y, side, '#FFFFFF', 'fill'));
    // The opacity sits on the group, so the white signs are faded together and glyph can draw them
    // in full white.
    return `${ground(size, from, to, 3)}<g opacity="0.2">${marks.join('')}</g>`;
  },
});

/** An anonymous face. */
const stranger = (name: string, from: string, to: string): OwnPicture => ({
  size: [200, 200],
  // The clip circle makes the square sky round and also trims the figure. With its centre at 116
  // and side 168 the figure reaches 116 + 84 = 200, the bottom edge, so it seems to rise from the
  // rim instead of floating.
  draw: () =>
    `<defs>${gradient('sky', from, to, 90)}<clipPath id="round"><circle cx="100" cy="100" r="100"/></clipPath></defs><g clip-path="url(#round)"><rect width="200" height="200" fill="url(#sky)"/>${glyph('star-four', 42, 50, 24, '#FFF3C9', 'fill')}${glyph('star-four', 164, 40, 16, '#FFF3C9', 'fill')}${object(name, 100, 116, 168)}</g>`,
});

/**
 * A dark disc with two thin rings and a coloured centre, all around (62, 62).
 */
const disc: OwnPicture = {
  size: [124, 124],
  // The rings at 56 and 51 lie between the centre of radius 47 and the edge at 62. A larger centre
  // would cover them, because it is drawn last.
  draw: () =>
    '<circle cx="62" cy="62" r="62" fill="#2B2A45"/><g fill="none" stroke="#fff" opacity="0.14"><circle cx="62" cy="62" r="56"/><circle cx="62" cy="62" r="51"/></g><circle cx="62" cy="62" r="47" fill="#8E8BF2"/>',
};

/**
 * A background without signs. The corner radius is 24 unless given; the page-sized entries pass 0,
 * so that their colour reaches into the corners.
 */
const plain = (width: number, height: number, from: string, to: string, radius = 24): OwnPicture => ({
  size: [width, height],
  draw: (size) => ground(size, from, to, 5, radius),
});

/** The speech bubble of a user on a seat; its tip points down at them. */
const bubble: OwnPicture = {
  size: [118, 76],
  // The body runs from 2 to 116 across and from 2 to 62 down, with corners of radius 18. The
  // bottom edge is interrupted from 68 to 50 for the tip at (59, 74), which is half the width, so
  // the bubble can be centred over a seat.
  draw: () =>
    '<path d="M20 2H98A18 18 0 0 1 116 20V44A18 18 0 0 1 98 62H68L59 74L50 62H20A18 18 0 0 1 2 44V20A18 18 0 0 1 20 2Z" fill="#fff" fill-opacity="0.94"/>',
};

/** A jar with a star that can be caught. */
const bottle: OwnPicture = {
  size: [160, 160],
  // The star comes second, so it is painted over the jar and not hidden by it. It spans about 52
  // to 144 in height, within the jar's 8 to 156, and so seems to lie inside.
  draw: () => `${object('jar', 80, 82, 148)}${object('glowing-star', 80, 98, 92)}`,
};

const BOY = '#7087FF';
const GIRL = '#FF88B6';
/**
 * The const assertion keeps each value a pair, not a list of unknown length. Without it, spreading
 * one into the from and to of capsule would not pass the type check.
 */
const PASTEL = { orange: ['#FFE3C2', '#FFF3E2'], red: ['#FFD9D9', '#FFEFEA'], blue: ['#D5ECFF', '#ECF6FF'] } as const;

/**
 * Later keys replace earlier ones, so a name written here wins over the same name in a spread
 * table, and WALL wins over the tables before it. The helpers and constants above must exist
 * before this point, because the entries are built at once. The type accepts any string as a key,
 * so a misspelt name is not reported by the compiler.
 */
export const OWN: Readonly<Record<string, OwnPicture>> = {
  ...DIAMONDS,
  ...HOME,
  ...INTIMACY,
  ...RANKINGS,
  ...TOPICS,
  ...WELCOME,
  ...WALL,
  message_star_messagebg: starryNight,
  // Sex and identity
  qgzx_lwzx_male_wk: mark('gender-male', BOY, 'bold'),
  qgzx_lwzx_female_wk: mark('gender-female', GIRL, 'bold'),
  v_purple: seal('#8E8BF2'),
  v_purple1: seal('#8E8BF2'),
  v_yellow: seal('#FFB52E'),
  v_yellow1: seal('#FFB52E'),
  ic_chgy: GAMES.chgy,
  ic_chgy_vip: GAMES.chgy,
  ic_dpn: GAMES.dpn,
  ic_dpn_vip: GAMES.dpn,
  ic_rolevip_16: GAMES.bmro,
  ic_bmro_vip: GAMES.bmro,
  ic_planet: GAMES.planet,
  ic_selfie: GAMES.selfie,
  hp_card_star: mark('star-four', '#FFC53D'),
  unbind_role: thing('broken-heart', 240),

  // Rankings
  leaderboard_none: capsule(22, 10, '#D8D6E8'),
  leaderboard_treasure_stickers: mark('sticker', COLOUR.idle),
  leaderboard_treasure_stickers_active: mark('sticker', COLOUR.main),
  guard_one: mark('crown-simple', '#FFD861'),
  guard_two: mark('crown-simple', '#B9C2DE'),
  guard_thr: mark('crown-simple', '#E0A079'),
  guard_four: mark('medal', COLOUR.main),
  guard_gift: thing('wrapped-gift', 44),
  guard_voice: capsule(74, 44, '#8E8BF2', '#C98FF0'),

  // Dialogs and hints
  /** As large as the ring of an empty box. */
  party_checked: round('check', 96, ['#8E8BF2', '#7F76E2']),
  task_receive_modal_center_arrow_right: flourish(false),
  task_receive_modal_center_arrow_left: flourish(true),
  circle_tip: pointer,
  gif_tag: gifTag,
  gift_hint: ribbon,
  hp_business: certificate,
  common_clearingsucceeded: mark('check-circle', '#28C648'),
  common_clearingfailed: mark('x-circle', '#F54646'),
  home_matchingstatic: banner('#6A59E0', '#A467EE', ['heart', 'sparkle', 'heart']),
  home_successstatic: banner('#D93A78', '#EE7A55', ['heart', 'heart', 'sparkle']),
  home_failstatic: banner('#606B8C', '#8891B0', ['cloud', 'cloud', 'star-four']),
  home_star_successstatic: thing('ringed-planet', 316),
  intimacy_icon: mark('heart', '#FF8AAE'),
  intimacy_icon_reject: thing('broken-heart', 160),
  intimacy_icon_fail: thing('hourglass-done', 160),
  intimacy_cp_icon_accept: thing('sparkling-heart', 160),
  intimacy_universal_icon_accept: thing('handshake', 160),
  intimacy_sincere_letter: thing('love-letter', 320),
  intimacy_cp_invite: thing('two-hearts', 160),
  intimacy_invite_bestie: thing('hibiscus', 160),
  intimacy_invite_brother: thing('clinking-beer-mugs', 160),
  intimacy_invite_confidant: thing('hot-beverage', 160),
  dating_first_offer: capsule(120, 40, '#FF6D6D', '#FFAE57'),
  dating_exposure_entrance: thing('megaphone', 160),
  dating_exposure_entrance_new: thing('megaphone', 160),
  dating_yes: capsule(240, 80, '#A0ADFC', '#E9BCFD'),
  dating_yes_top: capsule(240, 80, '#FFC18A', '#FF8FB5'),

  // Circles
  cheer_first_frame: thing('party-popper', 330, 260),
  cheer_last_frame: thing('confetti-ball', 330, 260),
  topic_logo: round('hash', 120, ['#7F86F2', '#C583F0']),
  square_release: round('plus', 130, ['#5F68E6', '#AC42E0']),
  icon_task: { size: [100, 100], draw: () => tiled('clipboard', 100, ['#FFB3D2', '#C7A6FF']) },

  // Dialogs
  task_receive_modal_top_gift: thing('wrapped-gift', 411, 260),

  // Home
  home_new_fxq: thing('game-die', 160),
  home_new_nhwc: thing('artist-palette', 160),
  home_new_wzq: thing('black-circle', 160),
  home_new_dynamic: mark('camera', '#6256D0', 'fill'),
  message_star_xing: {
    size: [186, 131],
    // The star is moved to the right, from about 64 to 180, which leaves the left part free for
    // the two sparkles.
    draw: () =>
      `${object('star', 122, 64, 116)}${glyph('sparkle', 34, 44, 34, '#B7A8FB', 'fill')}${glyph('sparkle', 52, 100, 22, '#FFB3D2', 'fill')}`,
  },
  home_new_hi: mark('hand-waving', '#6256D0', 'fill'),
  home_new_voice: thing('headphone', 380),
  // Dark enough for white letters, in the proportions of a phone.
  home_new_voice_bg: plain(750, 1624, '#4B3DA6', '#8A3F97', 0),
  // Shown among the icons of the main tabs, and drawn with the same line width.
  home_new_release_overseas: {
    size: [160, 160],
    // Uses the full side of 160, without the margin that mark leaves, and sets the weight itself
    // instead of asking weightOf, because both affect how thick the lines look.
    draw: (size) => glyph('plus-circle', ...middle(size), 160, COLOUR.line, 'regular'),
  },
  home_new_game: mark('game-controller', COLOUR.main),
  home_star_starlightbottle: bottle,
  home_star_starlightbottle_new: bottle,
  home_star: thing('glowing-star', 160),
  home_star_meteor: mark('shooting-star', '#FFB52E', 'fill'),
  home_star_anonymous_boy: stranger('man-astronaut', '#6D7BE8', '#A9C4FF'),
  home_star_anonymous_girl: stranger('woman-astronaut', '#A06BE0', '#FFB3DC'),
  home_star_reply: capsule(144, 60, '#A0ADFC', '#E9BCFD'),
  home_preference: mark('globe', COLOUR.line, 'duotone'),

  gift_open: thing('party-popper', 174, 164),
  cztc_zs: thing('gem-stone', 48),
  withdraw_cowry: thing('spiral-shell', 32),
  icon_reward_candy: thing('candy', 48),
  teenager_head_new: medallion('kite', 200),

  // The user's own page
  mine_recharge: thing('gem-stone', 120),
  mine_backpack: thing('backpack', 120),
  mine_gift: thing('wrapped-gift', 120),
  mine_leaderboard: thing('trophy', 120),
  mine_task: thing('clipboard', 120),
  mine_grade: thing('crown', 120),
  mine_income: thing('money-bag', 120),
  icon_safe: thing('shield', 120),
  icon_collect: thing('star', 120),
  icon_setting: thing('gear', 120),
  icon_customer: thing('headphone', 120),

  // Settings
  set_safety: sign('shield-check'),
  set_notices: sign('bell'),
  set_general: sign('gear-six'),
  set_privacy: sign('lock-simple'),
  set_browsing: sign('eye'),
  set_language: sign('globe'),
  set_teen: sign('student'),
  set_cache: sign('broom'),
  set_version: sign('rocket-launch'),
  set_about: sign('info'),
  set_guard: {
    size: [480, 260],
    // The key and the lock come before the shield, so it overlaps their inner edges, and the check
    // lies on top of it. The second and third numbers of rotate are the object's own centre;
    // without them it would turn around the corner of the picture and move away. The light fades
    // to nothing at radius 128, so it has no visible edge.
    draw: () =>
      `<defs><radialGradient id="light"><stop stop-color="#fff" stop-opacity=".95"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><circle cx="240" cy="132" r="128" fill="url(#light)"/><g transform="rotate(-14 126 150)">${object('key', 126, 150, 104)}</g><g transform="rotate(12 356 154)">${object('locked', 356, 154, 104)}</g>${object('shield', 240, 128, 196)}${glyph('check', 240, 124, 74, '#FFFFFF', 'bold')}${glyph('sparkle', 330, 54, 30, '#FFC24B', 'fill')}${glyph('sparkle', 140, 66, 22, '#A99BFF', 'fill')}`,
  },
  set_name: sign('identification-card'),
  set_password: sign('key'),
  set_phone: sign('device-mobile'),
  set_email: sign('envelope-simple'),
  set_identity: sign('shield-check'),
  set_payout: sign('credit-card'),

  // Profile
  hp_gz: mark('user-plus', '#FFFFFF'),
  hp_yh: mark('quotes', '#8783F4'),
  hp_yqgd: round('microphone', 150, ['#E265FF', '#6CC5FF']),
  hp_voice__bg: capsule(190, 64, '#7468DC', '#A75FD6'),
  hp_voice__broadcast: mark('play-circle', '#FFFFFF'),
  hp_voice__suspended: mark('pause-circle', '#FFFFFF'),
  hp_voice__waveform: voiceWave,
  hp_level_bg: capsule(168, 40, '#DB3F7C', '#C42E69'),
  hp_pdzbjk: capsule(750, 94, '#7F76E2', '#D9A4FA'),
  hp_pdzjt: mark('caret-double-right', '#FFE17A', 'bold'),
  hp_lwq_new: capsule(56, 28, '#FF6A88', '#FF9A8B'),
  hp_lwq_pfw: thing('sparkles', 160),
  emoji_delete: mark('backspace', '#8E8CA6'),

  // Posts
  ic_activity_text: capsule(120, 40, ...PASTEL.orange),
  ic_hot_text: capsule(120, 40, ...PASTEL.red),
  ic_recommend_text: capsule(120, 40, ...PASTEL.blue),
  hot_icon1: mark('fire', '#FF522A'),
  hot_icon2: mark('fire', '#FF882A'),
  hot_icon3: mark('fire', '#EBC61A'),
  hot_icon4: mark('fire', '#ACA49C'),
  hot_bg1: capsule(120, 40, ...PASTEL.red),
  hot_bg2: capsule(120, 40, ...PASTEL.orange),
  hot_bg3: capsule(120, 40, '#FFF3C4', '#FFFAE6'),
  hot_bg4: capsule(120, 40, '#ECEAE7', '#F6F5F3'),
  ic_hot_1: mark('fire', '#FF522A'),
  ic_hot_2: mark('fire', '#FF882A'),
  ic_hot_3: mark('fire', '#EBC61A'),
  ic_hot_4: mark('fire', '#D0B097'),
  hot_followed: mark('user-circle-check', COLOUR.idle),
  hot_no_follow: mark('user-circle-plus', COLOUR.main),
  publish_photograph: mark('camera', COLOUR.line, 'duotone'),
  publish_icon: mark('paper-plane-tilt', COLOUR.main),
  icon_photo: mark('image-square', COLOUR.line, 'duotone'),
  img_picker_green: mark('image-square', COLOUR.main),

  post_ask: mark('question', COLOUR.main, 'fill'),
  text_title_wx: mark('text-t', COLOUR.line, 'bold'),

  // Rooms, which have a dark background
  party_bgm: mark('music-notes', COLOUR.line, 'duotone'),
  party_chat_bubble: bubble,
  party_gift_ic: mark('gift', '#FFFFFF'),
  party_mike_on: mark('microphone', '#FFFFFF'),
  party_mike_off: mark('microphone-slash', '#FFFFFF'),
  party_game_entrance: mark('game-controller', '#FFFFFF'),
  party_type_entrance: mark('squares-four', '#FFFFFF'),
  party_lock: mark('lock', '#FFFFFF'),
  party_seat: mark('armchair', '#FFFFFF'),
  party_add_new: mark('plus', '#FFFFFF'),
  party_new_game_on: mark('game-controller', '#FFFFFF'),
  play: mark('play', '#FFFFFF'),
  party_play: mark('play', '#FFFFFF'),
  party_pause: mark('pause', '#FFFFFF'),
  party_end: mark('x-circle', '#FFFFFF'),
  party_more_focus: mark('dots-three-circle', '#FFFFFF'),
  recharge_load: mark('circle-notch', '#FFFFFF'),
  party_list: mark('list-bullets', '#FFFFFF', 'bold'),
  party_st_on: mark('microphone', '#FFFFFF'),
  party_st_off: mark('microphone-slash', '#FFFFFF'),
  party_state_on: mark('microphone', COLOUR.main),
  party_state_off: mark('microphone-slash', '#8E8CA6'),
  party_rock: thing('raised-fist', 120),
  party_paper: thing('raised-hand', 120),
  party_scissors: thing('victory-hand', 120),
  ...Object.fromEntries(POINTS.map((_places, index) => [`party_dice_${index + 1}`, die(index + 1)])),
  party_new_bg: dawn(750, 600),
  party_focus: capsule(120, 14, '#C6C9FF', '#EBD3FF'),
  party_focus_party: mark('microphone-stage', '#828297'),
  party_focus_party_ing: mark('microphone-stage', COLOUR.main, 'fill'),
  party_focus_broadcast: mark('clock', '#828297'),
  party_focus_broadcast_ing: mark('clock', COLOUR.main, 'fill'),
  party_start: {
    size: [98, 96],
    // Written out because the box is not square: a radius of 46 leaves 3 units at the sides and 2
    // above and below. The id round names a gradient here, but a clip path in stranger.
    draw: () =>
      `<defs>${gradient('round', '#9D6DFE', '#E36CFE', 45)}</defs><circle cx="49" cy="48" r="46" fill="url(#round)"/>${glyph('microphone', 49, 48, 50, '#FFFFFF', 'fill')}`,
  },
  party_cd: disc,
  party_cardiac_ic: mark('heartbeat', '#FF8AAE', 'bold'),
  party_1: thing('1st-place-medal', 80),
  party_2: thing('2nd-place-medal', 80),
  party_3: thing('3rd-place-medal', 80),
  party_contribution: mark('flame', '#FFB52E'),
  party_label: capsule(96, 36, '#8FB8FF', '#A29FF0'),
  party_label_2: capsule(96, 36, '#FFC53D', '#FF9F6B'),
  party_label_3: capsule(96, 36, '#C98FF0', '#F59BD0'),
  party_blacklist: mark('prohibit', COLOUR.line, 'duotone'),
  party_cardiac: mark('heartbeat', COLOUR.line, 'duotone'),
  party_close: mark('power', COLOUR.line, 'duotone'),
  party_start_background: mark('image-square', COLOUR.line, 'duotone'),
  party_ktv: round('microphone-stage', 84, ['#A0ADFC', '#C9A8FB']),
  party_chat: round('chats', 84, ['#FFB3D2', '#E0A8FB']),
  party_music: round('music-notes', 84, ['#9BE7C4', '#8FC7FF']),
  party_radio: round('radio', 84, ['#8FD8F5', '#A29FF0']),
  party_vlmr: round('heart', 84, ['#FF9FBF', '#FFC1A6']),
  party_dpn: round('cloud', 84, ['#9BC8FF', '#B7A8FB']),
  party_chgy: round('moon-stars', 84, ['#7F76E2', '#C98FF0']),
  party_ktv_bg: thing('microphone', 88, 104),
  party_chat_bg: thing('speech-balloon', 97, 98),
  party_music_bg: thing('musical-notes', 104, 106),
  party_radio_bg: thing('radio', 118, 92),
  party_vlmr_bg: thing('sparkling-heart', 100, 118),
  party_dpn_bg: thing('cloud', 100, 118),
  party_chgy_bg: thing('crescent-moon', 100, 118),

  // First recharge
  recharge_exchange_icon: mark('arrow-right', '#B77EFF', 'bold'),
  schl_back: round('caret-left', 54),
  schl_jtl: round('caret-left', 54),
  schl_jtr: round('caret-right', 54),
  schl_downjt: mark('caret-double-down', '#FFFFFF', 'bold'),
  schl_anzc: capsule(380, 113, '#FFD76A', '#FF9F43'),
  schl_anax: capsule(380, 113, '#F2B93F', '#E5842F'),
  schl_qwbban: capsule(380, 80, '#FFD76A', '#FF9F43'),
  schl_bj: plain(750, 1334, '#9C7BFF', '#623EFA', 0),
  schl_lwslk: plain(104, 104, '#FFFFFF', '#EFE9FF', 20),
  schl_ym: capsule(340, 60, '#8E6BF0', '#C698FF'),

  // Messages
  aite_tip: round('at', 88, ['#9DBBFF', '#C9A8FB']),
  aite_tip_all: mark('at', COLOUR.line, 'bold'),
  message_all: mark('list-bullets', COLOUR.line, 'bold'),
  message_exchange_answer: mark('chats-circle', COLOUR.line, 'duotone'),
  message_voice: mark('play', '#FFFFFF', 'fill'),
  gift_dismantled_bg: plain(464, 370, '#E6E4FF', '#FBE9FF'),
  gift_nodismantled_bg: plain(464, 370, '#9D96F7', '#E3A4F5'),
  message_activity: round('confetti', 88, ['#FFC48A', '#F59BD0']),
  message_system: round('bell', 88, ['#A0ADFC', '#C9A8FB']),
  message_star: round('star', 88, ['#FFD27A', '#FF9EB5']),
  message_reward: round('gift', 88, ['#FF9FBF', '#C98FF0']),
  message_reward1: round('gift', 88, ['#FF9FBF', '#C98FF0']),
  message_like1: round('heart', 88, ['#FFB3D2', '#FF8AAE']),
  message_comment1: round('chat-circle-dots', 88, ['#9DBBFF', '#A29FF0']),
  message_forward1: round('share-fat', 88, ['#8FD8F5', '#A29FF0']),
  message_fans: round('users', 88, ['#B7A8FB', '#F3C6F5']),
  share_dynamic: round('article', 88, ['#A0ADFC', '#C9A8FB']),
  share_forward: round('share-fat', 88, ['#8FD8F5', '#A29FF0']),
  share_link: round('link-simple', 88, ['#9BE7C4', '#8FC7FF']),
  share_out_station: round('arrow-square-out', 88, ['#B7A8FB', '#F3C6F5']),
  share_party: round('microphone-stage', 88, ['#FFC48A', '#F59BD0']),
  share_video: round('video-camera', 88, ['#FF9FBF', '#C98FF0']),
  share_voice: round('microphone', 88, ['#9DBBFF', '#A29FF0']),
};

/**
 * Odd frames are raised by lift, so four frames with lift 8 have their centres at 62, 54, 62, 54
 * and the loop closes without a jump. An odd number of frames would break this. A lift of 0 keeps
 * the hand still while its shape changes. With side 104 the frames stay between 2 and 114, inside
 * the box of 120.
 */
const hands = (shapes: readonly string[], lift: number) =>
  shapes.map((shape, index) => object(shape, 60, 62 - (index % 2) * lift, 104));

/** Animated pictures, frame by frame. */
export const MOVING: Readonly<Record<string, { size: OwnPicture['size']; frames: readonly string[] }>> = {
  party_mora_gif: { size: [120, 120], frames: hands(['raised-fist', 'raised-hand', 'victory-hand'], 0) },
  poke_icon: { size: [120, 120], frames: hands(Array(4).fill('backhand-index-pointing-left'), 8) },
  home_point: { size: [120, 120], frames: hands(Array(4).fill('backhand-index-pointing-up'), 8) },
};
