import { COLOUR, glyph, gradient, ground, object, pill, seedOf, type Weight, weightOf } from '../look';
import type { Size } from '../render';
import { MOVING, OWN } from './own';
import { drawSticker } from './stickers';
import { emptyPlace } from './welcome';
import { EMPTY, EMPTY_DEFAULT, GLYPHS, OBJECTS, pick } from './words';

interface Recipe {
  match: RegExp;
  size: readonly [width: number, height: number];
  draw: (name: string, size: Size) => string;
}

const [GOLD, SILVER, BRONZE] = [
  ['#FFE08A', '#FFB52E'],
  ['#E6EAF7', '#AEB8D6'],
  ['#F6CBA8', '#D98E5F'],
] as const;

const PLACES: readonly (readonly [RegExp, readonly [string, string]])[] = [
  [/(first|_one|_1|_ncdk|dymbj|behg|cfzx)(_|$)/, GOLD],
  [/(second|_two|_2|bshg)(_|$)/, SILVER],
  [/(third|_thr|_three|_3|byhg)(_|$)/, BRONZE],
];
const metal = (name: string) => PLACES.find(([pattern]) => pattern.test(name))?.[1] ?? GOLD;

const middle = ({ width, height }: Size): [number, number] => [width / 2, height / 2];

function colourOf(name: string): [string, Weight] {
  if (/white|_w$|party_mike/.test(name)) return ['#FFFFFF', 'fill'];
  if (/black/.test(name)) return [COLOUR.ink, 'bold'];
  if (/green|success/.test(name)) return ['#28C648', 'fill'];
  if (/danger|error|fail|(^|_)hot/.test(name)) return ['#F54646', 'fill'];
  if (/pending/.test(name)) return ['#FFAF14', 'fill'];
  // Beside every post: calm lines, so that only what the user has done is coloured.
  if (/^square_(like|comment|gift_n)$/.test(name)) return ['#4A4860', 'regular'];
  if (/gray|_n$|unchoose|choose_no/.test(name)) return [COLOUR.idle, 'regular'];
  if (/_active|_on$|_checked|choosed?$|_y$|liked|praised|_selected|purple/.test(name)) return [COLOUR.main, 'fill'];
  if (/sex_1|gender_1|boy|_male/.test(name)) return ['#7087FF', 'bold'];
  if (/sex_2|gender_2|girl|female/.test(name)) return ['#FF88B6', 'bold'];
  if (/^(index|message_tab|mine|find|party|circle)$/.test(name)) return [COLOUR.idle, 'regular'];
  return [COLOUR.line, 'duotone'];
}

/** Arrows and crosses are paler than what they belong to; the back button is as dark as the title beside it. */
const QUIET: Readonly<Record<string, string>> = {
  'caret-left': COLOUR.ink,
  'caret-right': COLOUR.idle,
  'caret-down': '#8E8CA6',
  'caret-up': '#8E8CA6',
  'dots-three': '#8E8CA6',
  x: '#8E8CA6',
};

function icon(name: string, size: Size): string {
  const shape = pick(GLYPHS, name) ?? 'sparkle';
  const [wanted, weight] = colourOf(name);
  const colour = wanted === COLOUR.line ? (QUIET[shape] ?? wanted) : wanted;
  const side = Math.min(size.width, size.height) * 0.92;
  return glyph(shape, ...middle(size), side, colour, weightOf(shape, weight));
}

const TONES = [
  [COLOUR.sky, COLOUR.rose],
  ['#B7A8FB', '#F3C6F5'],
  ['#9DBBFF', '#C9B6FF'],
  ['#FFC7DD', '#E3C4FF'],
] as const;
const NIGHT = ['#3C3A78', '#8A6BC4'] as const;
/** The colours of the rankings of gifts, wealth and games; deep enough for white names down to the podium. */
const STARS = { gift: ['#5B50C8', '#8F82F2'], rich: ['#CE3A48', '#F27A62'], game: ['#2A66C8', '#4C98EA'] } as const;

