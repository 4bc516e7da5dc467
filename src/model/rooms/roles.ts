import { G } from '../../framework';
import { isOwnId } from '../account/own';
import { type Id, isSame } from '../ids';
import type { RoomDetailCtrl } from './RoomDetailCtrl';

export const isOwner = (room: RoomDetailCtrl, accountId: Id | undefined = G.accCtrl.id): boolean =>
  isSame(room.ownerId, accountId);
export const isPartyManager = (room: RoomDetailCtrl, accountId: Id | undefined = G.accCtrl.id): boolean =>
  !!room.admins?.some((id) => isSame(id, accountId));

/** The user's rights in the room, for the statistics. */
export const rightsIn = (room: RoomDetailCtrl) => ({ is_creator: isOwner(room), is_admin: isPartyManager(room) });
/** Counts a press on one of the room's buttons. */
export const countPress = (room: RoomDetailCtrl, click_type: string): void =>
  G.biCommunity.event('chatroom_click', { click_type, ...rightsIn(room) });

/** The user's role in the room, by the names in the statistics. */
export function roleInStatistics(room: RoomDetailCtrl): string {
  if (isOwner(room)) return '房主';
  return room.seats?.some(isOwnId) ? '麦位' : '观众';
}
