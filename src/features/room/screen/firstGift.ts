import { ITEM_TYPE } from '../../../data/config/items';
import { G, ke } from '../../../framework';
import { useHear } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { BACKPACK, openGifts, seatUsers } from '../members/memberActions';
import type { Content } from '../messages/content';
import { FirstGiftNotice } from '../panels/FirstGiftNotice';
import type { RoomOper } from '../roomOper';

const FIRST_GIFT = 'RECV_FIRST_DRESS_GIFT_GUIDE_MAP';
const PENDING = 1;
const SHOWN = -1;
const AGAIN_MS = 3000;

/** When the user receives their first wearable item, the room explains where to find it. */
export async function noteFirstGift({ itemId, receiveAccountIds = [] }: Content): Promise<void> {
  const { id = '' } = G.accCtrl;
  const isFrame = ke.D.get<{ itemType?: number }>('c_item', Number(itemId))?.itemType === ITEM_TYPE.avatarFrame;
  if (!isFrame || !receiveAccountIds.some((who) => isSame(who, id))) return;
  const guides = ke.recordFromJson<Record<string, number>>(await G.LocalStorage.getItem(FIRST_GIFT));
  if (guides[id]) return;
  await G.LocalStorage.setItem(FIRST_GIFT, JSON.stringify({ ...guides, [id]: PENDING }));
  ke.send('PARTY_DRESS_GIFT_RECEIVE');
}

/** Shows that explanation. */
export function useFirstGift(room: RoomDetailCtrl, oper: RoomOper): void {
  const guide = async (): Promise<void> => {
    if (!oper.data.isOnVoiceRoom) return;
    // The user may be writing.
    if (G.isPartyPanelOpen) return void ke.setTimeout(guide, AGAIN_MS);
    const { id = '' } = G.accCtrl;
    const guides = ke.recordFromJson<Record<string, number>>(await G.LocalStorage.getItem(FIRST_GIFT));
    if (guides[id] !== PENDING) return;
    await G.LocalStorage.setItem(FIRST_GIFT, JSON.stringify({ ...guides, [id]: SHOWN }));
    const onGiftPress = () => {
      // The gifts may be open, on another tab.
      ke.send('UNCOVER_PAGE');
      openGifts(false, seatUsers(room), room, oper, BACKPACK);
    };
    FirstGiftNotice.show({ onGiftPress });
  };
  useHear({
    PARTY_HOME_PAGE_ACTIVE_STATE: () => void guide(),
    PARTY_DRESS_GIFT_RECEIVE: () => void guide(),
    APP_STATE_CHANGED: ({ status }) => {
      if (status === 'alive') void guide();
    },
  });
}
