import { G, ke } from '../../framework';
import type { Proof } from '../../framework/requests/account';
import type { GameInfo } from '../../framework/requests/platform';
import type { ReportedUser } from '../../model';
import { countEntry } from '../../model/account/login/entries';
import { noteLogin } from '../../model/account/login/noteLogin';
import { askForGame, askForProof, StartError } from '../../model/account/login/proof';
import type { LoginRecord } from '../../model/account/login/send';
import { CommCacheKey } from '../../model/storage/keys';
import { lastHome } from '../../model/storage/lastHome';
import { noteFailedStart } from '../../ui/device/restart';
import { beginMessages, connectMessages } from './session/messages';
import { askToReconnect, recoverLogin } from './session/notConnected';
import { logInBySdk } from './session/sdk';
import { fetchUserInfo, refuseUser, spreadUserInfo } from './session/userInfo';

type OnFail = (error?: unknown) => void;

/**
 * The way from a login page to the home page begins here: the account server has just accepted the user, by whatever
 * method (`LoginRequest`). `kind` names the method.
 */
export async function handOverLogin(login: LoginRecord, kind: string, onFail: OnFail = () => {}): Promise<void> {
  countEntry();
  ke.AC.sdk.login.end();
  // A code is accepted only once: whatever fails from here on, the next start goes on with this login.
  if (kind && login.token) void G.LocalStorage.setItem(CommCacheKey.TOKEN, login.token);
  try {
    await G.openFeatures();
  } catch {
    askToReconnect();
    return onFail();
  }
  const loginType = kind.toLowerCase();
  const data = { ...login, loginType };
  // The native side has opened the login page, and goes on with `loginAsLaunched`, which waits for this.
  if (G.hasNativeLogin) ke.send('AFTER_PULL_UP_LOGIN', { data });
  else await loginSuccess(data, loginType, onFail);
}

/** Gets what the community wants to see of the user, then logs in there. `onFail` gets the error of a lost connection. */
export async function loginSuccess(login: LoginRecord, kind = '', onFail: OnFail = () => {}): Promise<void> {
  const hideLoading = ke.showLoading('res');
  let place: Awaited<ReturnType<typeof askForGame>>;
  let proof: Proof;
  try {
    place = await askForGame(login);
    proof = await askForProof(login, place.game);
  } catch (error) {
    noteFailedStart();
    hideLoading();
    onFail(error);
    if (!(error instanceof StartError)) return;
    // The next start would meet the same refusal, and offer no other login.
    if (kind && error.isRefusal) void G.LocalStorage.removeItem(CommCacheKey.TOKEN);
    ke.send('APP_START_ERROR', { code: error.code });
    return;
  }
  await noteLogin(login, kind);
  const { game, url } = place;
  const { token = '' } = login;
  const result = { ...proof, appId: game.appId, token, os: G.appInfo.platform, loginType: kind, url };
  await startLogin(G.startInit, game, hideLoading, result);
}

/**
 * Logs the user in to the community and continues with `start`, which opens the first screen (`startInit.ts` in
 * `src/app/start`). Without the `result` of the login pages, the SDK has them opened itself.
 */
export async function startLogin(
  start: (user: ReportedUser, game: object, config: object) => void,
  game: GameInfo = {},
  hideEarlierLoading?: () => void,
  result?: object,
): Promise<void> {
  beginMessages();
  try {
    await logInBySdk(result).finally(() => hideEarlierLoading?.());
  } catch (error) {
    return recoverLogin(error);
  }
  connectMessages();
  // The same look as before: two indicators in a row would seem to be two steps.
  const hideLoading = ke.showLoading('res');
  try {
    await keepToken(G.accCtrl.token ?? '');
    const info = await fetchUserInfo(game).catch(refuseUser);
    if (!info) return;
    spreadUserInfo(info);
    start(G.accCtrl.data, game, G.sdkCfg.appConfigData);
    G.chatListMgr?.initList();
  } finally {
    hideLoading();
  }
}

/** With it, the next start of the app logs in without the login page. */
async function keepToken(token: string): Promise<void> {
  await lastHome.takeOver(token);
  await G.LocalStorage.setItem(CommCacheKey.TOKEN, token);
  G.acInfo.token = token;
}
