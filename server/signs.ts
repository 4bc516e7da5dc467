import { BOXES, odds } from './boxOdds';
import { give } from './community/reader';
import type { Words } from './community/words';
import { type Draw, EVENING, light, poster, rules, sides, square, street, tab } from './lanternWeek';
import { lengthOf, text } from './lettering';
import type { SceneIn, Size } from './prints/sizes';
import { thing } from './reactions';

type Picture = { [Of in Size]: readonly [size: Of, scene: SceneIn<Of>] }[Size];
interface Worded {
  words: Words<readonly string[]>;
}
interface Plain extends Worded {
  colours: readonly [string, string];
  /** Drawn over the colours. */
  picture?: Picture;
  /** Text on the left: a title and a line about it. */
  isLeft?: boolean;
  /** Where the text begins, as a fraction of the height. */
  from?: number;
  /** An object in the middle. */
  thing?: string;
}
/** A sign that has its own drawing. */
interface Drawn extends Worded {
  draw: Draw;
}
type Sign = Plain | Drawn;
const NIGHT = ['#3A1F7A', '#A5487A'] as const;
const NO_WORDS = { en: [], zh: [] };
const LANTERNS: Picture = ['702x160', 'lanterns'];
/** As the app calls its two rankings. */
const SIDES = { en: ['Reward Rank', 'Popularity Rank'], zh: ['壕气榜', '人气榜'] };
const small = (name: string, ...colours: readonly [string, string]): Sign => ({
  words: NO_WORDS,
  thing: name,
  colours,
});

/** Pictures with text for advertisements and events. */
const SIGNS: Readonly<Record<string, Sign>> = {
  stars: {
    isLeft: true,
    words: { en: ['Stars of yesterday', 'They lit up the parties'], zh: ['昨日之星', '他们点亮了派对'] },
    colours: ['#5A4FD0', '#A56BE8'],
    picture: ['702x160', 'stars'],
  },
  parties: { isLeft: true, words: NO_WORDS, colours: ['#2A1766', '#7A45D0'], picture: ['702x160', 'trophy'] },
  lanterns: {
    isLeft: true,
    words: { en: ['Lantern Week', 'Gifts light the lanterns'], zh: ['花灯周', '送出礼物，点亮花灯'] },
    colours: NIGHT,
    picture: LANTERNS,
  },
  riddle: {
    isLeft: true,
    words: { en: ['A riddle', 'Who finds the answer?'], zh: ['谜语', '谁能猜到？'] },
    colours: ['#2F3F9A', '#6A5AE0'],
    picture: ['702x160', 'riddles'],
  },
  pack: {
    isLeft: true,
    words: { en: ['A present for you', 'It comes with your first top-up'], zh: ['送你一份礼物', '首次充值即可获得'] },
    colours: ['#A82A12', '#F05A94'],
    picture: ['702x160', 'presents'],
  },
  giftStars: {
    words: { en: ['Gift ranking', 'See who leads'], zh: ['礼物榜', '看看谁领先'] },
    colours: ['#E8794A', '#B860D8'],
  },
  lanternsTile: {
    from: 0.6,
    words: { en: ['Lantern Week'], zh: ['花灯周'] },
    colours: [NIGHT[0], EVENING.street],
    picture: ['650x800', 'lanterns'],
  },
  lanternsHead: {
    words: { en: ['Lantern Week', 'Give light, and be seen'], zh: ['花灯周', '点亮别人，也被看见'] },
    draw: street,
  },
  lanternsPoster: {
    words: {
      en: ['Lantern Week', 'Gifts light the lanterns.', 'Whose will shine the brightest?', '', 'Tap to see'],
      zh: ['花灯周', '送出礼物，点亮花灯。', '谁的灯最亮？', '', '点击查看'],
    },
    draw: poster,
  },
  ...Object.fromEntries(BOXES.map((box) => [`odds${box}`, { words: NO_WORDS, draw: odds(box) }])),
  left: { words: SIDES, draw: sides(0) },
  right: { words: SIDES, draw: sides(1) },
  ground: { words: NO_WORDS, draw: square },
  light: { words: NO_WORDS, draw: light },
  pale: { words: NO_WORDS, colours: ['#FFF3E0', '#F4ECFF'] },
  notices: small('megaphone', '#FFE3C2', '#FFF3E2'),
  events: small('party-popper', '#FFD9E8', '#FFEFF6'),
  guides: small('compass', '#D5ECFF', '#ECF6FF'),
  guardians: small('shield', '#E0DCFF', '#F3EFFF'),
  hosts: small('microphone', '#D9F5E5', '#EFFBF4'),
  entry: { words: { en: ['Rules'], zh: ['规则'] }, draw: tab },
  rules: {
    words: {
      en: [
        'Lantern Week',
        '',
        'Gifts in a party or under a post light',
        'lanterns: the larger the gift, the more.',
        '',
        'The left list shows who gives most,',
        'the right one who receives most.',
        '',
        'Both start again every seven days.',
      ],
      zh: [
        '花灯周',
        '',
        '在派对里或动态下送出的礼物',
        '会点亮花灯，礼重灯多。',
        '',
        '送得最多的人在左边的榜上，',
        '收得最多的人在右边的榜上。',
        '',
        '两个榜每七天重新开始。',
      ],
    },
    draw: rules,
  },
  autumn: {
    from: 0.42,
    words: {
      en: [
        'Autumn Concerts',
        'Every Friday at nine',
        'in "Sing one for me"',
        '',
        'Bring a song,',
        'or somebody who has one.',
      ],
      zh: ['秋日音乐会', '每周五晚九点', '在“为我唱一首”', '', '带上一首歌，', '或者一个会唱的人。'],
    },
    colours: ['#FFA25E', '#B8326F'],
    picture: ['650x800', 'concerts'],
  },
};

