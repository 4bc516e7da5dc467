/*
 * Describes the covers, signs, backgrounds, banners and posters as data: each entry is a scene of
 * a place, a light and a few objects, which `drawScene` can turn into SVG. Small helpers hold what
 * the scenes of one kind have in common, and the tables vary objects and colours. Positions count
 * from the middle of the picture, with y pointing down, and the shorter side is 100 units long.
 * Spreading a light and replacing its `sky` keeps the rest of that light.
 */
import { type GameName, PARTY_GAMES } from '../../src/data/config/parties';
import { DRAWING } from '../games/drawing/covers';
import { FIVE_IN_A_ROW } from '../games/fiveInARow/covers';
import type { Scene, Thing } from './draw';
import {
  BLUE_SHOW,
  COAST,
  COAST_GOLD,
  DAY,
  EVENING,
  FOG,
  GOLD,
  LAMP,
  MORNING,
  NIGHT,
  on,
  SHOW,
  VIOLET_NIGHT,
  WINTER,
} from './lights';
import type { Light } from './paint';
import { aura, party } from './party';
import { city, cloth, hills, type Place, peaks, plain, sea, stage, table, wall } from './places';
import { bokeh, snow, stars } from './weather';

/** What parties show of a game that has no scene of its own. */
const sceneOf = ({ thing, tone }: (typeof PARTY_GAMES)[GameName]): Scene =>
  party(plain, on(...tone), aura('#ffffff'), [thing, 0, 8, 56]);
/**
 * `Object.fromEntries` forgets which keys it was given, so the cast restores the names of the
 * games.
 */
const BY_GAME = Object.fromEntries(
  Object.entries(PARTY_GAMES).map(([name, game]) => [name, sceneOf(game)]),
) as Readonly<Record<GameName, Scene>>;

/**
 * Later entries replace earlier ones of the same name. The general scenes of all games therefore
 * come first, and a game's own scene takes the place of its general one.
 */
export const PARTIES = {
  ...BY_GAME,
  ...DRAWING,
  ...FIVE_IN_A_ROW,
  radio: party(
    city,
    { ...VIOLET_NIGHT, from: [26, -34] },
    `${stars(40, -30)}${aura('#ffb0e0', 0, -10)}`,
    ['radio', 0, 12, 52],
    ['musical-note', 36, -8, 16, 10],
  ),
  singing: party(
    stage,
    { ...SHOW, sky: ['#3a1270', '#9a2fa8', '#ff7ab8'] },
    aura('#ffd0f0'),
    ['microphone', 2, 12, 54, 8],
    ['sparkles', 36, -18, 18],
    ['musical-note', -32, 2, 14, -10],
  ),
  undercover: party(
    plain,
    on('#5d6bd8', '#2b2f86'),
    aura('#b9c4ff'),
    ['detective', 0, 12, 54],
    ['magnifying-glass-tilted-left', 34, 8, 24],
    ['red-question-mark', -34, -14, 18, -10],
  ),
  flyingChess: party(
    cloth,
    on('#8fd0ff', '#4a7cf0', '#f0faff'),
    '',
    ['airplane', -8, 8, 50, -6],
    ['game-die', 30, 10, 32, 12],
    ['cloud', 28, -24, 22],
  ),
  bubbles: party(
    plain,
    on('#7fe0f5', '#5a7cf0'),
    aura('#ffffff'),
    ['bubbles', 0, 8, 58],
    ['water-pistol', 30, 14, 30, -8],
  ),
  studying: party(
    table,
    { ...MORNING, sky: ['#6fc4a8', '#a4dcb8', '#e4f2c4'], accent: '#ffffff' },
    '',
    ['books', -4, 10, 46],
    ['headphone', 32, 10, 27],
  ),
  jokes: party(
    table,
    { ...EVENING, accent: '#ffd27a' },
    aura('#ffd9a0'),
    ['disguised-face', 0, 13, 48, -6],
    ['pizza', 36, 13, 22, 8],
  ),
  talking: party(
    plain,
    on('#a78bff', '#6a5ae8'),
    aura('#ffffff'),
    ['speech-balloon', 0, 10, 56],
    ['sparkles', 36, -12, 18],
    ['hot-beverage', -32, 13, 24],
  ),
  castle: party(hills, { ...NIGHT, sky: ['#1d1560', '#5a3fc0', '#d07fd0'] }, stars(60, 0), ['castle', 0, 13, 56]),
  crown: party(
    stage,
    { ...SHOW, sky: ['#1d1247', '#3f2f9a', '#7a5fd9'], accent: '#ffd98a' },
    aura('#ffe0a0'),
    ['crown', 2, 11, 50, -6],
    ['sparkles', 38, -16, 18],
  ),
  key: party(
    hills,
    { ...NIGHT, sky: ['#0f2347', '#1f5a8a', '#5fb0b8'], from: [-24, -32] },
    stars(50, -10),
    ['door', -4, 13, 50],
    ['old-key', 30, 8, 28, 10],
  ),
} satisfies Record<string, Scene>;

