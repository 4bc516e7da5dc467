import type { RecordOf } from '.';

/** What a ranking shows beside positions and scores; each has some of it. */
export interface RankingExtra {
  /** The user's distance from the next place; the type says from which one. */
  type?: number;
  gapValue?: number;
  /** How many days in a row the first one has won. */
  topNum?: number;
  /** When a past star won, and the month under which they stand. */
  date?: number;
  monthDate?: string;
  /** 1 for a giver who has bought diamonds. */
  isFirstRecharge?: number;
  /** What talents of a circle have done there. */
  affectCount?: number;
  sendPostCount?: number;
  replyCount?: number;
  /** What a guest does in the party. */
  roleType?: number;
  /** The character whose guards are listed. */
  roleInfo?: RecordOf<'IRoleItem'>;
}