function backdrop(name: string, size: Size): string {
  const seed = seedOf(name);
  const star = name.match(/^vosta_star_(gift|rich|game)/)?.[1] as keyof typeof STARS | undefined;
  const night = star ? STARS[star] : NIGHT;
  const [from, to] = /star|party|talvine/.test(name) ? night : TONES[seed % TONES.length]!;
  const radius = size.width < 700 ? 24 : 0;
  return ground(size, from, to, seed % 11, radius);
}

/** An object that fills the picture, without a background. */
function thing(name: string, size: Size): string {
  const side = Math.min(size.width, size.height);
  const [cx, cy] = middle(size);
  return object(pick(OBJECTS, name) ?? 'sparkles', cx, cy, side * 0.9);
}

const emptyState = (name: string, size: Size): string =>
  emptyPlace(name === 'list_error' ? 'blue' : 'violet', pick(EMPTY, name) ?? EMPTY_DEFAULT, size);

function silhouette(name: string, size: Size): string {
  const girl = /girl/.test(name);
  const [from, to] = girl ? ['#FFD3E4', '#FFB3D2'] : ['#CFDAFF', '#AEC2FF'];
  const [cx, cy] = middle(size);
  const r = Math.min(size.width, size.height) / 2;
  return `<defs>${gradient('head', from, to, 90)}<clipPath id="round"><circle cx="${cx}" cy="${cy}" r="${r}"/></clipPath></defs><g clip-path="url(#round)"><circle cx="${cx}" cy="${cy}" r="${r}" fill="url(#head)"/><circle cx="${cx}" cy="${cy - r * 0.18}" r="${r * 0.36}" fill="#fff"/><ellipse cx="${cx}" cy="${cy + r * 0.86}" rx="${r * 0.66}" ry="${r * 0.56}" fill="#fff"/></g>`;
}

function ring(name: string, size: Size): string {
  const [from, to] = metal(name);
  const [cx, cy] = middle(size);
  const r = Math.min(size.width, size.height) * 0.4;
  return `<defs>${gradient('metal', from, to, 90)}</defs><circle cx="${cx}" cy="${cy}" r="${r}" fill="none" stroke="url(#metal)" stroke-width="${r * 0.12}"/>${object('crown', cx, cy - r, r * 0.5)}`;
}

function crown(name: string, size: Size): string {
  const [from, to] = metal(name);
  const [w, h] = [size.width, size.height];
  return `<defs>${gradient('metal', from, to, 90)}</defs><path fill="url(#metal)" stroke="#fff" stroke-width="${h * 0.04}" stroke-linejoin="round" d="M${w * 0.12} ${h * 0.85}L${w * 0.06} ${h * 0.28}L${w * 0.32} ${h * 0.5}L${w * 0.5} ${h * 0.12}L${w * 0.68} ${h * 0.5}L${w * 0.94} ${h * 0.28}L${w * 0.88} ${h * 0.85}Z"/><circle cx="${w / 2}" cy="${h * 0.66}" r="${h * 0.08}" fill="#fff" opacity="0.8"/>`;
}

function podium(name: string, size: Size): string {
  const [w, h] = [size.width, size.height];
  const step = (x: number, top: number, [from, to]: readonly [string, string], id: string) =>
    `<defs>${gradient(id, from, to, 90)}</defs><rect x="${w * x}" y="${h * top}" width="${w * 0.32}" height="${h * (1 - top)}" rx="${w * 0.02}" fill="url(#${id})"/>`;
  return `<g id="${name}">${step(0.34, 0.1, GOLD, 'a')}${step(0.01, 0.35, SILVER, 'b')}${step(0.67, 0.5, BRONZE, 'c')}</g>`;
}

