/*
 * Builds the tables of daily and growth tasks, reward boxes, achievements and check-ins, largely
 * from compact lists. `taskRows` turns the task lists into rows, while the names of the drawings
 * go separately into `TASK_THINGS`. Boxes get their ids and pictures from their position in
 * `BOXES`, and both daily tasks and check-ins refer to them through `BOX_IDS`. The tables are
 * computed when the module loads, so a constant must stay above the tables that use it.
 */
import { CURRENCY } from './currency';
import { type Amount, type ConfigTable, rowsOf } from './table';

export interface Task {
  title: string;
  /** The destination of the "Go" button. */
  jumpTo: number;
  /** The name of the picture: five digits. */
  icon: string;
  /**
   * Set for daily tasks only; the rows of growth tasks go without it.
   */
  sort?: number;
  /** 1 lets the task be marked as new, in China and elsewhere. */
  newLabel?: number;
  newLabel2?: number;
  rewards: readonly Amount[];
  /**
   * `taskRows` puts the very same array here as in `rewards`, so the two can't differ without a
   * further column in `TaskLine`.
   */
  rewards2: readonly Amount[];
}

const { gold, points, bean, diamond } = CURRENCY;

/**
 * The order matters, since `taskRows` and `TASK_THINGS` take the columns by position. `thing`
 * doesn't become part of a task's row.
 */
type TaskLine = readonly [
  id: number,
  title: string,
  jumpTo: number,
  icon: string,
  thing: string,
  rewards: readonly Amount[],
];

/**
 * Ids are unique only within one list, but pictures must differ across both, as `TASK_THINGS`
 * keeps one drawing per picture. The rewards here add up to 120 `points`, while the last daily box
 * needs 100.
 */
const DAILY: readonly TaskLine[] = [
  [
    1,
    'Post a moment',
    9,
    '00003',
    'camera-with-flash',
    [
      [points, 20],
      [gold, 50],
    ],
  ],
  [
    2,
    'Comment on a post',
    2,
    '00004',
    'memo',
    [
      [points, 10],
      [gold, 30],
    ],
  ],
  [
    3,
    'Like a post',
    2,
    '00005',
    'red-heart',
    [
      [points, 10],
      [gold, 20],
    ],
  ],
  [
    4,
    'Send a gift in a party',
    23,
    '00008',
    'wrapped-gift',
    [
      [points, 20],
      [gold, 50],
    ],
  ],
  [
    5,
    'Stay in a party for 3 minutes',
    24,
    '00009',
    'party-popper',
    [
      [points, 10],
      [bean, 50],
    ],
  ],
  [
    6,
    'Start your own party',
    25,
    '00010',
    'studio-microphone',
    [
      [points, 20],
      [bean, 100],
    ],
  ],
  [
    7,
    'Say hi to a new friend',
    7,
    '00011',
    'waving-hand',
    [
      [points, 10],
      [gold, 30],
    ],
  ],
  [
    8,
    'Post with your voice',
    15,
    '00012',
    'headphone',
    [
      [points, 20],
      [gold, 50],
    ],
  ],
];
const GROWTH: readonly TaskLine[] = [
  [
    1,
    'Complete your profile',
    8,
    '10001',
    'artist-palette',
    [
      [points, 50],
      [gold, 200],
    ],
  ],
  [
    2,
    'Record your voice signature',
    28,
    '10002',
    'microphone',
    [
      [points, 50],
      [gold, 200],
    ],
  ],
  [
    3,
    'Add 3 tags to your profile',
    30,
    '10006',
    'label',
    [
      [points, 30],
      [gold, 100],
    ],
  ],
  [
    4,
    'Join 3 circles',
    3,
    '10007',
    'compass',
    [
      [points, 30],
      [gold, 100],
    ],
  ],
  [
    5,
    'Make 5 friends',
    7,
    '10008',
    'handshake',
    [
      [points, 100],
      [gold, 300],
    ],
  ],
  [
    6,
    'Publish your Social Card',
    32,
    '10009',
    'love-letter',
    [
      [points, 50],
      [gold, 200],
    ],
  ],
  [
    7,
    'Top up for the first time',
    17,
    '10010',
    'gem-stone',
    [
      [points, 100],
      [diamond, 10],
    ],
  ],
];

/** The name of the drawing for each task's picture. */
export const TASK_THINGS: Readonly<Record<string, string>> = Object.fromEntries(
  [...DAILY, ...GROWTH].map(([, , , icon, thing]) => [icon, thing]),
);