// Circles: a single object each

const sign = (one: string, two: string, name: string, turn = 0): Scene => ({
  place: plain,
  light: on(one, two),
  things: [[name, 0, 36, 72, turn]],
  areLying: true,
  isOutlined: true,
});
/**
 * Each object is 72 high with its foot at 36, so it reaches from -36 to 36 and sits exactly in the
 * middle. `satisfies` checks the scenes and still keeps the exact names as keys of the type.
 */
export const SIGNS = {
  food: sign('#ffb26b', '#f5705f', 'steaming-bowl'),
  skies: sign('#8fd0ff', '#5a8cf0', 'sun-behind-cloud'),
  cats: sign('#ffd9a0', '#f79ab0', 'cat'),
  songs: sign('#c7a4ff', '#7f6ae8', 'guitar'),
  trips: sign('#8fe3c4', '#3fa9a0', 'backpack'),
  riddles: sign('#7a6be8', '#3a2f8f', 'castle'),
  bread: sign('#ffe0a8', '#e9a45f', 'bread'),
  sleep: sign('#5a6bc9', '#27307a', 'crescent-moon'),
  chords: sign('#ff9fb8', '#d95f9a', 'musical-notes'),
  birds: sign('#c4ec9a', '#5fb87a', 'owl'),
  trains: sign('#6f86d9', '#2f3f8f', 'locomotive'),
  boards: sign('#ffc46b', '#f07a5a', 'game-die', -10),
} satisfies Record<string, Scene>;

// Backgrounds for names: calm, with at most one small object at the top right, where there is no text

/** Low enough for the thing on it to stand below the card that names somebody's party. */
const SHELF_TOP = 3.4;
/**
 * The group is moved down by `SHELF_TOP`, so the upper edge of the board lies exactly at that
 * height. The second rectangle darkens its lower part.
 */
const SHELF = `<g transform="translate(0 ${SHELF_TOP})"><rect x="15" width="34" height="2.6" rx=".8" fill="#f3d3b0"/><rect x="15" y="2" width="34" height=".9" fill="#1a1030" fill-opacity=".25"/></g>`;
/** Moves the light up, so that it is not behind the text. */
const above = (light: Light): Light => ({
  ...light,
  from: [light.from?.[0] ?? -24, Math.min(light.from?.[1] ?? -30, -26)],
});
/**
 * SVG counts y downwards, so the smaller value is the higher one: a light at y = -10 is raised to
 * -26, while one at -34 stays where it is. The text to draw behind comes before the things, so a
 * scene with things but nothing behind them passes an empty string.
 */
const view = (place: Place, light: Light, behind = '', ...things: Thing[]): Scene => ({
  place,
  light: above(light),
  behind,
  things,
});
/**
 * The foot of the object is the top of the board, so both move together when `SHELF_TOP` changes.
 * At 3.4 it is above the horizon of `drawScene`, which therefore draws no shadow on the ground.
 * The object covers x from 31.5 to 48.5, and the board reaches from 15 to 49.
 */
const shelf = (light: Light, name: string): Scene => ({
  ...view(wall, light, SHELF),
  things: [[name, 40, SHELF_TOP, 17]],
});
const DEEP: Light = { ...LAMP, sky: ['#8a3f7a', '#c9587a', '#f09a84'] };
const GREEN: Light = { ...LAMP, sky: ['#1f4a4a', '#2f7a6b', '#6fae8f'] };

/**
 * `winter` adds its snow after `view`, because `before` is drawn in front of everything else in
 * the scene, whereas the stars of other entries belong to the background.
 */