/** The light on the floor in front of the top three. */
const floor = (_name: string, { width, height }: Size) =>
  `<defs><radialGradient id="floor"><stop offset="0" stop-color="#FFD98A" stop-opacity="0.8"/><stop offset="1" stop-color="#FFD98A" stop-opacity="0"/></radialGradient></defs><ellipse cx="${width / 2}" cy="${height * 0.72}" rx="${width / 2}" ry="${height * 0.28}" fill="url(#floor)"/>`;

const placeCard = (name: string, size: Size) => ground(size, ...metal(name), 3, 24);

/** The colour of a rank, which fades to the right. */
const placeRow = (name: string, { width, height }: Size) =>
  `<defs><linearGradient id="row"><stop offset="0" stop-color="${metal(name)[0]}" stop-opacity="0.7"/><stop offset="1" stop-color="${metal(name)[0]}" stop-opacity="0"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#row)"/>`;

/** A shadow that keeps white text on photos readable. */
const shade = (_name: string, { width, height }: Size) =>
  `<defs><linearGradient id="shade" x2="0" y2="1"><stop offset="0" stop-opacity="0"/><stop offset="1" stop-opacity="0.55"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#shade)"/>`;

function button(name: string, size: Size): string {
  const [from, to] = /_un/.test(name) ? ['#D8D6E8', '#C6C4DA'] : [COLOUR.sky, COLOUR.main];
  return pill(size, from, to);
}

function levelCard(name: string, size: Size): string {
  const [from, to] = /_n$/.test(name) ? ['#DCDDE8', '#C3C5D6'] : /cf/.test(name) ? GOLD : TONES[3];
  return ground(size, from, to, seedOf(name) % 7, 24);
}

/** A coupon with a notch on both sides; the picture of its gift is shown on it. */
function coupon(_name: string, { width: w, height: h }: Size): string {
  const [corner, notch, mid] = [26, 24, h / 2];
  const end = (x: number, way: 1 | -1) => `V${mid - way * notch}A${notch} ${notch} 0 0 0 ${x} ${mid + way * notch}`;
  const edge = `M${corner} 0H${w - corner}Q${w} 0 ${w} ${corner}${end(w, 1)}V${h - corner}Q${w} ${h} ${w - corner} ${h}H${corner}Q0 ${h} 0 ${h - corner}${end(0, -1)}V${corner}Q0 0 ${corner} 0Z`;
  const tear = [60, w - 60].map((x) => `M${x} 18V${h - 18}`).join('');
  return `<defs>${gradient('coupon', '#FFC3DA', '#CDB8FF', 20)}</defs><path d="${edge}" fill="url(#coupon)"/><path d="${tear}" stroke="#fff" stroke-width="4" stroke-dasharray="3 13" stroke-linecap="round"/>`;
}

/** For white numbers. */
const moneyCard = (name: string, size: Size) => ground(size, '#7F8DF5', '#C684F0', seedOf(name) % 7, 24);

function dialogTop(name: string, size: Size): string {
  const [cx] = middle(size);
  return `${ground({ width: size.width, height: size.height }, COLOUR.sky, COLOUR.rose, seedOf(name) % 9, 32)}${object(pick(OBJECTS, name) ?? 'wrapped-gift', cx, size.height * 0.5, size.height * 0.7)}`;
}

/** The coloured top of dialogs and pages, which fades to white. */
const veil = (_name: string, { width, height }: Size) =>
  `<defs>${gradient('veil', '#CBD4FF', '#F3D9FE', 0)}<linearGradient id="fade" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0"/><stop offset="0.85" stop-color="#fff"/></linearGradient></defs><rect width="${width}" height="${height}" fill="url(#veil)"/><circle cx="${width * 0.86}" cy="0" r="${width * 0.26}" fill="#fff" opacity="0.28"/><circle cx="${width * 0.08}" cy="${height * 0.2}" r="${width * 0.14}" fill="#fff" opacity="0.24"/><rect width="${width}" height="${height}" fill="url(#fade)"/>`;