const IN_CHINESE = /-zh$/;
/**
 * Families in the folder `letters`. The Chinese one has only the characters of this file; new ones come in by
 * `pyftsubset NotoSansCJK-Bold.ttc --font-number=2 --text-file=signs.ts`, likewise for "Regular".
 */
const [LATIN, CHINESE] = ['Roboto', 'Noto Sans CJK SC'];
const addressOf = (name: string, size: string): string => `custom/sign/${size}/${name}.webp`;
/** Sets the address of a sign, which depends on the reader's language. */
export function putSign<Thing extends object>(thing: Thing, field: keyof Thing, name: string, size: string): Thing {
  give(thing, field, { en: addressOf(name, size), zh: addressOf(`${name}-zh`, size) });
  return thing;
}

const signOf = (name: string): Sign | undefined => {
  const plain = name.replace(IN_CHINESE, '');
  return Object.hasOwn(SIGNS, plain) ? SIGNS[plain] : undefined;
};
export function pictureOn(name: string): Picture | undefined {
  const sign = signOf(name);
  return sign && 'picture' in sign ? sign.picture : undefined;
}

function headline([title = '', line = '']: readonly string[], width: number, height: number): string {
  const x = height * 0.24;
  const room = (width * 0.52) / Math.max(lengthOf(title), lengthOf(line) * 0.66);
  const size = Math.min(40, height * 0.31, room / 0.56);
  return `${text(x, height * 0.4, size, 'font-weight="700"', title)}${text(x, height * 0.7, size * 0.66, 'font-weight="500"', line)}`;
}
const LINE_HEIGHT = 1.5;
/** How much larger the title is than the lines below it. */
const TITLE = 1.3;
function column(lines: readonly string[], width: number, height: number, from: number): string {
  const room = height * (1 - from);
  const size = Math.min(
    room / (lines.length + 0.8) / LINE_HEIGHT,
    (width * 0.9) / (Math.max(1, lengthOf(lines[0] ?? '') * TITLE, ...lines.map(lengthOf)) * 0.58),
  );
  const middle = height * from + room / 2;
  const look = (at: number): string => (at ? 'opacity=".92"' : 'font-weight="700"');
  return lines
    .map((line, at) =>
      text(
        width / 2,
        middle + (at - (lines.length - 1) / 2) * size * LINE_HEIGHT,
        at ? size : size * TITLE,
        look(at),
        line,
      ),
    )
    .join('');
}

/** Scenes get darker towards their edges, which looks like dirt on a strip; the text needs a deep colour behind it. */
const overStrip = (colour: string): string => `<defs>
<linearGradient id="ends"><stop stop-color="#3d3d3d"/><stop offset=".3"/><stop offset=".7"/><stop offset="1" stop-color="#3d3d3d"/></linearGradient>
<linearGradient id="deep"><stop offset=".18" stop-color="${colour}"/><stop offset=".4" stop-color="${colour}" stop-opacity=".7"/><stop offset=".57" stop-color="${colour}" stop-opacity="0"/></linearGradient></defs>
<rect width="100%" height="100%" fill="url(#ends)" style="mix-blend-mode:color-dodge"/><rect width="100%" height="100%" fill="url(#deep)"/>`;

/** Light text below a picture needs a deep colour behind it, too. */
const underWords = (colour: string, from: number): string =>
  `<defs><linearGradient id="deep" x2="0" y2="1"><stop offset="${from - 0.15}" stop-color="${colour}" stop-opacity="0"/><stop offset="${from + 0.15}" stop-color="${colour}" stop-opacity=".9"/></linearGradient></defs><rect width="100%" height="100%" fill="url(#deep)"/>`;

/** `print` is the picture in the background. */
export function drawSign(name: string, width: number, height: number, print?: Uint8Array): string | undefined {
  const sign = signOf(name);
  if (!sign) return undefined;
  const lines = sign.words[IN_CHINESE.test(name) ? 'zh' : 'en'];
  const frame = `xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`;
  const letters = (anchor: 'start' | 'middle') =>
    `font-family="${IN_CHINESE.test(name) ? CHINESE : LATIN}" text-anchor="${anchor}" dominant-baseline="middle"`;
  if ('draw' in sign) return `<svg ${frame}><g ${letters('middle')}>${sign.draw(lines, width, height)}</g></svg>`;
  const { colours, isLeft, from = 0, thing: little } = sign;
  const written = isLeft ? headline(lines, width, height) : column(lines, width, height, from);
  const picture = print
    ? `<image href="data:image/jpeg;base64,${Buffer.from(print).toString('base64')}" width="100%" height="100%" preserveAspectRatio="x${isLeft ? 'Max' : 'Mid'}YMid slice"/>`
    : '';
  const over = print ? (isLeft ? overStrip(colours[0]) : underWords(colours[1], from)) : '';
  return `<svg ${frame}>
<defs><linearGradient id="g"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient></defs>
<rect width="${width}" height="${height}" fill="url(#g)"/>${picture}${over}
${little ? `<image href="${thing(little)}" x="${width * 0.14}" y="${height * 0.14}" width="${width * 0.72}" height="${height * 0.72}"/>` : ''}
<g fill="#FFFFFF" ${letters(isLeft ? 'start' : 'middle')}>${written}</g></svg>`;
}
