import { G } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { getIntimacySceneSrc, type PairRecord } from '../pair/records';

const LONGEST_NAME = 5;

export const nameOf = (user: AccountInfoCtrl | undefined): string =>
  G.shortenText((user && G.tryGetNickName(user.data)) || '', LONGEST_NAME);

export const toInvitations = (): void => G.moduleMgr.push('CInviteFriendsIntimate');

/** Whoever is on no level yet sees where the first one leads. */
export const sceneOf = ({ intimacyLvl = 0, intimacyType }: PairRecord): string | undefined =>
  getIntimacySceneSrc({ intimacyLvl: Math.max(1, intimacyLvl), intimacyType });
