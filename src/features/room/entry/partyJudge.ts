import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { leaveParty } from './visit';

const ASK_TO_LEAVE = {
  owner: CFG_ID.c_msgCode.GAME_PATER_EXIT_OWNER,
  guest: CFG_ID.c_msgCode.GAME_PATER_EXIT,
} as const;

/** Users can't be in a voice room and a game at the same time: asks whether to leave the room. */
export function partyJudge(game: { appId: number | string }, goOn: () => void): void {
  ke.send('SHOW_LISTENER', { show: false });
  const judge = () => {
    const room = G.roomDetailMgr.getCurRoomCtrl();
    if (!room) return goOn();
    const left = () => {
      if (G.bizInfoCtrl.data.isFloatVoiceTag) ke.send('SHOW_LISTENER', { show: false });
      goOn();
    };
    const isOwner = isOwnId(room.ownerId);
    const leave = () => leaveParty(left);
    ke.MSG.show(isOwner ? ASK_TO_LEAVE.owner : ASK_TO_LEAVE.guest, leave);
  };
  ke.waitToSee((...answered) => G.maMgr.receiveList(game, ...answered), judge);
}
