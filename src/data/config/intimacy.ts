import { worded } from '../lang/wording';
import { type ConfigTable, rowsOf } from './table';

/** When closeness falls on Mondays: at midnight in UTC-7, for which Chinese texts name the hour in Beijing. */
export const closenessFallsAt = (): string => worded('15', '0');

interface IntimacyTask {
  /** The destination: 18 a party, 33 the private chat, 34 a gift in that chat. */
  jumpTo: number;
  sort: number;
  /** Points for one completion. */
  rewards: number;
  /** The daily limit. */
  completeCount: number;
}
const UNLIMITED = 100_000;
export const INTIMACY_TASKS: ConfigTable<IntimacyTask> = {
  rows: rowsOf<IntimacyTask>(
    ['jumpTo', 'sort', 'rewards', 'completeCount'],
    [
      [10001, 33, 1, 5, 1],
      [10002, 33, 2, 1, 20],
      [10003, 18, 3, 10, 1],
      [10004, 18, 4, 1, 30],
      [10005, 34, 5, 10, 1],
      [10006, 34, 6, 1, UNLIMITED],
    ],
  ),
};

interface IntimacyLevel {
  /** The points needed for the level. */
  intmate_Exp: number;
  /** The number of the scene that is unlocked at this level. */
  scenes_Exp: number;
}
const LEVELS = 40;
/** From this many points on an invitation is free; the same number remains when a relation ends. */
export const MIN_FREE_CONFIRM_INTIMACY_EXP = 520;
const FIRST_STARTS = [0, 20, 60, 120, 200, 320, MIN_FREE_CONFIRM_INTIMACY_EXP];
const startOf = (level: number): number => {
  const above = level - FIRST_STARTS.length;
  return FIRST_STARTS[level - 1] ?? MIN_FREE_CONFIRM_INTIMACY_EXP + 180 * above + 20 * above ** 2;
};
/** The levels at which new scenes are unlocked. */
const SCENE_LEVELS = [1, 7, 18, 32] as const;
export const INTIMACY_LEVELS: ConfigTable<IntimacyLevel> = {
  rows: Object.fromEntries(
    Array.from({ length: LEVELS }, (_none, index) => [
      index + 1,
      {
        intmate_Exp: startOf(index + 1),
        scenes_Exp: SCENE_LEVELS.filter((level) => level <= index + 1).length,
      },
    ]),
  ),
};

/** The price of an invitation, in diamonds. */
export const INVITE_CARD_PRICE = 60;

interface Seat {
  /** The price of the slot in diamonds; the first ones are free. */
  diamond: number;
}
const SEATS = 21;
const FREE_SEATS = 3;
/** In diamonds. */
export const UNLOCK_SEAT_PRICE = 99;
export const INTIMACY_SEATS: ConfigTable<Seat> = {
  rows: Object.fromEntries(
    Array.from({ length: SEATS }, (_none, index) => [
      index + 1,
      { diamond: index < FREE_SEATS ? 0 : UNLOCK_SEAT_PRICE },
    ]),
  ),
};
