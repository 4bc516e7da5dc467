import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type AccountReply, phone } from '../../../model/account/server';
import { passLoginToSdk } from '../session/nativeLogin';
import { noteLogin } from './history';
import { type LoginRecord, send } from './send';
import { loginTypeParam } from './tables';

const START_ERROR = { gameInfo: 104, appLogin: 105, unreadable: 106 } as const;
const { NEED_LOGIN } = CFG_ID.c_msgCode;
const ABOUT_THE_USER =
  'userId username birthday country gender registerTime nickname headImage updateTime userBind userValue ip'.split(' ');

/** The game that this package belongs to. */
export interface GameInfo {
  appId?: string;
  env?: string;
  gameVersion?: string;
  [setting: string]: unknown;
}
interface GameInfoReply {
  status?: string;
  url?: string;
  data?: GameInfo;
}
/** The account server's credentials for the publishing platform. */
interface AppLogin {
  sourceOpenId?: string;
  openId?: string;
  timestamp?: number;
  signature?: string;
  unionId?: string;
  userId?: number | string;
  username?: string;
  nickName?: string;
  headImgUrl?: string;
  platform?: string;
}

function askGameInfo(login: LoginRecord, done: (reply?: GameInfoReply) => void): void {
  const { packName: packageName } = G.appInfo;
  const { session0, appConfigData } = G.sdkCfg;
  const userData = JSON.stringify(
    Object.fromEntries(ABOUT_THE_USER.map((field) => [field, Reflect.get(login, field)])),
  );
  const request = { packageName, appToken: appConfigData.appToken, session0, userData, deviceId: phone().deviceId };
  G.postSdk<GameInfoReply>('/pack/queryGameInfo', request, (_error, reply) => done(reply));
}

const decoded = (url = ''): string | undefined => {
  try {
    return decodeURIComponent(url);
  } catch {
    return undefined;
  }
};

/**
 * The account server has accepted the user; now the app logs in to the community. `kind` is a key of `loginTypeParam`.
 * `onFail` gets the error of an unanswered request.
 */
export function loginSuccess(login: LoginRecord, kind = '', onFail: (error?: unknown) => void = () => {}): void {
  const hideLoading = ke.showLoading('res');
  const stop = (error?: unknown): void => {
    hideLoading();
    onFail(error);
  };
  const fail = (code: number): void => {
    stop();
    ke.send('APP_START_ERROR', { code });
  };
  const { deviceId, platform, version } = phone();
  const token = login.token ?? '';

  askGameInfo(login, (game) => {
    if (game?.status !== 'success') return fail(START_ERROR.gameInfo);
    const url = decoded(game.url);
    if (url === undefined) return fail(START_ERROR.unreadable);
    const request = { appId: game.data?.appId, version, deviceId, platform };
    send<AppLogin>('LOGIN_BY_APPID', request, enter, { deviceId, token });

    function enter(error: unknown, reply?: AccountReply<AppLogin>): void {
      if (ke.OBJ.getValue(error, 'code') === ke.NO_ANSWER) return stop(error);
      // The dialog about the failed start says more.
      ke.quietly(error);
      if (reply?.status === NEED_LOGIN) {
        ke.MSG.show(G.LANG.api_error_code_10);
        return stop();
      }
      if (reply?.status !== 0) return fail(START_ERROR.appLogin);
      const { unionId, userId } = login;
      const record = { deviceId, loginType: loginTypeParam[kind] ?? '', platform, unionId, userId };
      send('ADD_DEVICE_RECORD', record, () => {
        if (kind === 'account') {
          G.NativeUtil.callNative('kesuLogin', { ...login, loginType: kind });
          void noteLogin(login);
        }
        G.startLogin(G.startInit, game?.data, hideLoading);
        const { openId, sourceOpenId, timestamp, signature, username, nickName, headImgUrl } = reply.data ?? {};
        const proof = { openId, sourceOpenId, timestamp, signature, username, nickName, headImgUrl };
        const who = { unionId: reply.data?.unionId, userId: reply.data?.userId, platform: reply.data?.platform };
        const data = { ...proof, ...who, appId: game?.data?.appId, token, os: platform, loginType: kind, url };
        passLoginToSdk(data);
      });
    }
  });
}
