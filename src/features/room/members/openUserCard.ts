import { G } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomOper } from '../roomOper';
import {
  BACKPACK,
  chatWith,
  freeSeatOf,
  mention,
  openGifts,
  openMoreActions,
  openProfile,
  seatUsers,
  setAdmin,
  setMuted,
} from './memberActions';

/** The card that was requested last; while it loads, another member may be pressed. */
let wanted: AccountInfoCtrl | undefined;

/** Opens a member's card. */
export function openUserCard(user: AccountInfoCtrl, room: RoomDetailCtrl, oper: RoomOper, onShown?: () => void): void {
  const { roomUserFollowCtrl } = G;
  const show = (): void =>
    void G.modal.show('partyUser', {
      roomDetailCtrl: room,
      accountInfoCtrl: user,
      roomOperCtrl: oper,
      roomUserFollowCtrl,
      roomSeatCtrl: room.getSeatInfoCtr(user.accountId),
      onChatPress: () => chatWith(user),
      onGiftPress: (tab = 0) => openGifts(true, [{ ...user.data }], room, oper, tab),
      onBackPackPress: () => openGifts(false, seatUsers(room), room, oper, BACKPACK),
      onHeadPress: () => openProfile(user),
      onLeaveSeatPress: () => freeSeatOf(user, room),
      onMutePress: (isLocked: boolean) => setMuted(isLocked, user, room),
      onMorePress: () => openMoreActions(user, room),
      onSetOrRemoveAdminPress: (isSet: boolean) => setAdmin(room, user, isSet),
      onPartyMention: (member: AccountInfoCtrl) => mention(member, '个人资料卡片'),
    });
  wanted = user;
  const isAwaited = () => wanted === user && oper.data.isOnVoiceRoom;
  roomUserFollowCtrl.initDetail({ targetAccountId: user.accountId }, () => {
    if (!isAwaited()) return;
    show();
    onShown?.();
  });
}
