import { GRADE_TABLE } from '../src/data/config/levels';
import { levelOf, pointsFor } from './community/levels';
import type { Account, World } from './community/world';

interface Ladder {
  title: string;
  /** How to earn points. */
  rule: string;
  unit: string;
  pointsOf: (account: Account) => number;
  /** The points that each level needs, starting with the first. */
  steps: readonly number[];
}

const LEVELS = Array.from({ length: levelOf(Number.POSITIVE_INFINITY) }, (_, at) => pointsFor(at + 1));
const LADDERS: Readonly<Record<string, Ladder>> = {
  wealthlevel: {
    title: 'Wealth level',
    rule: 'Every gift that you give lifts this level: in parties, in chats and under posts.',
    unit: 'worth of gifts given',
    pointsOf: ({ wealth }) => wealth,
    steps: LEVELS,
  },
  vostanesslevel: {
    title: 'Charm level',
    rule: 'Every gift that others give you lifts this level, wherever you are.',
    unit: 'worth of gifts received',
    pointsOf: ({ charm }) => charm,
    steps: LEVELS,
  },
  level: {
    title: 'Levels',
    rule: 'Tasks bring points. Each new level has a reward in the level centre.',
    unit: 'points',
    pointsOf: ({ points }) => points,
    steps: Object.values(GRADE_TABLE.rows).map(({ exp }) => exp),
  },
};

const count = (value: number): string => value.toLocaleString('en');
/** Lists the next few levels, then every tenth. */
const isListed = (level: number, own: number, last: number): boolean =>
  level <= own + 4 ? level >= own - 1 : level % 10 === 0 || level === last;

/** Explains one type of level to a user: their progress, and what the next levels need. */
export function levelPage(world: World, accountId: string, kind: string): [title: string, body: string] | undefined {
  const ladder = Object.hasOwn(LADDERS, kind) ? LADDERS[kind] : undefined;
  const account = world.accounts.get(Number(accountId));
  if (!ladder || !account) return undefined;
  const { title, rule, unit, pointsOf, steps } = ladder;
  const points = pointsOf(account);
  const own = Math.max(1, steps.filter((from) => from <= points).length);
  const [from = 0, next] = [steps[own - 1], steps[own]];
  const share = next === undefined ? 1 : (points - from) / (next - from);
  const ahead = next === undefined ? 'Nobody stands higher.' : `${count(next - points)} more to level ${own + 1}`;
  const rows = steps.flatMap((begins, at) =>
    isListed(at + 1, own, steps.length)
      ? `<tr${at + 1 === own ? ' class="own"' : ''}><td>Level ${at + 1}<td>${count(begins)}</tr>`
      : [],
  );
  return [
    title,
    `<section><b>Level ${own}</b><span>${count(points)} ${unit}</span>
<progress value="${share}"></progress><span>${ahead}</span></section>
<p>${rule}</p><table><tr><th>Level<th>From</tr>${rows.join('')}</table>`,
  ];
}
