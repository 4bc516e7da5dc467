/*
 * Describes the drawn photos as data: a place, its light, the things in it, a film and a lens. The
 * scenes are grouped by subject, then merged into one table whose keys are the names of the
 * photos. The lists of films and lenses refer to these names, and the exported table joins all
 * three when the module loads. A photo without a film gets the clear one, and one without a lens
 * keeps `lens` undefined.
 */
import { sheetMusic, sleepingCat } from './cats';
import type { Lens, Scene, Thing } from './draw';
import { CLEAR, COOL, FADED, type Film, GOLDEN, GREY } from './film';
import * as lights from './lights';
import { COAST_GOLD, DAY, EVENING, GOLD, HOME, LAMP, MORNING, NIGHT, on, ROSE, SHOW } from './lights';
import { band, type Light } from './paint';
import { carriage, city, cloth, hills, lane, type Place, room, sea, stage, table, windowOn } from './places';
import * as weather from './weather';

const set = (light: Light, ...things: Thing[]): Scene => ({ place: table, light, things });
/**
 * Seen from above: the cloth and `areLying` belong together, as in the cover of a party. The cloth
 * reads just the ground and the glow of the light, so the sky has no effect on it.
 */
const laid = (light: Light, ...things: Thing[]): Scene => ({ place: cloth, light, things, areLying: true });
/**
 * For every other place. Scenes that need a desk or something in front spread the result and add
 * those fields after it.
 */
const at = (place: Place, light: Light, ...things: Thing[]): Scene => ({ place, light, things });
const OAK = ['#d9a06c', '#b5764a'] as const;
const STONE = ['#cfd2e0', '#9ba0ba'] as const;
/**
 * A constant keeps its literal type, so the compiler can still check it as the name of a thing.
 */
const CUP = 'teacup-without-handle';

/**
 * `satisfies` checks each scene but keeps the exact keys, from which the names of the photos are
 * derived; an annotation as a record would turn them into plain strings. Spreading a light makes a
 * copy, so the new accent of `baking` colours the lights behind its table and leaves the other
 * mornings as they are.
 */
const FOOD = {
  baking: set(
    { ...MORNING, accent: '#f5a48b' },
    ['glass-of-milk', -34, 34, 36],
    ['bowl-with-spoon', 8, 46, 64],
    ['egg', -24, 48, 18],
    ['egg', -38, 46, 18],
  ),
  stew: set(EVENING, ['cooked-rice', -34, 30, 32], ['pot-of-food', 5, 47, 74], ['garlic', 42, 46, 18]),
  prawns: laid(
    on('#8fd8dc', '#4fb4c4', '#eaffff'),
    ['fried-shrimp', -14, 16, 48, -10],
    ['lemon', 26, -2, 28, 14],
    ['french-fries', 24, 42, 36, 8],
    ['herb', -32, 42, 22],
  ),
  kitchen: set(HOME, ['salt', -38, 34, 28], ['pot-of-food', 2, 46, 72], ['tomato', 40, 46, 24]),
  market: laid(
    on('#bfe6b4', '#7fc48c'),
    ['tomato', -28, -6, 28],
    ['leafy-green', 8, 2, 40, 14],
    ['carrot', 32, 38, 34, 10],
    ['eggplant', -20, 42, 38, -8],
  ),
  hotpot: set(EVENING, ['beer-mug', -34, 32, 36], ['fondue', 4, 46, 70], ['leafy-green', 40, 46, 28]),
} satisfies Record<string, Scene>;

/**
 * In a room, the sky colours the wall, the glow is the light of the window on it, and the accent
 * is the rug: that is how `catFridge` turns the purple lamp light into a cold blue. Sleeping cats
 * are markup in `before` instead of things. In `catMusic` the sheet music comes first in that
 * string, because later shapes in an SVG cover earlier ones and the cat has to lie on top.
 */