/** Hangs over the edge of a card, so it must not cover the text right below. */
const bell = (_name: string, { width, height }: Size) => object('bell', width / 2, height * 0.42, height * 0.8);

const stripe = (_name: string, { width, height }: Size) =>
  `<defs>${gradient('stripe', COLOUR.rose, COLOUR.main, width > height ? 0 : 90)}</defs><rect width="${width}" height="${height}" fill="url(#stripe)"/>`;

function separator(name: string, { width, height }: Size): string {
  const y = height / 2;
  const marks = ['heart', 'star', 'sparkle', 'flower'];
  const mark = marks[Number(name.at(-1)) - 1] ?? 'sparkle';
  return `<path d="M20 ${y}H${width / 2 - 36}M${width / 2 + 36} ${y}H${width - 20}" stroke="${COLOUR.main}" stroke-width="2" stroke-dasharray="${name.endsWith('2') ? '2 8' : 'none'}" stroke-linecap="round"/>${glyph(mark, width / 2, y, 30, COLOUR.main, 'fill')}`;
}

export function brandMark(cx: number, cy: number, size: number): string {
  const r = size / 2;
  return `<defs>${gradient('brand', '#8E8BF2', '#D9A4FA', 60)}</defs><rect x="${cx - r}" y="${cy - r}" width="${size}" height="${size}" rx="${size * 0.28}" fill="url(#brand)"/><path d="M${cx - r * 0.5} ${cy - r * 0.34}L${cx} ${cy + r * 0.46}L${cx + r * 0.5} ${cy - r * 0.34}" fill="none" stroke="#fff" stroke-width="${size * 0.13}" stroke-linecap="round" stroke-linejoin="round"/><circle cx="${cx}" cy="${cy - r * 0.38}" r="${size * 0.085}" fill="#fff"/>`;
}

const splash = (_name: string, size: Size) =>
  `${ground(size, COLOUR.sky, COLOUR.rose, 3)}<circle cx="${size.width / 2}" cy="${size.height * 0.42}" r="150" fill="#fff" opacity="0.22"/>${brandMark(size.width / 2, size.height * 0.42, 190)}`;

const logo = (_name: string, size: Size) => brandMark(...middle(size), Math.min(size.width, size.height));

/** The first sticker represents its series. */
const firstSticker =
  (code: string) =>
  (_name: string, { width, height }: Size): string => {
    const { frames, width: side } = drawSticker(code);
    const scale = Math.min(width, height) / side;
    return `<g transform="translate(${(width - side * scale) / 2} 0) scale(${scale})">${frames[0]}</g>`;
  };

