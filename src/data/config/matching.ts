/*
 * Holds the settings for matching users: which constellations suit each other, row by row, and one
 * set of numbers for the whole table. The constellations are written as bare lists and become rows
 * through `rowsOf`, while the numbers are attached as `single`.
 */
import { type ConfigTable, rowsOf } from './table';

interface Constellation {
  constellation_Name: string;
  /** [constellation, 2 for a good match and 1 for its own]. */
  constellation_Match: readonly (readonly [constellation: number, match: 1 | 2])[];
}
/**
 * The six weights add up to 100 (10 + 5 + 30 + 15 + 20 + 20), so raising one without lowering
 * another changes that total. `MATCHING.single` is this same object, and its type follows from the
 * fields here.
 */
export const STRATEGY = {
  $match_Number: [10, 10],
  /** The delay in seconds before the first and the second request. */
  $wait_Time_Low: 3,
  $wait_Time_High: 20,
  $pool_Number: 10,
  $offline_Time: 24,
  $filter_Days: 60,
  $filter_Frequency: 50,
  $constellation_Weights: 10,
  $topic_Weights: 5,
  $label_Weights: 30,
  $attractive_Weights: 15,
  $reply_Weights: 20,
  $chat_Weights: 20,
};
/**
 * The names stand in the order of the values after each row's number, so the two must change
 * together. Matches are listed per row and needn't be mutual: row 3 names 5, but row 5 doesn't
 * name 3.
 */
export const MATCHING: ConfigTable<Constellation, typeof STRATEGY> = {
  rows: rowsOf<Constellation>(
    ['constellation_Name', 'constellation_Match'],
    [
      [
        1,
        '白羊',
        [
          [5, 2],
          [9, 2],
          [1, 1],
        ],
      ],
      [
        2,
        '金牛',
        [
          [6, 2],
          [10, 2],
          [7, 2],
          [2, 1],
        ],
      ],
      [
        3,
        '双子',
        [
          [7, 2],
          [11, 2],
          [5, 2],
          [3, 1],
        ],
      ],
      [
        4,
        '巨蟹',
        [
          [11, 2],
          [8, 2],
          [4, 2],
        ],
      ],
      [
        5,
        '狮子',
        [
          [1, 2],
          [9, 2],
          [5, 1],
        ],
      ],
      [
        6,
        '处女',
        [
          [10, 2],
          [2, 2],
          [6, 1],
        ],
      ],
      [
        7,
        '天秤',
        [
          [3, 2],
          [11, 2],
          [7, 1],
        ],
      ],
      [
        8,
        '天蝎',
        [
          [4, 2],
          [12, 2],
          [10, 2],
          [2, 2],
          [8, 1],
        ],
      ],
      [
        9,
        '射手',
        [
          [1, 2],
          [5, 2],
          [3, 2],
          [9, 1],
        ],
      ],
      [
        10,
        '摩羯',
        [
          [2, 2],
          [6, 2],
          [8, 2],
          [10, 1],
        ],
      ],
      [
        11,
        '水瓶',
        [
          [7, 2],
          [3, 2],
          [1, 2],
          [9, 2],
          [5, 2],
          [11, 1],
        ],
      ],
      [
        12,
        '双鱼',
        [
          [4, 2],
          [8, 2],
          [12, 2],
        ],
      ],
    ],
  ),
  single: STRATEGY,
};
