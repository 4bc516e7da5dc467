import { G, ke } from '../../../framework';
import { appStores } from '../../../model/shared/appStores';
import { modal } from '../../../ui/panels/modal';
import { DeeplinkUtil } from '../arrivals/DeeplinkUtil';

let stopWatch = (): void => {};

/**
 * Opens the login page when this login expires, also after the main tabs have closed: the teenager mode has none. They
 * stay mounted a little longer than their login, so the end of the next one is ignored.
 */
export function watchLogin(): void {
  G.endStartWatch();
  stopWatch();
  const login = ke.getGMgr();
  stopWatch = ke.hear({
    LOGIN_EXPIRE() {
      if (ke.getGMgr() !== login || !appStores.user.state.data.user.isLogin) return;
      stopWatch();
      endExpiredLogin();
    },
  });
}

export function closeGames(): void {
  G.isMiniAppOpen = 0;
  if (!G.isZirvol) ke.send('hide_mini_container');
  ke.send('CMINIAPP_SUBSCRIBE');
}

/** Stops everything that belongs to the login. */
function endExpiredLogin(): void {
  closeGames();
  appStores.voice.actions.setCurVoice(null);
  DeeplinkUtil.updatePushUnread(0);
  G.messageStore?.actions.clearAllMsg();
  // Leaving the voice chat while the room still exists also switches off the microphone.
  G.VoiceManager?.exitRoom();
  appStores.user.actions.logOut();
  modal.close();
  ke.send('ON_BEFORE_LOGOUT');
}
