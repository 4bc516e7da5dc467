import { G, ke } from '../../../framework';
import type { GameInfo } from '../account/loginSuccess';
import { givePushId } from './service';

const RETRIES = 10;
const RETRY_MS = 800;
/** A server that takes requests and never answers must not hold the login for all retries. */
const GIVE_UP_MS = 20_000;
/** Refusals that no retry can change. */
export const FINAL = { banned: 4185, expired: 10 } as const;

/** What the community says of the user beyond their account. */
interface UserInfo {
  headImage?: string;
  authRealNameSwitch?: unknown[];
  magameCommonSwitch?: Record<string, GameSwitches>;
  createPartyRoomHasPhoneNum?: number;
  createPartyRoomHasRealName?: number;
  shumeiOpen?: number;
  appSwitch?: string | number;
  openPosition?: string | number;
  isShowEarnings?: number;
  isShowWithdrawals?: number;
  isDeviceGreyList?: number;
}
/** Values of `G.SwitchValue`. */
interface GameSwitches {
  antiAddictionType: number;
  realNameType: number;
}

/** Checks that games ask for, by the id of the game. */
export const magameCommonSwitch: Readonly<Record<string, GameSwitches>> = {
  139: { antiAddictionType: 0, realNameType: 0 },
};
/** What opening a party room asks for. */
export const partyCommonSwitch = { createPartyRoomHasPhoneNum: 0, createPartyRoomHasRealName: 0 };

const pause = (ms: number) => new Promise<void>((resolve) => void ke.setTimeout(() => resolve(), ms));

/** A login that has expired meanwhile ends the wait: the request itself is then never answered. */
function ask({ env, gameVersion: version }: GameInfo): Promise<UserInfo> {
  const { platform, packChannelName: packageChannelName } = G.appInfo;
  const { packageId } = G.sdk?.getInitData() ?? {};
  return new Promise((resolve, reject) => {
    const stop = ke.hear({ LOGIN_EXPIRE: () => reject({ status: FINAL.expired }) });
    G.giveUserInfo<UserInfo>({ env, version, platform, packageChannelName, packageId })
      .then(resolve, reject)
      .finally(stop);
  });
}

const isFinal = (error: unknown): boolean =>
  Object.values<unknown>(FINAL).includes((error as { status?: unknown } | undefined)?.status);

/** Asks until the community answers; fails with the last refusal. */
export async function fetchUserInfo(game: GameInfo): Promise<UserInfo> {
  const start = Date.now();
  for (let left = RETRIES; ; left--) {
    try {
      return await ask(game);
    } catch (error) {
      ke.quietly(error);
      if (!left || isFinal(error) || Date.now() - start > GIVE_UP_MS) throw error;
      await pause(RETRY_MS);
    }
  }
}

const absolute = (path: string): string =>
  /^https?:/.test(path) ? path : ke.NET.joinUrl(String(ke.PROJ.fileHost), path);

/** Lays the answer out for everybody who reads of it. */
export function spreadUserInfo(info: UserInfo): void {
  if (info.headImage) G.accCtrl.setData({ headImage: absolute(info.headImage) });
  G.CIM_registerPackHandler?.();
  G.magameCommonSwitch = info.magameCommonSwitch || magameCommonSwitch;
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
