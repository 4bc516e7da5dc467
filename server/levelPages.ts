/*
 * Builds the page that shows a user how far they are on one of three ladders of levels. levelsOf
 * hands out an address with a signed code, and levelPage accepts a path only if it can compute the
 * same code again. It then picks the ladder by the end of the path, reads the user's points from
 * the account and compares them with the ladder's steps. The words follow the reader's language,
 * while the points are those of the account in the path.
 */
import { GRADE_TABLE } from '../src/data/config/levels';
import { levelOf, pointsFor } from './community/levels';
import { inLanguageOf, type Words } from './community/words';
import type { Account, World } from './community/world';

interface Ladder {
  words: Words<{
    title: string;
    /** How to earn points. */
    rule: string;
    /** The user's points, with what they count. */
    sum: (points: string) => string;
  }>;
  pointsOf: (account: Account) => number;
  /** The points that each level needs, starting with the first. */
  steps: readonly number[];
}

const UNCOUNTED = {
  en: "Only those in anonymous chats don't count: somebody could recognize you by them.",
  zh: '只有匿名聊天中的礼物不计入，以免别人因此认出你。',
};
/**
 * Index 0 holds level 1, hence at + 1. The level for infinitely many points serves as the number
 * of levels.
 */
const LEVELS = Array.from({ length: levelOf(Number.POSITIVE_INFINITY) }, (_, at) => pointsFor(at + 1));
/**
 * The keys are the last part of a page's path, so renaming one breaks the addresses that end in
 * it.
 */
const LADDERS: Readonly<Record<string, Ladder>> = {
  wealthlevel: {
    words: {
      en: {
        title: 'Wealth Level',
        rule: `Every gift that you give lifts this level: in parties, in chats and under posts. ${UNCOUNTED.en}`,
        sum: (points) => `Wealth Points: ${points}`,
      },
      zh: {
        title: '财富等级',
        rule: `在派对、聊天和动态中送出的每份礼物都会提升这个等级。${UNCOUNTED.zh}`,
        sum: (points) => `财富值：${points}`,
      },
    },
    pointsOf: ({ wealth }) => wealth,
    steps: LEVELS,
  },
  vostanesslevel: {
    words: {
      en: {
        title: 'Vostaness Level',
        rule: `Every gift that others give you lifts this level. ${UNCOUNTED.en}`,
        sum: (points) => `Vostaness: ${points}`,
      },
      zh: {
        title: '魅力等级',
        rule: `别人送你的每份礼物都会提升这个等级。${UNCOUNTED.zh}`,
        sum: (points) => `魅力值：${points}`,
      },
    },
    pointsOf: ({ charm }) => charm,
    steps: LEVELS,
  },
  level: {
    words: {
      en: {
        title: 'Levels',
        rule: 'Tasks and gifts bring points. Each new level has a reward in the Level Center.',
        sum: (points) => `${points} points`,
      },
      zh: {
        title: '等级',
        rule: '完成任务、赠送礼物都可以获得积分。每升一级，等级中心都有奖励。',
        sum: (points) => `${points} 积分`,
      },
    },
    pointsOf: ({ points }) => points,
    steps: Object.values(GRADE_TABLE.rows).map(({ exp }) => exp),
  },
};

const PROGRESS: Words<{
  level: (level: number) => string;
  from: string;
  /**
   * Takes the points already formatted by count, and the level to be reached, not the present one.
   */
  missing: (points: string, level: number) => string;
  highest: string;
}> = {
  en: {
    level: (level) => `Level ${level}`,
    from: 'From',
    missing: (points, level) => `${points} more to level ${level}`,
    highest: 'You have reached the highest level.',
  },
  zh: {
    level: (level) => `${level} 级`,
    from: '所需',
    missing: (points, level) => `距离 ${level} 级还差 ${points}`,
    highest: '已是最高等级。',
  },
};

const count = (value: number): string => value.toLocaleString('en');
/** Lists the next few levels, then every tenth. */
const isListed = (level: number, own: number, last: number): boolean =>
  level <= own + 4 ? level >= own - 1 : level % 10 === 0 || level === last;

/**
 * The id comes as a number from an account and as a string from a path; both give the same text
 * and so the same signature. That must be made of word characters, as levelPage matches no others.
 */
const codeOf = (world: World, accountId: unknown): string => `${accountId}-${world.sign(`levels of ${accountId}`)}`;
/** Where a user's own pages are. Nobody else learns their exact sums, so the address can't be guessed. */
export const levelsOf = (world: World, { id }: Account): string => `/pages/levels/${codeOf(world, id)}`;

/** Explains one type of level to a user: their progress, and what the next levels need. */
export function levelPage(
  world: World,
  path: string,
  reader: { lang?: string },
): [title: string, body: string] | undefined {
  // Expects the address without /pages but with the kind and a slash at its end:
  // /levels/42-ab1/level/ gives the code 42-ab1, the id 42 and the kind level. For any other form
  // the kind stays empty, which no ladder has.
  const [, code = '', accountId, kind = ''] = path.match(/^\/levels\/((\d+)-\w+)\/(\w+)\/$/) ?? [];
  // Without hasOwn, a kind such as "constructor" would find something that every object inherits.
  const ladder = Object.hasOwn(LADDERS, kind) ? LADDERS[kind] : undefined;
  const account = world.accounts.get(Number(accountId));
  if (!ladder || !account || code !== codeOf(world, accountId)) return undefined;
  const { words, pointsOf, steps } = ladder;
  const { title, rule, sum } = inLanguageOf(reader, words);
  const { level, from: needed, missing, highest } = inLanguageOf(reader, PROGRESS);
  const points = pointsOf(account);
  // Counts the steps reached, which gives the level only while they ascend. With steps 0, 100 and
  // 300, 150 points reach two, so level 2; below the first step it is still level 1.
  const own = Math.max(1, steps.filter((from) => from <= points).length);
  const [from = 0, next] = [steps[own - 1], steps[own]];
  // In that example 50 of 200 points are done, so 0.25, and 150 are missing to level 3. On the
  // highest level there is no next step, and the bar is full.
  const share = next === undefined ? 1 : (points - from) / (next - from);
  const ahead = next === undefined ? highest : missing(count(next - points), own + 1);
  // On level 12 of 45 this lists 11 to 16, then 20, 30, 40 and 45.
  const rows = steps.flatMap((begins, at) =>
    isListed(at + 1, own, steps.length)
      ? `<tr${at + 1 === own ? ' class="own"' : ''}><td>${level(at + 1)}<td>${count(begins)}</tr>`
      : [],
  );
  return [
    title,
    `<section><b>${level(own)}</b><span>${sum(count(points))}</span>
<progress value="${share}"></progress><span>${ahead}</span></section>
<p>${rule}</p><table><tr><th>${title}<th>${needed}</tr>${rows.join('')}</table>`,
  ];
}