const CATS = {
  catSofa: { ...at(room, HOME), desk: ['#8fc0b8', '#5d938c'], before: sleepingCat(0, 44, 70) },
  catMusic: {
    ...at(room, LAMP, ['violin', -40, 37, 40, -14], [CUP, 44, 42, 20]),
    desk: OAK,
    before: `${sheetMusic(0, 40)}${sleepingCat(2, 50, 62)}`,
  },
  catYarn: { ...at(room, ROSE, ['yarn', 38, 49, 26]), desk: ['#f0b8c4', '#c9849a'], before: sleepingCat(-10, 47, 62) },
  catWindow: at(windowOn(hills), { ...DAY, accent: '#ffd9a8' }, ['cat', -10, 34, 54], ['potted-plant', 26, 33, 34]),
  catBlack: at(room, ROSE, ['potted-plant', 42, 24, 32], ['cat', 20, 40, 46], ['black-cat', -14, 46, 58]),
  catFridge: at(
    room,
    { ...LAMP, sky: ['#27406b', '#3b6a9a', '#79b4d0'], glow: '#e8fbff', accent: '#9fe0ff' },
    ['glass-of-milk', -34, 42, 32],
    ['cat', 0, 46, 64],
    ['fish', 36, 46, 32, -10],
  ),
  catLunch: {
    ...at(room, HOME, ['cat', -14, 46, 54], ['bowl-with-spoon', 24, 47, 28], ['fish', 46, 46, 20]),
    desk: OAK,
  },
  catVet: at(room, { ...HOME, accent: '#9ad7c9' }, ['cat', -6, 46, 70], ['stethoscope', 36, 46, 32]),
  catBox: at(room, ROSE, ['package', -4, 46, 66], ['cat', 2, 24, 42], ['yarn', 36, 46, 22]),
  catBed: { ...at(room, LAMP), desk: ['#c4a6e8', '#8a6fc0'], before: sleepingCat(0, 46, 70) },
} satisfies Record<string, Scene>;

/**
 * The third colour of `on` is the glow, which tints the beams of light across the cloth: `packed`
 * gets warm ones, `postcard` the default white. `train` replaces `from` as well as the colours,
 * which moves the light source from [6, -6] to [20, -16].
 */
const AWAY = {
  postcard: laid(
    on('#a9d4f5', '#6fa8e0'),
    ['framed-picture', -8, 20, 58, -8],
    ['postbox', 34, 44, 34],
    ['spiral-shell', 32, -8, 20],
  ),
  scooter: at(sea, COAST_GOLD, ['motor-scooter', -4, 46, 54], ['coconut', 32, 46, 18]),
  packed: laid(
    on('#c9d8a8', '#8fb07a', '#fffbe0'),
    ['camera', -16, 10, 46, -8],
    ['peach', 24, -2, 30, 10],
    ['peach', 36, 22, 26, -12],
    ['diya-lamp', -18, 46, 34],
    ['world-map', 18, 48, 36, 8],
  ),
  train: {
    ...at(
      carriage,
      { ...GOLD, sky: ['#7fb1ea', '#f6cdb8', '#ffe9c4'], ground: ['#6fa08f', '#3f7a70'], from: [20, -16] },
      ['books', -20, 48, 32],
      [CUP, 22, 49, 34],
    ),
    desk: OAK,
  },
} satisfies Record<string, Scene>;

/**
 * In the city, the ground colours also paint the houses: the first the far row, the second the
 * near one. `pigeons` therefore replaces the greens of the day with greyish blues, and its accent
 * lights the windows of the near row and their reflections in the street.
 */
