import { SEX } from '../../data/config/sex';
import { ke } from '../../framework';
import { useData } from '../../framework/rx';
import type { GameVip, ItemBadge } from './rules';

/** The fields that components need of a user: a controller, or any record that has them. */
export interface ShownUser {
  accountId?: number | string;
  nickname?: string;
  remarkName?: string;
  sex?: number | string;
  headImage?: string;
  headFrame?: number | string;
  accountType?: number;
  followStatus?: number;
  voiceRoomBehave?: { roomId?: number | string; roomName?: string; roleType?: number; gameType?: number } | null;
  roleVipList?: readonly GameVip[];
  userBageList?: readonly ItemBadge[];
  wealthLvl?: number;
  vostaLvl?: number;
  data?: { isOnline?: number };
}

type Field = Exclude<keyof ShownUser, 'data'> | 'isOnline';

/** Redraws when one of the fields changes, if the user is a controller. */
export function useUser(user: ShownUser | undefined, fields: readonly Field[]): void {
  useData(user instanceof ke.Emitter ? user : undefined, fields);
}

export const nameOf = ({ remarkName, nickname }: ShownUser): string => remarkName || nickname || '';
export const isWoman = (user: ShownUser): boolean => Number(user.sex) === SEX.woman;

const LISTENER = 2;
/** Whether to show the ring of a voice room; by default not for listeners. */
export const isInRoom = ({ voiceRoomBehave }: ShownUser, countsListeners?: boolean): boolean =>
  !!voiceRoomBehave?.roomId && (voiceRoomBehave.roleType !== LISTENER || !!countsListeners);
