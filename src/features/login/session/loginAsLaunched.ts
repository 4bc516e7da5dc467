import { G, ke } from '../../../framework';
import { startLogin } from '../login';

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
  void startLogin(G.startInit, game, isSilent ? undefined : ke.showLoading('res'));
}
