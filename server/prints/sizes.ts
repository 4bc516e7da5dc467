import { ARCHES, BACKGROUNDS, BANNERS, CIRCLES, PARTIES, POSTERS, SIGNS } from '../scenes/covers';
import type { Scene } from '../scenes/draw';
import { PHOTOS } from '../scenes/photos';

const some = <Name extends string>(...names: readonly (Name & keyof typeof PHOTOS)[]) =>
  Object.fromEntries(names.map((name) => [name, PHOTOS[name]])) as Pick<typeof PHOTOS, Name & keyof typeof PHOTOS>;

/** The scenes that exist in each size. Lists use small copies of the large ones. */
export const PRINTS = {
  '800x600': { scenes: PHOTOS, copies: [600] },
  '600x800': {
    scenes: some(
      ...(['kitchen', 'exhibition', 'games', 'guitar', 'noodles', 'trail', 'boardGames', 'market'] as const),
      ...(['sea', 'catWindow', 'lane', 'firstSnow', 'tent', 'dusk', 'nightShift', 'train'] as const),
    ),
    copies: [],
  },
  '300x300': { scenes: some('swim', 'rain', 'stars', 'train', 'vinyl', 'tram', 'flameSea', 'iceCream'), copies: [] },
  '540x480': { scenes: PARTIES, copies: [] },
  '750x420': { scenes: CIRCLES, copies: [] },
  '200x200': { scenes: SIGNS, copies: [] },
  '480x1500': { scenes: some('lane', 'peak', 'harbour'), copies: [] },
  '702x160': { scenes: BANNERS, copies: [] },
  '750x300': { scenes: ARCHES, copies: [] },
  '650x800': { scenes: POSTERS, copies: [] },
  '750x762': { scenes: BACKGROUNDS, copies: [] },
} satisfies Record<string, { scenes: Record<string, Scene>; copies: readonly number[] }>;

export type Size = keyof typeof PRINTS;
export type SceneIn<Of extends Size> = keyof (typeof PRINTS)[Of]['scenes'] & string;
