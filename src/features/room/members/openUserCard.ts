import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { modal } from '../../../ui/panels/modal';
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

/** Opens a member's card with their latest data. */
export function openUserCard(user: AccountInfoCtrl, room: RoomDetailCtrl, oper: RoomOper, onShown?: () => void): void {
  const { roomUserFollowCtrl } = G;
  const show = (): void =>
    void modal.show('partyUser', {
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
  ke.waitToSee<unknown>(
    (...answered) => roomUserFollowCtrl.initDetail({ targetAccountId: user.accountId }, ...answered),
    () => {
      // A notice may have opened another page meanwhile.
      if (!oper.data.isOnVoiceRoom) return;
      show();
      onShown?.();
    },
  );
}
