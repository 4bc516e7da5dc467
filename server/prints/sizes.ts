/*
 * One table states which pictures exist: each size maps names to a scene to draw or to the mark
 * for a finished photograph, and lists the widths of its smaller copies. print.ts walks it to find
 * sources, widths and missing files, while addresses.ts takes its types from it. The first number
 * of a key is read as the full width, so '800x600' means 800. Copies have to rise and stay below
 * that width, as the first one that suffices is taken: in '300x300', a request for 150 gets 200
 * and one for 250 gets 300.
 */
import { BACKGROUNDS, BANNERS, PARTIES, POSTERS, SIGNS } from '../scenes/covers';
import type { Scene } from '../scenes/draw';
import { PORTRAITS } from '../scenes/portraits';

/** Files in `server/photographs/<size>`, which are served as they are. */
export const PHOTOGRAPH = 'photograph';
/**
 * Infers the literal names, which the cast restores, since Object.fromEntries only knows string
 * keys.
 */
const taken = <Name extends string>(...names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, PHOTOGRAPH])) as Record<Name, typeof PHOTOGRAPH>;

/** The pictures that exist in each size. Lists use small copies of the large ones. */
export const PRINTS = {
  '800x600': {
    scenes: {
      ...taken('baking', 'beans', 'croissant', 'dumplings', 'iceCream', 'noodles', 'stew', 'teahouse', 'tiramisu'),
      ...taken('kitchen', 'hotpot', 'market', 'guitar', 'games', 'boardGames', 'exhibition', 'tram'),
      ...taken('dusk', 'flame', 'flameRoofs', 'fog', 'duck', 'duckling', 'ducks', 'rainbow', 'rain', 'stars'),
      ...taken('beachFire', 'flameSea', 'harbour', 'palms', 'parasol', 'pier', 'sea', 'shells', 'swim', 'packed'),
      ...taken('peak', 'summit', 'valley', 'trail', 'tent', 'firstSnow', 'scarf', 'bridge', 'lane', 'lanterns'),
      ...taken('busStop', 'cityNight', 'roofs', 'shop', 'train', 'pigeons', 'mint', 'seed', 'bees'),
      ...taken('catSofa', 'catBox', 'catMusic', 'catFridge', 'catWindow', 'catLunch', 'catBed', 'catYarn', 'catVet'),
      ...taken('catNight', 'catBlack', 'violin', 'onStage', 'crowd', 'castle', 'torch', 'belltower'),
    },
    copies: [600],
  },
  '600x800': {
    scenes: taken(
      ...([
        'kitchen',
        'noodles',
        'exhibition',
        'games',
        'guitar',
        'boardGames',
        'catWindow',
        'train',
        'hotpot',
      ] as const),
      ...(['trail', 'sea', 'lane', 'firstSnow', 'tent', 'dusk'] as const),
    ),
    copies: [],
  },
  '300x300': {
    scenes: {
      ...PORTRAITS,
      ...taken('mint', 'catNight', 'dumplings', 'harbour', 'summit', 'guitar', 'cat', 'peach'),
      ...taken('train', 'tram', 'swim', 'rain', 'stars', 'flameSea', 'iceCream'),
    },
    copies: [100, 200],
  },
  '540x480': { scenes: PARTIES, copies: [] },
  '750x420': {
    scenes: {
      ...taken('food', 'skies', 'cats', 'trips', 'bread', 'sleep'),
      ...taken('songs', 'riddles', 'chords', 'birds', 'trains', 'boards'),
    },
    copies: [],
  },
  '200x200': { scenes: SIGNS, copies: [] },
  '480x1500': { scenes: taken('castle', 'torch', 'tram'), copies: [] },
  '702x160': { scenes: BANNERS, copies: [] },
  '650x800': { scenes: POSTERS, copies: [] },
  '750x762': { scenes: BACKGROUNDS, copies: [] },
} satisfies Record<string, { scenes: Record<string, Scene | typeof PHOTOGRAPH>; copies: readonly number[] }>;

/**
 * The table uses satisfies instead of a type annotation, so its keys stay literal here.
 */
export type Size = keyof typeof PRINTS;
/**
 * Without the intersection, keyof could also yield numbers, which do not fit as names.
 */
export type SceneIn<Of extends Size> = keyof (typeof PRINTS)[Of]['scenes'] & string;
