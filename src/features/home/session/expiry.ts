import { G, ke } from '../../../framework';
import { stores } from '../appContext/stores';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';
import { clearIconBadge } from './badges';

/** The server has ended the login: everything that still runs for it stops, then the login pages come. */
export function endExpiredLogin(): void {
  G.CMiniApp_isOnline = 0;
  if (!G.isZirvol) ke.send('hide_mini_container');
  ke.send('CMINIAPP_SUBSCRIBE');
  stores.voice.actions.setCurVoice(null);
  DeeplinkUtil.updatePushUnread(0);
  clearIconBadge();
  G.messageStore?.actions.clearAllMsg();
  // While the room still belongs to a login, the microphone goes off with it.
  G.VoiceManager?.exitRoom();
  stores.user.actions.logOut();
  G.modal.close();
  G.CPartyFloatBtn_Mgr.close();
  ke.send('ON_BEFORE_LOGOUT');
}