/** One recipe for each family of names. The first match counts, so exact names come first. */
const RECIPES: readonly Recipe[] = [
  { match: /^splash/, size: [750, 1334], draw: splash },
  {
    match: /^(logo|login_icon|icon_login|kesu_logo|logo_circle|my_circle_logo)$/,
    size: [160, 160],
    draw: logo,
  },
  {
    match: /^aite_select$/,
    size: [48, 48],
    draw: (_name, size) => glyph('check-circle', ...middle(size), size.width, COLOUR.main, 'fill'),
  },
  { match: /^login_(kesu|wx|qq|apple)$/, size: [152, 154], draw: wayIn },
  { match: /^zlws_xj$/, size: [200, 200], draw: badgeIcon },
  { match: /^(login_bg|login_set_bg)$/, size: [750, 1334], draw: veil },
  { match: /^(home_top_bg|modal_common)$/, size: [750, 420], draw: veil },
  { match: /^message_message_remind_bg$/, size: [566, 612], draw: veil },
  { match: /^party_guide_attention$/, size: [750, 204], draw: veil },
  { match: /^message_message_remind$/, size: [369, 277], draw: bell },
  { match: /^category_small$/, size: [61, 60], draw: firstSticker('cgig') },
  { match: /^category_orange_cat$/, size: [179, 163], draw: firstSticker('ccut') },
  { match: /^category_dog$/, size: [228, 227], draw: firstSticker('dcut') },
  { match: /^category_cat$/, size: [240, 240], draw: firstSticker('shpy') },
  { match: /^text_line_4$/, size: [686, 52], draw: separator },
  { match: /^text_line_/, size: [686, 44], draw: separator },
  { match: /^login_(left|right)$/, size: [180, 1], draw: stripe },
  { match: /^vip$/, size: [1, 22], draw: stripe },
  { match: /^gift_star_line$/, size: [3, 90], draw: stripe },
  { match: /^slier_thumb$/, size: [10, 10], draw: () => `<circle cx="5" cy="5" r="5" fill="${COLOUR.main}"/>` },
  { match: /^guard_detail_/, size: [180, 180], draw: ring },
  { match: /^vosta_star_one$/, size: [90, 64], draw: crown },
  { match: /^vosta_star_(two|three)$/, size: [80, 58], draw: crown },
  { match: /^talent_\w+_icon$/, size: [66, 44], draw: crown },
  { match: /^leaderboard_(party|treasure|popularity)_bg$/, size: [690, 280], draw: floor },
  { match: /^(leaderboard|party_ranking)_bg_\d$/, size: [220, 260], draw: placeCard },
  { match: /^gift_rank_bg_/, size: [750, 150], draw: placeRow },
  { match: /^vosta_star_bg$/, size: [750, 146], draw: shade },
  { match: /^(video_bottom_gradient|publish_video)_bg$/, size: [750, 300], draw: shade },
  { match: /^vosta_star_\w+_bg$/, size: [750, 900], draw: backdrop },
  { match: /^friend_bg$/, size: [750, 360], draw: backdrop },
  { match: /^withdraw_bj$/, size: [750, 812], draw: backdrop },
  { match: /^withdraw_kp$/, size: [686, 300], draw: moneyCard },
  { match: /^withdraw_noprofit$/, size: [320, 320], draw: emptyState },
  { match: /^topic_detail_bg$/, size: [1500, 820], draw: backdrop },
  { match: /^gift_star_background_image$/, size: [1125, 2655], draw: backdrop },
  { match: /^dating_card_bg$/, size: [636, 756], draw: backdrop },
  { match: /^dating_envelope_title$/, size: [514, 130], draw: button },
  { match: /^czcg$/, size: [266, 120], draw: dialogTop },
  { match: /^list_(no_data|error)$/, size: [363, 315], draw: emptyState },
  { match: /^upgrade_modal_top_gift$/, size: [541, 300], draw: dialogTop },
  { match: /^gift_exchange_code_top$/, size: [541, 335], draw: dialogTop },
  { match: /^gift_(box|open|close)$/, size: [174, 164], draw: thing },
  { match: /^gift_return$/, size: [44, 44], draw: icon },
  { match: /^schl_tktb$/, size: [651, 332], draw: dialogTop },
  { match: /^guard_checked$/, size: [148, 66], draw: button },
  { match: /^guard_unselected$/, size: [120, 52], draw: button },
  { match: /^backpack_gift_certificate$/, size: [372, 222], draw: coupon },
  { match: /^button_gift_exchange_code/, size: [475, 85], draw: button },
  { match: /^modal_close$/, size: [30, 30], draw: icon },
  { match: /^redeem_code_question$/, size: [34, 34], draw: icon },
  { match: /^voice_icon$/, size: [20, 22], draw: icon },
  { match: /^message_video$/, size: [84, 84], draw: icon },
  { match: /^(hp|party)_\w+bj_[yn]$/, size: [340, 112], draw: levelCard },
  { match: /(_null|_empty|_none|_default(_k)?|^no_(attention|like))$/, size: [320, 284], draw: emptyState },
  {
    match: /avatar|^(common|message_card|message_hi)_(boy|girl)|head(_new)?$|head_image/,
    size: [200, 200],
    draw: silhouette,
  },
  { match: /_title|_tit$|_text$/, size: [475, 85], draw: button },
  { match: /_btn(_|$)/, size: [475, 85], draw: button },
  { match: /podium/, size: [690, 280], draw: podium },
  { match: /crown|hg$/, size: [66, 44], draw: crown },
  { match: /frame|_mrt|_ncdk/, size: [180, 180], draw: ring },
  {
    match: /(rank|talent|star|leaderboard|icon)_(first|second|third|one|two|thr|three|[123])(_icon)?$/,
    size: [60, 60],
    draw: crown,
  },
  {
    match: /(home|hp|personal|friend|square|task|grade|user|circle)\w*_(top_bg|bg|bg_2|bj)$/,
    size: [750, 420],
    draw: backdrop,
  },
  {
    match: /(card|cover|modal|update|entrance|dating|hint|ad)\w*(bg|bj)|party_cover|guide_ad/,
    size: [690, 300],
    draw: backdrop,
  },
  { match: /bg|_bj|background|mask|back_ground|bj$/, size: [750, 1334], draw: backdrop },
  { match: /modal/, size: [642, 400], draw: dialogTop },
  {
    match:
      /^(home_new|home_star|home_match|home_(suc|fail)|intimacy|dating|schl|cztc|hot_icon|poke|home_(task|shop|backpack|leaderboard|talvine|gesture))/,
    size: [160, 160],
    draw: thing,
  },
  {
    match: /^(personal_|message_(fans|interaction|system|star|activity|reward|like1|comment1|forward1))/,
    size: [88, 88],
    draw: badgeIcon,
  },
  { match: /./, size: [48, 48], draw: icon },
];