const TOWN = {
  tram: {
    ...at(city, { ...NIGHT, sky: ['#1b2a5e', '#4f64a8', '#c9b8e0'] }, ['tram-car', 0, 44, 54]),
    before: weather.snow,
  },
  basil: at(room, LAMP, ['potted-plant', -4, 46, 70], ['salt', 32, 46, 26]),
  bees: laid(
    on('#ffe08a', '#f7b84a', '#fffbe0'),
    ['honey-pot', -16, 22, 50, -6],
    ['honeybee', 24, -4, 34, 14],
    ['sunflower', 24, 44, 38],
  ),
  seed: at(windowOn(hills), { ...DAY, accent: '#cfe6b8' }, ['seedling', -6, 33, 46], ['bird', 28, 33, 26]),
  plants: at(room, HOME, ['potted-plant', -22, 42, 44], ['cactus', 8, 44, 40], ['sunflower', 34, 42, 40]),
  exhibition: at(room, ROSE, ['framed-picture', -4, 20, 58], ['potted-plant', 40, 46, 38]),
  painting: at(room, ROSE, ['artist-palette', -8, 42, 50, -6], ['paintbrush', 26, 40, 36]),
  books: at(windowOn(hills), { ...GOLD, accent: '#f3b9b4' }, ['books', -8, 33, 46], [CUP, 26, 33, 24]),
  pigeons: {
    ...at(
      city,
      { ...DAY, ground: ['#a9b8d8', '#7f90b8'], accent: '#fff2c0' },
      ['dove', 26, 46, 34],
      ['dove', -14, 49, 56],
    ),
    desk: STONE,
  },
} satisfies Record<string, Scene>;

/**
 * The band of `belltower` runs from -240 to 240, the full height of the drawing area, so it dims
 * everything painted before it by 60%. The new glow of `torch` also changes the moon over the
 * hills, which is drawn in that colour.
 */
const MUSIC_AND_PLAY = {
  guitar: at(room, LAMP, ['guitar', 0, 46, 84, 12]),
  onStage: at(stage, SHOW, ['microphone', 0, 42, 70, 10]),
  crowd: at(stage, lights.BLUE_SHOW, ['long-drum', -24, 40, 36], ['microphone', 6, 42, 46, 8], ['trumpet', 36, 38, 30]),
  vinyl: laid(
    on('#b7a6f5', '#8a74e0'),
    ['optical-disk', -10, 24, 60],
    ['headphone', 26, 44, 40, 10],
    ['musical-note', 30, -10, 22],
  ),
  violin: at(room, { ...LAMP, sky: ['#3a2a5e', '#7a4a8a', '#e09ab0'] }, ['violin', 0, 46, 80, -14]),
  games: set(
    { ...LAMP, sky: ['#24346e', '#5a4fc8', '#c07ae0'] },
    ['headphone', 34, 34, 36],
    ['video-game', -6, 46, 62],
  ),
  boardGames: set({ ...EVENING, accent: '#ffd98a' }, ['chess-pawn', 20, 42, 58], ['game-die', -18, 46, 44, 12]),
  tarot: set(LAMP, ['crystal-ball', -4, 42, 54], ['candle', 32, 34, 32], [CUP, -36, 34, 20]),
  castle: {
    ...at(hills, { ...NIGHT, sky: ['#140f3d', '#3d2a8a', '#9a5fc9'] }, ['castle', 0, 38, 66]),
    behind: weather.stars(60, 0),
  },
  belltower: {
    ...at(lane, { ...NIGHT, sky: ['#1a1245', '#4a2f8f', '#c07ac0'], from: [10, -34] }, ['old-key', 4, 44, 20, 60]),
    behind: band(-240, 480, '#1a1245', 0.6),
  },
  torch: at(hills, { ...NIGHT, glow: '#ffcf8a' }, ['castle', 6, 34, 56], ['candle', -30, 46, 34]),
} satisfies Record<string, Scene>;

/**
 * Names have to be unique across the groups: with a duplicate, the later group silently replaces
 * the scene of the earlier one.
 */
const SCENES = { ...FOOD, ...CATS, ...AWAY, ...TOWN, ...MUSIC_AND_PLAY };
/**
 * Makes a misspelt name in the films or lenses a compile error, and a new scene needs no entry in
 * either.
 */
type Name = keyof typeof SCENES;