/**
 * With `sorted`, the id doubles as the position: daily task 7 gets `sort: 7`, and as its id is in
 * `added`, both labels are 1. Growth task 1 gets neither, and the keys are then absent rather than
 * 0.
 */
const taskRows = (lines: readonly TaskLine[], sorted: boolean, added: readonly number[]): Record<number, Task> =>
  Object.fromEntries(
    lines.map(([id, title, jumpTo, icon, , rewards]) => {
      const label = added.includes(id) ? { newLabel: 1, newLabel2: 1 } : {};
      const task = { title, jumpTo, icon, ...label, rewards, rewards2: rewards };
      return [id, sorted ? { ...task, sort: id } : task];
    }),
  );

export interface Box {
  name: string;
  /** The picture of a locked box. */
  icon: string;
  /** The picture of a claimable box: [name, 2 for an animation, number of single pictures]. */
  icon_lock: readonly (readonly [name: string, kind: number, frames: number])[];
  icon_unlock: string;
  content: readonly Amount[];
}
const BOX_FRAMES = 20;
/**
 * Inserting a box anywhere but at the end renumbers those after it and shifts their pictures.
 * `$activeValues` and `$days` need as many entries as this list, since they are matched by
 * position.
 */
const BOXES: readonly (readonly [name: string, content: readonly Amount[]])[] = [
  ['Daily Activity 10', [[gold, 10]]],
  ['Daily Activity 30', [[gold, 30]]],
  [
    'Daily Activity 50',
    [
      [gold, 50],
      [bean, 50],
    ],
  ],
  [
    'Daily Activity 70',
    [
      [gold, 70],
      [bean, 70],
    ],
  ],
  [
    'Daily Activity 100',
    [
      [diamond, 2],
      [gold, 100],
    ],
  ],
];
export const BOX_TABLE: ConfigTable<Box> = {
  rows: Object.fromEntries(
    BOXES.map(([name, content], index) => {
      // Each box has a block of ten numbers: the third, at index 2, uses 20030 for `icon`, 20031
      // for `icon_lock` and 20032 for `icon_unlock`.
      const picture = (state: number) => String(20_010 + index * 10 + state);
      return [
        index + 1,
        { name, icon: picture(0), icon_lock: [[picture(1), 2, BOX_FRAMES]], icon_unlock: picture(2), content },
      ];
    }),
  ),
};
const BOX_IDS = BOXES.map((_, index) => index + 1);

interface BoxRow {
  /** The points of the day that open the box at the same position. */
  $activeValues: readonly number[];
  $boxes: readonly number[];
  $boxes2: readonly number[];
}
export const DAILY_TASKS: ConfigTable<Task, BoxRow> = {
  rows: taskRows(DAILY, true, [7, 8]),
  single: { $activeValues: [10, 30, 50, 70, 100], $boxes: BOX_IDS, $boxes2: BOX_IDS },
};
export const GROWTH_TASKS: ConfigTable<Task> = { rows: taskRows(GROWTH, false, [6]) };

interface Achievement {
  title: string;
  target: number;
  rewards: readonly Amount[];
}
/**
 * `rowsOf` takes the id first and matches the other values to the column names by position, so
 * both orders must change together. The number in each title is repeated by hand as the target.
 */
export const ACHIEVEMENTS: ConfigTable<Achievement> = {
  rows: rowsOf<Achievement>(
    ['title', 'target', 'rewards'],
    [
      [1, 'Host 10 parties', 10, [[gold, 500]]],
      [2, 'Post 50 moments', 50, [[gold, 500]]],
      [3, 'Be followed by 100 people', 100, [[diamond, 20]]],
    ],
  ),
};

interface CheckIn {
  rewards: readonly Amount[];
}
interface CheckInAwards {
  /** The number of check-ins that open the box at the same position. */
  $days: readonly number[];
  $box: readonly number[];
}
/**
 * The boxes are the same five as for daily tasks, so new contents in `BOXES` affect both. Box 3,
 * for example, goes with 14 check-ins here and with 50 points there.
 */
export const CHECK_IN: ConfigTable<CheckIn, CheckInAwards> = {
  rows: {
    1: {
      rewards: [
        [gold, 20],
        [points, 5],
      ],
    },
  },
  single: { $days: [3, 7, 14, 21, 28], $box: BOX_IDS },
};
