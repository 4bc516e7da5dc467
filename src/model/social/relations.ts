import { G } from '../../framework';

const NAME_KEYS = {
  1: 'intimacy_cp',
  2: 'intimacy_confidant',
  3: 'intimacy_brother',
  4: 'intimacy_girlfriend',
} as const;
const UPDATE_KEYS = {
  1: 'relation_cp',
  2: 'relation_confidant',
  3: 'relation_brother',
  4: 'relation_girlfriend',
} as const;
type Relation = keyof typeof NAME_KEYS;

/** Texts depend on the language, so they are looked up when they are shown. */
const named = (keys: Readonly<Record<Relation, keyof typeof G.LANG>>): Readonly<Record<string, string>> =>
  Object.defineProperties(
    Object.create(null),
    Object.fromEntries(Object.entries(keys).map(([type, key]) => [type, { enumerable: true, get: () => G.LANG[key] }])),
  );

/** The names of relations. */
export const relationNames = named(NAME_KEYS);
export const relationUpdateNames = named(UPDATE_KEYS);
export const friendPictures: Readonly<Record<string, string>> = { 2: 'hp_card_3', 3: 'hp_card_2', 4: 'hp_card_1' };
export const relationTextColours: Readonly<Record<string, string>> = {
  1: '#FF6F8E',
  2: '#9A92FF',
  3: '#5C94FF',
  4: '#FF8970',
};

const SCENES = {
  cp: ['intimacy_cp_scenes_1', 'intimacy_cp_scenes_2', 'intimacy_cp_scenes_3', 'intimacy_cp_scenes_4'],
  others: [
    'intimacy_relation_scenes_1',
    'intimacy_relation_scenes_2',
    'intimacy_relation_scenes_3',
    'intimacy_relation_scenes_4',
  ],
} as const;
/** The name of the scene for a relation of that level. */
export function sceneName(relation: unknown, level: unknown): string {
  const key = SCENES[String(relation) === '1' ? 'cp' : 'others'][Number(level) - 1];
  return key ? G.LANG[key] : '';
}
