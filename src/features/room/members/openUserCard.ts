import { G } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { tellFailure } from '../../../model/failures';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomOper } from '../roomOper';
import {
  onPress_blacklist,
  onPress_chat,
  onPress_header,
  onPress_leaveSeat,
  onPress_More,
  onPress_mention,
  onPress_mute,
  onPress_report,
  onPress_SetOrRemoveAdmin,
  onPress_sendGift,
  seatUsers,
} from './memberActions';

const BACKPACK = 2;

/** Whose card was asked for last; until it comes, others may be pressed. */
let wanted: AccountInfoCtrl | undefined;

/** Somebody's card, with all that can be done from it in this room. */
export function openUserCard(user: AccountInfoCtrl, room: RoomDetailCtrl, oper: RoomOper): void {
  const { roomUserFollowCtrl } = G;
  const show = (): void =>
    void G.modal.show('partyUser', {
      ...{ roomDetailCtrl: room, accountInfoCtrl: user, roomOperCtrl: oper, roomUserFollowCtrl },
      roomSeatCtrl: room.getSeatInfoCtr(user.accountId),
      onReportPress: () => onPress_report(user),
      onChatPress: () => onPress_chat(user),
      onGiftPress: (tab = 0) => onPress_sendGift(true, [{ ...user.data }], room, oper, tab),
      onBackPackPress: () => onPress_sendGift(false, seatUsers(room), room, oper, BACKPACK),
      onBlacklistPress: () => onPress_blacklist(user, room),
      onHeadPress: () => onPress_header(user),
      onLeaveSeatPress: () => onPress_leaveSeat(user, room),
      onMutePress: (isLocked: boolean) => onPress_mute(isLocked, user, room),
      onMorePress: () => onPress_More(user, room),
      onSetOrRemoveAdminPress: (isSet: boolean) => onPress_SetOrRemoveAdmin(room, user, isSet),
      onPartyMention: (member: AccountInfoCtrl) => onPress_mention(member),
    });
  wanted = user;
  roomUserFollowCtrl.initDetail({ targetAccountId: user.accountId }, () => wanted === user && show(), tellFailure);
}
