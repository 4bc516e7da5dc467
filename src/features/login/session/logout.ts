import { G, ke } from '../../../framework';
import { closeDialogsOfLogin, dlgTray, drawerTray } from '../../../framework/rx';
import { report } from './report';

const BACKGROUND = 'userBackground';

/** The messages of the account that leaves must not reach the next one. */
export function endMessages(): void {
  G.CImMgr?.destroy();
  G.CChatListMgr?.destroy();
  G.CImMgr = undefined;
  G.CChatListMgr = undefined;
}

/** What the user had open lies above all screens, the login page included. */
function closePanels(): void {
  G.modal.close();
  closeDialogsOfLogin();
  // What this login still waited for never reaches it.
  ke.loading.reset();
  for (const panel of [...dlgTray.panels, ...drawerTray.panels]) panel.destroy();
}

function backToLogin(): void {
  if (G.CUseNewLogin) G.loginWithoutGame(true);
  else G.moduleMgr.reset('LoginPhone');
}

/** The SDK forgets the user, token included; then everything that belongs to the login is made anew. */
function endLogin(forget: () => void): void {
  G.sdk?.run('logout', {}, () => {
    forget();
    closePanels();
    endMessages();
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

/** The way back from a login that did not succeed. */
export function endFailedLogin(): void {
  endLogin(() => G.CWG_mgr?.destroy?.());
}

/** Ends a running session: the user leaves, or the login has expired. */
export function goLogout(): void {
  endLogin(() => {
    void G.LocalStorage.removeItem(BACKGROUND);
    G.lastHome.forget();
  });
}
