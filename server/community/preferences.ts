import { ANYBODY } from '../../src/data/config/match';
import { languageOf } from './words';
import type { Account } from './world';

/** A user's preferences for matches, as the app saves them. */
export interface Preferences {
  /** 1 men, 2 women, 3 everybody: for chats, stars and the wall. */
  likeType?: number;
  starrySkyLikeType?: number;
  expandWallLikeType?: number;
  /** A language, or "noLimit". */
  likeLangType?: string;
}
export const SEX_PREFERENCES = ['likeType', 'starrySkyLikeType', 'expandWallLikeType'] as const;

export const isPreferred = ({ sex }: Account, preference: unknown): boolean =>
  !Number(preference) || Number(preference) === ANYBODY || sex === Number(preference);

/** The users who write in the preferred language; if there are none, all of them. */
export function speaking<One>(
  found: readonly One[],
  { likeLangType }: Preferences,
  said: (one: One) => [text: string, writer?: Account],
) {
  const same = found.filter((one) => languageOf(...said(one)) === likeLangType);
  return same.length ? same : found;
}
