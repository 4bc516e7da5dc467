import { G, ke } from '../../../framework';
import { closeDialogsOfLogin, dlgTray, drawerTray } from '../../../framework/rx';
import { runningGame } from '../../../model/rooms/RunningGame';
import { lastHome } from '../../../model/storage/lastHome';
import { modal } from '../../../ui/panels/modal';
import { endMessages } from './messages';
import { report } from './report';

const BACKGROUND = 'userBackground';

/** Open panels would cover the login page. */
function closePanels(): void {
  modal.close();
  closeDialogsOfLogin();
  // Answers to this login's requests will never arrive.
  ke.loading.reset();
  for (const panel of [...dlgTray.panels, ...drawerTray.panels]) panel.destroy();
}

function backToLogin(): void {
  if (G.hasNativeLogin) G.loginAsLaunched(true);
  else G.moduleMgr.reset('LoginPhone');
}

/** Resets the SDK, including the token, then recreates everything that belongs to a login. */
function endLogin(forget: () => void): void {
  G.sdk?.run('logout', {}, () => {
    forget();
    closePanels();
    endMessages();
    // The number on the app's icon was theirs.
    G.NativeUtil.callNative('messageBadge', { unread: 0 });
    G.WsManager?.getInstance().disconnect();
    ke.releaseGMgr();
    ke.initGMgr();
    ke.getGMgr()?.initGwMgrUrl();
    G.sdk?.run('init', {}, (error) => {
      if (ke.isError(error)) report('sdk.init', error);
      backToLogin();
    });
  });
}

/** Resets everything after a failed login. */
export function endFailedLogin(): void {
  endLogin(() => runningGame.destroy?.());
}

/** Ends a session, after a logout or when the login has expired. */
export function goLogout(): void {
  endLogin(() => {
    void G.LocalStorage.removeItem(BACKGROUND);
    lastHome.forget();
  });
}
