import { G, ke } from '../../../framework';
import { stores } from '../appContext/stores';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';
import { clearIconBadge } from './badges';

/** The login has expired: stops everything that belongs to it, then opens the login page. */
export function endExpiredLogin(): void {
  G.CMiniApp_isOnline = 0;
  if (!G.isZirvol) ke.send('hide_mini_container');
  ke.send('CMINIAPP_SUBSCRIBE');
  stores.voice.actions.setCurVoice(null);
  DeeplinkUtil.updatePushUnread(0);
  clearIconBadge();
  G.messageStore?.actions.clearAllMsg();
  // Leaving the voice chat while the room still exists also switches off the microphone.
  G.VoiceManager?.exitRoom();
  stores.user.actions.logOut();
  G.modal.close();
  G.CPartyFloatBtn_Mgr.close();
  ke.send('ON_BEFORE_LOGOUT');
}