export const BACKGROUNDS = {
  cityNight: view(city, { ...VIOLET_NIGHT, from: [28, -34] }, stars(40, -30)),
  cityGold: view(city, GOLD),
  cityBlue: view(city, { ...NIGHT, sky: ['#0f2350', '#2f5fa8', '#6fb4cf'] }, stars(30, -40)),
  coast: view(sea, { ...COAST, sky: ['#2f8edb', '#6fc0ee', '#cdeef8'] }),
  coastGold: view(sea, COAST_GOLD, '', ['sailboat', 32, 4, 14]),
  peaks: view(peaks, { ...DAY, sky: ['#3f86e0', '#7fb9f0', '#cfeaf8'] }),
  hillsGold: view(hills, GOLD),
  hillsRose: view(hills, { ...GOLD, sky: ['#b56aa5', '#ee9a9f', '#ffdcb8'] }),
  hillsNight: view(hills, NIGHT, stars(90, 0)),
  hillsFog: view(hills, { ...FOG, sky: ['#6f8aa8', '#a9bccb', '#e0dcd8'] }),
  winter: { ...view(hills, { ...WINTER, ground: ['#aebfe0', '#c9d6ef'] }), before: snow },
  stage: view(stage, SHOW),
  blueStage: view(stage, BLUE_SHOW),
  catShelf: shelf(LAMP, 'cat'),
  bearShelf: shelf(DEEP, 'teddy-bear'),
  plantShelf: shelf(GREEN, 'potted-plant'),
  diceShelf: shelf({ ...LAMP, sky: ['#24346e', '#3f5aa8', '#7f8fd0'] }, 'game-die'),
  bowlShelf: shelf({ ...DEEP, sky: ['#7a2f4a', '#c0504f', '#f0925e'] }, 'steaming-bowl'),
  radioShelf: shelf({ ...LAMP, sky: ['#3a2a6e', '#7a4fa8', '#d08fc0'] }, 'radio'),
} satisfies Record<string, Scene>;

// Announcements, with text on the left or in the middle

const LANTERNS: Light = {
  ...on('#3a1f7a', '#f0705a', '#ffcf8a'),
  sky: ['#3a1f7a', '#8a2f7a', '#f0705a'],
  from: [130, 0],
};
/**
 * The same numbers as in a `Thing`, without the name and the rotation.
 */
type Hung = readonly [x: number, foot: number, size: number];
/**
 * Each cord begins far above the picture and ends at the top of its lantern: for [62, 4, 52] it
 * stops at 4 - 52 = -48, and the aura is centred at 4 - 26 = -22. Cords and auras are part of
 * `behind`, so the lanterns cover them. The start at -240 is out of sight as long as the picture
 * is less than 480 units high.
 */
const hung = (light: Light, ...lanterns: readonly Hung[]): Scene => ({
  place: plain,
  light,
  behind: `${bokeh([light.glow, '#ff9fa0'], 34, 19, 50)}${lanterns
    .map(
      ([x, foot, size]) =>
        `<path d="M${x} -240V${foot - size}" stroke="#ffd9a0" stroke-opacity=".7" stroke-width=".8"/>${aura(light.glow, x, foot - size / 2, size * 0.75)}`,
    )
    .join('')}`,
  things: lanterns.map(([x, foot, size]) => ['red-paper-lantern', x, foot, size]),
  areLying: true,
});
/**
 * As the things are lying, each gets a shifted dark copy of itself as its shadow, instead of an
 * ellipse on the ground.
 */
const offered = (light: Light, ...things: Thing[]): Scene => ({
  place: plain,
  light,
  behind: bokeh([light.glow, '#ffffff'], 30, 19, 50),
  things,
  areLying: true,
});

/**
 * These need a very wide format. The central square ends at x = 50, and an object at x = 184 has
 * its middle inside the picture only if the width is more than 3.68 times the height. Nearly
 * everything is to the right of the middle, which leaves the left side to the text.
 */
export const BANNERS = {
  lanterns: hung(LANTERNS, [62, 4, 52], [100, 38, 74], [142, 14, 58], [184, 44, 80]),
  stars: offered(
    on('#5a4fd0', '#e07ae0', '#fff0b0'),
    ['glowing-star', 26, 40, 66, -8],
    ['glowing-star', 68, 2, 34, 12],
    ['sparkles', 86, 40, 34],
  ),
  trophy: offered(on('#2a1766', '#8a4fe0', '#ffd98a'), ['trophy', 15, 32, 64], ['sparkles', 42, -4, 22]),
  riddles: offered(on('#2f3f9a', '#9a6bf0', '#ffe9b0'), ['castle', 126, 42, 80], ['old-key', 184, 30, 52, 14]),
  presents: offered(
    on('#ff9a5e', '#f05a94', '#fff3c4'),
    ['wrapped-gift', 172, 42, 80, 6],
    ['gem-stone', 118, 36, 50, -8],
    ['coin', 80, 18, 36, 10],
  ),
} satisfies Record<string, Scene>;
/**
 * Here all objects stay between -50 and 50 across, so a narrow format shows their full width.
 * Their feet are above the middle, which leaves the lower half empty. They reach up to -56, so the
 * picture has to be somewhat taller than wide to show them whole. The light moves to [0, -40],
 * because x = 130 would be far outside.
 */
export const POSTERS = {
  lanterns: hung({ ...LANTERNS, from: [0, -40] }, [-30, -22, 32], [2, -6, 44], [33, -26, 30]),
  concerts: offered(
    { ...on('#ffa25e', '#d9508f', '#fff3c4'), from: [0, -40] },
    ['microphone', -12, -12, 44, -8],
    ['guitar', 20, -10, 46, 10],
  ),
} satisfies Record<string, Scene>;
