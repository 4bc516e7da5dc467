import { type ConfigTable, rowsOf } from './table';

interface IntimacyTask {
  /** 18 a party, 33 the private chat, 34 a gift in that chat. */
  jumpTo: number;
  sort: number;
  /** Points for one completion. */
  rewards: number;
  /** Completions that count in a day. */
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
  /** Points at which the level begins. */
  intmate_Exp: number;
  /** Number of the scene that the two see from this level on. */
  scenes_Exp: number;
}
const LEVEL_STARTS = [0, 20, 60, 120, 200, 350, 520, 800, 1314, 2000, 3000, 5200];
const LEVELS_PER_SCENE = 3;
export const INTIMACY_LEVELS: ConfigTable<IntimacyLevel> = {
  rows: Object.fromEntries(
    LEVEL_STARTS.map((intmate_Exp, index) => [
      index + 1,
      { intmate_Exp, scenes_Exp: Math.floor(index / LEVELS_PER_SCENE) + 1 },
    ]),
  ),
};

interface Seat {
  /** Diamonds that unlock the seat; the first ones are free. */
  diamond: number;
}
export const INTIMACY_SEATS: ConfigTable<Seat> = {
  rows: Object.fromEntries([0, 0, 0, 99, 199, 299, 399, 520].map((diamond, index) => [index + 1, { diamond }])),
};
