import { G, ke } from '../../../framework';
import type { ReportedUser } from '../../../model';
import { CommCacheKey } from '../../../model/storage/keys';
import type { GameInfo } from '../account/loginSuccess';
import { forgetCommunity } from './forgetCommunity';
import { endFailedLogin, endMessages } from './logout';
import { forgetFinishedLogin } from './nativeLogin';
import { askToReconnect } from './notConnected';
import { report } from './report';
import { FINAL, fetchUserInfo, spreadUserInfo } from './userInfo';

const SOCKET_VOLUME = 100;

type Start = (user: ReportedUser, game: object, config: object) => void;

/** Connects the messages in parallel; the login doesn't wait for them. */
function connectMessages(): void {
  const im = G.imMgr;
  if (!im) return;
  const { appId_im, wsServerUrl } = ke.PROJ;
  const { uid = '', token = '' } = G.accCtrl.data;
  im.setCfg({ appId: appId_im, userId: uid });
  im.ws.connect([{ url: wsServerUrl, count: 1, volume: SOCKET_VOLUME }], (error) => {
    if (ke.isError(error)) return report('ws.connect', error);
    im.login(String(token), (refusal) => {
      if (!ke.isError(refusal)) return;
      report('ws.login', refusal);
      // The reconnection logic starts only when the connection is closed.
      im.ws.close();
    });
  });
}

async function settleIn(start: Start, game: GameInfo): Promise<void> {
  const token = G.accCtrl.token ?? '';
  await G.lastHome.takeOver(token);
  await G.LocalStorage.setItem(CommCacheKey.TOKEN, token);
  G.acInfo.token = token;
  const info = await fetchUserInfo(game).catch(refuseUser);
  if (!info) return;
  spreadUserInfo(info);
  start(G.accCtrl.data, game, G.sdkCfg.appConfigData);
  G.chatListMgr?.initList();
}

function refuseUser(error: unknown): undefined {
  const { status } = (error ?? {}) as { status?: number };
  if (status === FINAL.banned) ke.MSG.show(FINAL.banned);
  if (status === FINAL.banned || status === FINAL.expired) {
    G.NativeUtil.closePage();
    endFailedLogin();
    return;
  }
  report('giveUserInfo', error);
  askToReconnect();
}

/**
 * Logs the user in to the community and continues with `start`. Everything until the SDK's request for the login result
 * happens synchronously.
 */
export function startLogin(start: Start, game: GameInfo = {}, hideEarlierLoading?: () => void): void {
  endMessages();
  forgetFinishedLogin();
  G.imMgr = new ke.IM.IMMgr();
  G.imMgr.on(ke.IM.IMMgr.ON_OTHER_COMMUNITY, () => void forgetCommunity());
  if (G.ChatListMgr) G.chatListMgr = new G.ChatListMgr();
  G.sdk?.once('ON_CLIENT_LOGIN_FAIL', (event) => report('sdk.login', event));
  G.sdk?.once('ON_AFTER_SDK_LOGIN', ({ params }: { params?: { reportDataGeted?: Record<string, object> } }) => {
    if (params?.reportDataGeted) G.attribution = params.reportDataGeted;
  });
  G.sdk?.run('login', {}, (error) => {
    hideEarlierLoading?.();
    if (ke.isError(error)) {
      report('sdk.login', error);
      return askToReconnect(error);
    }
    connectMessages();
    const settled = settleIn(start, game);
    // The same look as before: two indicators in a row would seem to be two steps.
    const hideLoading = ke.showLoading('res');
    void settled.finally(hideLoading);
  });
}

/** A game's settings with which the native side has launched the app. */
interface LaunchSettings {
  gfsdkConfig?: { appId?: string };
  gameConfig?: { clid?: string; env?: string; gameId?: string; gameLang?: string; gameVersion?: string };
  appConfig?: { loadModels?: unknown; subPack?: unknown };
  zipConfig?: unknown;
}

/** The login of an app that was launched with a game's settings; the SDK opens the login pages itself. */
export function loginAsLaunched(isSilent = false): void {
  const {
    gfsdkConfig,
    gameConfig = {},
    appConfig = {},
    zipConfig,
  } = (G.appInfo.initParams?.data ?? {}) as LaunchSettings;
  const { clid: clId, env, gameId, gameLang, gameVersion } = gameConfig;
  const { loadModels: loadMode, subPack } = appConfig;
  const game = { appId: gfsdkConfig?.appId, clId, env, gameId, gameLang, gameVersion, loadMode, subPack, zipConfig };
  startLogin(G.startInit, game, isSilent ? undefined : ke.showLoading('res'));
}