const WAYS_IN: Readonly<Record<string, readonly [colour: string, shape: string]>> = {
  login_kesu: ['#8E8BF2', 'user'],
  login_wx: ['#2DC653', 'wechat-logo'],
  login_qq: ['#4FA5F7', 'chat-circle-dots'],
  login_apple: ['#222222', 'apple-logo'],
};
/** The round buttons below the login form. */
function wayIn(name: string, size: Size): string {
  const [colour, shape] = WAYS_IN[name]!;
  const [cx, cy] = middle(size);
  return `<circle cx="${cx}" cy="${cy}" r="${cx}" fill="${colour}"/>${glyph(shape, cx, cy, size.width * 0.54, '#fff', 'fill')}`;
}

/** An icon in a soft tile, for rows and grids. */
function badgeIcon(name: string, size: Size): string {
  const [from, to] = TONES[seedOf(name) % TONES.length]!;
  const r = size.width / 2;
  return `<defs>${gradient('soft', from, to, 60)}</defs><circle cx="${r}" cy="${r}" r="${r}" fill="url(#soft)"/>${glyph(pick(GLYPHS, name) ?? 'sparkle', r, r, size.width * 0.56, '#fff', 'fill')}`;
}

export interface Picture extends Size {
  /** The drawing of each frame; a still picture has one. */
  frames: string[];
}

export function drawUi(key: string): Picture {
  const name = key.replace(/\.\w+$/, '');
  if (key.endsWith('.gif') && /^[sdc][a-z]{3}$/.test(name)) return drawSticker(name);
  const moving = MOVING[name];
  if (moving) return { width: moving.size[0], height: moving.size[1], frames: [...moving.frames] };
  const own = OWN[name];
  if (own) {
    const size = { width: own.size[0], height: own.size[1] };
    return { ...size, frames: [own.draw(size)] };
  }
  const recipe = RECIPES.find(({ match }) => match.test(name));
  if (!recipe) throw new Error(`No recipe draws "${name}"`);
  const [width, height] = recipe.size;
  const size = { width, height };
  return { ...size, frames: [recipe.draw(name, size)] };
}