/** Each user's photos have the same film, so that they match in an album. */
const ROLLS: readonly (readonly [Film, readonly Name[]])[] = [
  [
    GOLDEN,
    [
      ...(['baking', 'catSofa', 'catBox', 'train', 'books', 'guitar', 'scooter', 'hotpot'] as const),
      ...(['packed', 'kitchen'] as const),
    ],
  ],
  [COOL, ['catFridge', 'tram', 'market']],
  [FADED, ['postcard', 'catWindow', 'catLunch', 'catBed', 'catYarn', 'vinyl', 'painting']],
  [GREY, ['violin', 'catMusic', 'pigeons', 'catBlack']],
];
/**
 * The first roll that lists the name wins, so a name belongs in one roll only. For example,
 * `catSofa` is golden, while `stew` is in no roll and gets the clear film.
 */
const filmOf = (name: Name): Film => ROLLS.find(([, names]) => names.includes(name))?.[0] ?? CLEAR;

/** The camera of each photo. Those that are not listed are sharp everywhere. */
const LENSES: Partial<Record<Name, Lens>> = {
  boardGames: { near: 1.25, y: 18, blur: 3 },
  games: { near: 1.25, y: 16, blur: 3 },
  violin: { near: 1.1, y: 8, blur: 3 },
  onStage: { near: 1.2, y: 8, blur: 2 },
  guitar: { near: 1.1, y: 6, blur: 3 },
  pigeons: { near: 1.3, x: 2, y: 18, blur: 2 },
  exhibition: { blur: 0.8 },
  train: { near: 1.2, y: 14, blur: 1 },
  catSofa: { near: 1.2, y: 16, blur: 3 },
  kitchen: { near: 1.25, y: 14, blur: 3 },
  baking: { near: 1.3, x: -2, y: 18, blur: 3 },

  stew: { near: 1.3, x: 4, y: 14, blur: 4 },
  prawns: { near: 1.4, x: -4, y: 4, tilt: -26 },
  market: { near: 1.7, x: -4, y: 2, tilt: 12 },
  hotpot: { near: 1.35, x: 4, y: 18, blur: 4 },

  catWindow: { near: 1.3, x: -4, y: 8, blur: 3, before: ['potted-plant', 54, 70, 70] },
  catBlack: { near: 1.7, x: -12, y: 18, blur: 4 },
  catFridge: { near: 1.25, x: 4, y: 16, blur: 2 },
  catVet: { near: 2, x: -16, y: 6, blur: 4, tilt: 4 },
  catMusic: { near: 1.15, y: 14, blur: 3 },
  catYarn: { near: 1.25, x: 4, y: 18, blur: 3 },
  catBed: { near: 1.25, y: 18, blur: 3 },
  catBox: { near: 1.4, x: 2, y: 8, blur: 3, tilt: -4 },

  postcard: { near: 1.2, x: -4, y: 6, tilt: -14 },
  scooter: { near: 1.5, y: 18, blur: 2.5 },
  packed: { near: 1.1, y: 10, tilt: -12 },

  tram: { near: 1.5, x: 6, y: 16, blur: 2.4 },
  basil: { near: 1.3, x: 4, y: 12, blur: 4 },
  bees: { near: 1.3, x: 0, y: 6, tilt: -14 },
  seed: { near: 1.6, x: 6, y: 12, blur: 4 },
  plants: { near: 1.5, x: 16, y: 20, blur: 4 },
  painting: { near: 1.7, x: 2, y: 20, blur: 4, tilt: -8 },
  books: { near: 1.6, x: 2, y: 10, blur: 4 },

  crowd: { near: 1.3, x: 2, y: 14, blur: 1.5, isAgainstLight: true },
  vinyl: { near: 1.7, x: -6, y: 2, tilt: 20 },
  tarot: { near: 1.4, x: 6, y: 18, blur: 3 },
  torch: { near: 1.5, x: -10, y: 18, blur: 2 },
};

/** The drawn photos of the simulated users; the others are real files (`server/photographs`). */
export const PHOTOS = Object.fromEntries(
  Object.entries(SCENES).map(([name, scene]) => [
    name,
    { ...scene, film: filmOf(name as Name), lens: LENSES[name as Name] },
  ]),
) as Readonly<Record<Name, Scene>>;
