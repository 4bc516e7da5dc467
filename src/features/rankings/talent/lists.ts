import dayjs from 'dayjs';
import { RANKING, TALENT_RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import type { Place } from '../widgets/rules';

export type TalentOper = ke.Emitter<{
  /** 0 for the week, 1 for the month. */
  tapIndex: number;
  /** 0 influence, 1 posts, 2 replies. */
  typeIndex: number;
}>;

export interface TalentProps {
  rankingOperCtrl: TalentOper;
}

/** The rankings of a circle by week and month, each by influence, posts and replies. */
export const TALENTS = [TALENT_RANKING.week, TALENT_RANKING.month].map(
  ({ influence, posts, replies }) => [influence, posts, replies] as const,
);
const COUNTS = ['affectCount', 'sendPostCount', 'replyCount'] as const;

/** The user's own row is more recent than the list. */
export function shownOf(
  { accountId, value, ext }: Pick<Place, 'accountId' | 'value' | 'ext'>,
  oper: TalentOper,
): string {
  const key = COUNTS[oper.data.typeIndex ?? 0] ?? COUNTS[0];
  const own = isOwnId(accountId) ? ext?.[key] : undefined;
  return G.convertNum(Number(own ?? value ?? 0));
}

interface TalentPlace {
  tapIndex: number;
  typeIndex: number;
}
/** Finds the ranking by the parameters of a notice or link, or by the list's number. */
export function placeOfTalents(type?: number, listDateType = 0, listType = 0): TalentPlace {
  if (TALENTS[listDateType - 1]?.[listType - 1]) return { tapIndex: listDateType - 1, typeIndex: listType - 1 };
  const tapIndex = TALENTS.findIndex((lists) => lists.some((list) => list === type));
  if (tapIndex < 0) return { tapIndex: 0, typeIndex: 0 };
  return { tapIndex, typeIndex: (TALENTS[tapIndex] as readonly number[]).indexOf(type ?? 0) };
}
export const typeOfTalents = ({ data: { tapIndex = 0, typeIndex = 0 } }: TalentOper): number =>
  TALENTS[tapIndex]?.[typeIndex] ?? RANKING.talents;

export const stamp = (time: number = ke.DATE.now()): string => dayjs(time).format('YYYY-MM-DD  HH:mm:ss');
