import { LAST_RANK } from '../../../data/config/rankings';
import type { TextKey } from '../../../data/lang';
import { G, ke } from '../../../framework';

interface Period {
  activitySwitch?: number;
  showBeginTime?: unknown;
  showEndTime?: unknown;
}
/** An event outside its period can still be opened, with a message. */
export function warnAbout({ activitySwitch = 1, showBeginTime, showEndTime }: Period, now = ke.DATE.now()): void {
  if (now < Number(showBeginTime ?? 0)) ke.MSG.show(G.LANG.gradient_not_start);
  else if (now > Number(showEndTime ?? 0) || activitySwitch === 0) ke.MSG.show(G.LANG.gradient_end);
}

/** The user's position in an event. */
export interface EventStanding {
  type?: number;
  gapValue?: number;
}
const BELOW = 3;
const ABSENT = 4;
const GAPS: Readonly<Record<number, TextKey>> = {
  1: 'list_difference2',
  2: 'list_difference3',
  3: 'list_difference1',
  4: 'list_difference1',
};
const TWO_DIGITS = 10;
export const rankOf = (rank = 0): string => (rank > 0 && rank < TWO_DIGITS ? `0${rank}` : String(rank));

export function ownRank(rank: number | undefined, { type }: EventStanding = {}): string {
  const kind = type || BELOW;
  if (kind === ABSENT) return '-';
  return kind === BELOW ? `${LAST_RANK.event}+` : rankOf(rank);
}
export function gapText({ type, gapValue = 0 }: EventStanding = {}): string {
  const kind = type || BELOW;
  const text = GAPS[kind];
  return text ? ke.STR.placeholder(G.LANG[text], { num: kind === ABSENT ? '--' : gapValue }) : '';
}
