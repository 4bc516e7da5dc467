/*
 * Turns a short list of thresholds and a formula into tables whose rows are numbered from 1.
 * Grades take both row and picture number from their place in the list, while charm and wealth
 * levels share one `medals` object.
 */
import { CURRENCY } from './currency';
import type { Amount, ConfigTable } from './table';

const { gold, bean, diamond } = CURRENCY;

interface Grade {
  /** Number of the picture. */
  expui: number;
  /** Points at which the grade begins. */
  exp: number;
  rewards: readonly Amount[];
}
/**
 * An entry put in the middle renumbers the grades after it and their pictures. The thresholds rise
 * from 0, so zero points already have a grade.
 */
const GRADES: readonly (readonly [exp: number, rewards: readonly Amount[]])[] = [
  [0, [[gold, 50]]],
  [100, [[gold, 100]]],
  [
    300,
    [
      [gold, 200],
      [3001, 1],
    ],
  ],
  [
    700,
    [
      [gold, 300],
      [bean, 100],
    ],
  ],
  [
    1500,
    [
      [gold, 500],
      [3002, 1],
    ],
  ],
  [
    3000,
    [
      [gold, 800],
      [bean, 300],
    ],
  ],
  [
    6000,
    [
      [gold, 1200],
      [3003, 1],
    ],
  ],
  [
    12_000,
    [
      [gold, 2000],
      [diamond, 10],
    ],
  ],
  [
    25_000,
    [
      [gold, 3000],
      [3004, 1],
    ],
  ],
  [
    50_000,
    [
      [diamond, 100],
      [3006, 1],
    ],
  ],
];
export const GRADE_TABLE: ConfigTable<Grade> = {
  rows: Object.fromEntries(GRADES.map(([exp, rewards], index) => [index + 1, { expui: index + 1, exp, rewards }])),
};

interface Medal {
  /** Number of the medal's picture. */
  expui: number;
}
const LEVELS = 60;
/**
 * Caps the formula: level 4 gives 1, level 10 gives 3, and level 60 would give 13 but stays at 12.
 */
const PICTURES = 12;
/** Five levels share a medal; the third begins with the levels of two digits. */
const medals: Record<number, Medal> = Object.fromEntries(
  Array.from({ length: LEVELS }, (_, index) => [
    index + 1,
    { expui: Math.min(PICTURES, Math.floor((index + 1) / 5) + 1) },
  ]),
);
export const CHARM_LEVELS: ConfigTable<Medal> = { rows: medals };
export const WEALTH_LEVELS: ConfigTable<Medal> = { rows: medals };
