import { BACKGROUNDS, BANNERS, CIRCLES, PARTIES, POSTERS, SIGNS } from '../scenes/covers';
import type { Scene } from '../scenes/draw';
import { PHOTOS } from '../scenes/photos';
import { PORTRAITS } from '../scenes/portraits';

const some = <Name extends string>(...names: readonly (Name & keyof typeof PHOTOS)[]) =>
  Object.fromEntries(names.map((name) => [name, PHOTOS[name]])) as Pick<typeof PHOTOS, Name & keyof typeof PHOTOS>;

/** Files in `server/photographs/<size>`, which are served as they are. */
export const PHOTOGRAPH = 'photograph';
const taken = <Name extends string>(...names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, PHOTOGRAPH])) as Record<Name, typeof PHOTOGRAPH>;

/** The pictures that exist in each size. Lists use small copies of the large ones. */
export const PRINTS = {
  '800x600': {
    scenes: {
      ...PHOTOS,
      ...taken('beans', 'croissant', 'dumplings', 'iceCream', 'noodles', 'teahouse', 'tiramisu', 'mint'),
      ...taken('dusk', 'flame', 'flameRoofs', 'fog', 'duck', 'duckling', 'ducks', 'rainbow', 'rain', 'stars'),
      ...taken('beachFire', 'flameSea', 'harbour', 'palms', 'parasol', 'pier', 'sea', 'shells', 'swim'),
      ...taken('peak', 'summit', 'valley', 'trail', 'tent', 'firstSnow', 'scarf', 'bridge', 'lane', 'lanterns'),
      ...taken('busStop', 'catNight', 'cityNight', 'roofs', 'shop'),
    },
    copies: [600],
  },
  '600x800': {
    scenes: {
      ...some('kitchen', 'exhibition', 'games', 'guitar', 'boardGames', 'market', 'catWindow', 'train'),
      ...taken('noodles', 'trail', 'sea', 'lane', 'firstSnow', 'tent', 'dusk'),
    },
    copies: [],
  },
  '300x300': {
    scenes: {
      ...PORTRAITS,
      ...taken('mint', 'catNight', 'dumplings', 'harbour', 'summit'),
      ...some('train', 'vinyl', 'tram'),
      ...taken('swim', 'rain', 'stars', 'flameSea', 'iceCream'),
    },
    copies: [100, 200],
  },
  '540x480': { scenes: PARTIES, copies: [] },
  '750x420': { scenes: { ...CIRCLES, ...taken('food', 'skies', 'cats', 'trips', 'bread', 'sleep') }, copies: [] },
  '200x200': { scenes: SIGNS, copies: [] },
  '480x1500': { scenes: some('castle', 'torch', 'tram'), copies: [] },
  '702x160': { scenes: BANNERS, copies: [] },
  '650x800': { scenes: POSTERS, copies: [] },
  '750x762': { scenes: BACKGROUNDS, copies: [] },
} satisfies Record<string, { scenes: Record<string, Scene | typeof PHOTOGRAPH>; copies: readonly number[] }>;

export type Size = keyof typeof PRINTS;
export type SceneIn<Of extends Size> = keyof (typeof PRINTS)[Of]['scenes'] & string;
