import { MIN_FREE_CONFIRM_INTIMACY_EXP } from '../../../data/config/intimacy';
import { G, ke } from '../../../framework';
import { LAST_SCENE, nameOfKind } from '../pair/kinds';
import type { SpaceState } from './state';

/** The level at which each scene is unlocked. */
export const SCENES = [
  { level: 1, scene: 1 },
  { level: 7, scene: 2 },
  { level: 18, scene: 3 },
  { level: 32, scene: 4 },
  { level: LAST_SCENE, scene: LAST_SCENE },
] as const;
/** The highest unlocked scene. */
export const currentScene = ({ isConfirm, intimacyLvl = 0 }: Partial<SpaceState>): number =>
  isConfirm
    ? Math.max(
        0,
        SCENES.findLastIndex(({ level }) => level <= intimacyLvl),
      )
    : 0;

export const levelText = ({ isConfirm, intimacyLvl }: Partial<SpaceState>): string =>
  isConfirm || intimacyLvl ? `Lv.${intimacyLvl} ` : '';

/** The duration of the relation, or what is missing to start one. */
export function statusText(state: Partial<SpaceState>): string {
  const { isConfirm, intimacyType, establishDayCount: day = 0, intimacy = 0 } = state;
  const { LANG } = G;
  const { placeholder } = ke.STR;
  const missing = MIN_FREE_CONFIRM_INTIMACY_EXP - intimacy;
  if (isConfirm) return placeholder(LANG.intimacy_become_relation_num_day, { relation: nameOfKind(intimacyType), day });
  if (missing <= 0) return LANG.intimacy_free_certified_relation_1;
  return placeholder(LANG.intimacy_free_certified_relation, { num: missing });
}

/** In percent; 100 at the highest level. */
export const levelProgress = ({ curLvExp = 0, curLvNeedExp = 0 }: Partial<SpaceState>): number =>
  curLvNeedExp ? (curLvExp / curLvNeedExp) * 100 : 100;
