import { G } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import { shortenText } from '../../../ui/texts/shorten';
import { getIntimacySceneSrc, type PairRecord } from '../pair/records';

const LONGEST_NAME = 5;

export const nameOf = (user: AccountInfoCtrl | undefined): string =>
  shortenText((user && G.tryGetNickName(user.data)) || '', LONGEST_NAME);

export const openInvitations = (): void => G.moduleMgr.push('CInviteFriendsIntimate');

/** Without a level, the first scene is shown as a preview. */
export const sceneOf = ({ intimacyLvl = 0, intimacyType }: PairRecord): string | undefined =>
  getIntimacySceneSrc({ intimacyLvl: Math.max(1, intimacyLvl), intimacyType });
