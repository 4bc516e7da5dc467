import { G, ke } from '../../../framework';
import { appStores } from '../appContext/stores';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';
import { clearIconBadge } from './badges';

/** The login has expired: stops everything that belongs to it, then opens the login page. */
export function endExpiredLogin(): void {
  G.isMiniAppOpen = 0;
  if (!G.isZirvol) ke.send('hide_mini_container');
  ke.send('CMINIAPP_SUBSCRIBE');
  appStores.voice.actions.setCurVoice(null);
  DeeplinkUtil.updatePushUnread(0);
  clearIconBadge();
  G.messageStore?.actions.clearAllMsg();
  // Leaving the voice chat while the room still exists also switches off the microphone.
  G.VoiceManager?.exitRoom();
  appStores.user.actions.logOut();
  G.modal.close();
  ke.send('ON_BEFORE_LOGOUT');
}
