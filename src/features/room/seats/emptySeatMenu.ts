import { LOCKED } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Drawer, Panel, Tray } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner, isPartyManager } from '../../../model/rooms/roles';
import { showActions } from '../panels/ActionSheet';
import { roomSeats } from './roomSeats';

interface Props {
  /** -1 for a locked seat. */
  status?: number | null;
  index: number;
  /** 1 if the viewer has no seat. */
  managerStatus?: number | null;
  targetAccountId?: Id | null;
  drawerTray?: Tray<Panel>;
  roomDetailCtrl: RoomDetailCtrl;
}

const { CONCURRENT_PROCESSING } = CFG_ID.c_msgCode;
const GAME_FORBIDS = {
  open: CFG_ID.c_msgCode.PARTY_TYPE_UNPERMIT_ADD_GAMER,
  close: CFG_ID.c_msgCode.PARTY_TYPE_GAME_ADMIN_HOST_ERR,
} as const;

/** The menu of an empty seat, for the owner and administrators. */
export const emptySeatMenu = {
  show({ status, index, managerStatus, targetAccountId, drawerTray, roomDetailCtrl: room }: Props): Drawer {
    const isClosed = status === LOCKED;
    const { open_mic, close_mic, on_mic, change_seat } = G.LANG;
    const change = () => {
      if (!isOwner(room) && !isPartyManager(room)) return void ke.MSG.show(CONCURRENT_PROCESSING);
      if (G.isPartyGameModule()) return void ke.MSG.show(GAME_FORBIDS[isClosed ? 'open' : 'close']);
      room.updateSeatEnable({ targetAccountId, index, status: isClosed ? null : LOCKED });
    };
    const sit = {
      title: managerStatus ? on_mic : change_seat,
      onPress: () => roomSeats.takeSeat(index),
    };
    const actions = [
      ...(isPartyManager(room) && !isClosed ? [sit] : []),
      { title: isClosed ? open_mic : close_mic, onPress: change },
    ];
    return showActions(actions, drawerTray);
  },
};
