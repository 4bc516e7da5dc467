import { GAME_STATUS } from '../../data/config/rooms';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { isOwnId } from '../../model/account/own';

const { PARTY_TYPE_QUIT } = CFG_ID.c_msgCode;

/**
 * Who leaves a party or their seat during its game gives the game up: players are asked first, also those who play with
 * another device. So are owners, whose party stays open, but goes on without them.
 */
export function askPlayer(leave: () => void): void {
  const room = G.roomDetailMgr.getCurRoomCtrl() ?? G.roomDetailMgr.playedElsewhere;
  const isPlaying = room?.gameTypeStatus === GAME_STATUS.running && room.seats?.some(isOwnId);
  if (isPlaying) ke.MSG.show(PARTY_TYPE_QUIT, leave);
  else leave();
}
