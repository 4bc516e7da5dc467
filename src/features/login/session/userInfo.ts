import { NO_GAME_CHECKS } from '../../../data/config/partnerGame';
import { CFG_ID } from '../../../data/messages';
import type { LoginInfo } from '../../../data/requests/accounts';
import { G, ke } from '../../../framework';
import type { GameInfo } from '../../../framework/requests/platform';
import { givePushId } from '../../../ui/device/pushId';
import { askToReconnect } from './notConnected';
import { report } from './report';

const RETRIES = 10;
const RETRY_MS = 800;
/** A server that accepts requests but never answers must not block the login for all retries. */
const GIVE_UP_MS = 20_000;
/** Errors for which retrying is pointless. */
const FINAL = { banned: CFG_ID.c_msgCode.BANNED_USER_LOGIN, expired: CFG_ID.c_msgCode.NEED_LOGIN } as const;

const pause = (ms: number) => new Promise<void>((resolve) => void ke.setTimeout(() => resolve(), ms));

async function ask({ env, gameVersion: version }: GameInfo): Promise<LoginInfo> {
  const { platform, packChannelName: packageChannelName } = G.appInfo;
  const { packageId } = G.sdk?.getInitData() ?? {};
  const about = { env, version, platform, packageChannelName, packageId };
  return (await G.giveUserInfo(about)) ?? {};
}

const isFinal = (error: unknown): boolean =>
  Object.values<unknown>(FINAL).includes((error as { status?: unknown } | undefined)?.status);

/** Retries until the community answers; rejects with the last error. */
export async function fetchUserInfo(game: GameInfo): Promise<LoginInfo> {
  const start = performance.now();
  for (let left = RETRIES; ; left--) {
    try {
      return await ask(game);
    } catch (error) {
      ke.quietly(error);
      if (!left || isFinal(error) || performance.now() - start > GIVE_UP_MS) throw error;
      await pause(RETRY_MS);
    }
  }
}

/** The community doesn't let the user in, or never answers. */
export function refuseUser(error: unknown): undefined {
  const { status } = (error ?? {}) as { status?: number };
  if (status === FINAL.banned) ke.MSG.show(FINAL.banned);
  if (status === FINAL.banned || status === FINAL.expired) {
    G.NativeUtil.closePage();
    G.endFailedLogin();
    return;
  }
  report('giveUserInfo', error);
  askToReconnect();
}

const absolute = (path: string): string =>
  /^https?:/.test(path) ? path : ke.NET.joinUrl(String(ke.PROJ.fileHost), path);

/** Distributes the answer to all records that use it. */
export function spreadUserInfo(info: LoginInfo): void {
  if (info.headImage) G.accCtrl.setData({ headImage: absolute(info.headImage) });
  G.registerPackHooks?.();
  G.magameCommonSwitch = info.magameCommonSwitch || NO_GAME_CHECKS;
  G.partyCommonSwitch = {
    createPartyRoomHasPhoneNum: info.createPartyRoomHasPhoneNum ?? 0,
    createPartyRoomHasRealName: info.createPartyRoomHasRealName ?? 0,
  };
  const { shumeiOpen, appSwitch, openPosition } = info;
  G.bizInfoCtrl.setData({
    authRealNameSwitch_Arr: info.authRealNameSwitch ?? [],
    shumeiOpen,
    appSwitch,
    openPosition,
    isShowEarnings_Income: info.isShowEarnings,
    isShowWithdrawals_withdraw: info.isShowWithdrawals,
  });
  if (info.isDeviceGreyList) G.accCtrl.setData({ greyUser: info.isDeviceGreyList });
  const { gameId, channelId } = G.sdkCfg;
  ke.AC.sdk.setBaseConfig({ token: G.acInfo.token, gameId, channelId });
  givePushId();
}
