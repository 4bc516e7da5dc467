import { G, ke } from '../../../framework';
import { VoiceManager } from '../audio/VoiceManager';
import { CParty_mgr } from './PartyMgr';

const GAME_RUNS = 2;

/** For good: out of the conversation, off the server's list, out of the sound. */
export function leaveRoom(): void {
  CParty_mgr.Im.disconnect((room) => {
    ke.emitter.emit('REMOVE_PARTY_LISTEN');
    if (room?.gameTypeStatus === GAME_RUNS) ke.emitter.emit('PARTY_GAME_SELF_END');
    G.biCommunity.event('chatroom_quit', { quit_entrance: '更多退出按钮' });
    VoiceManager.leaveRoom(room);
  });
}

/** The screen goes, the room stays: a floating button leads back. */
export function minimiseRoom(): void {
  G.moduleMgr.goBack();
  if (G.roomDetailMgr.getCurRoomCtrl()) G.CPartyFloatBtn_Mgr.show();
}
