import { G } from '../../framework';
import { isOwnId } from '../../model/account/own';
import { type Id, isSame } from '../../model/ids';
import type { RoomDetailCtrl } from '../../model/rooms/RoomDetailCtrl';

export const isOwner = (room: RoomDetailCtrl, accountId: Id | undefined = G.accCtrl.id): boolean =>
  isSame(room.ownerId, accountId);
export const isPartyManager = (room: RoomDetailCtrl, accountId: Id | undefined = G.accCtrl.id): boolean =>
  !!room.admins?.some((id) => isSame(id, accountId));

/** The user's role in the room, by the names in the statistics. */
export function roleInStatistics(room: RoomDetailCtrl): string {
  if (isOwner(room)) return '房主';
  return room.seats?.some(isOwnId) ? '麦位' : '观众';
}
