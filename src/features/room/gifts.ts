import { G } from '../../framework';
import type { AccountInfoCtrl } from '../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../model/rooms/RoomDetailCtrl';

type Id = number | string;
/** Who got something last time is chosen again. */
const lastChosen = new WeakMap<RoomDetailCtrl, readonly Id[]>();

/** To one person, or to whoever sits in the room. */
export function giveGifts(room: RoomDetailCtrl, user?: AccountInfoCtrl): void {
  const seated = room.getSeatInfoCtrlList().map((seat, index) => {
    const accountId = index === 0 ? room.ownerId : seat.accountId;
    return room.getAccountInfoCtrl(accountId)?.data ?? null;
  });
  G.CGiftPanel.show({
    ...{ ownerSys: G.GIFT_OWNER_SYS.voice_room, receiptID: room.id, biType: '7' },
    ...(user
      ? { visitors: [user.data], isAppointAcc: true }
      : { visitors: seated, selectedAccountIdList: lastChosen.get(room) }),
    onSelectGiftUsers: (ids) => void (user || lastChosen.set(room, ids)),
  });
}
