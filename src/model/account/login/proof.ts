import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { Proof } from '../../../framework/requests/account';
import type { GameInfo, PlatformAnswer } from '../../../framework/requests/platform';
import { phone } from '../server';
import { type LoginRecord, send } from './send';

const { NEED_LOGIN } = CFG_ID.c_msgCode;
const ABOUT_THE_USER =
  'userId username birthday country gender registerTime nickname headImage updateTime userBind userValue ip'.split(' ');

/** A login that can't go on; its code is shown by the dialog about a failed start. */
export class StartError extends Error {
  constructor(
    readonly code: 104 | 105 | 106,
    /** This account isn't let in. */
    readonly isRefusal = false,
  ) {
    super(`The login has failed with ${code}`);
  }
}

/** HTTP statuses below 500 that say nothing about the account: the server was too busy, or the line too slow. */
const NO_REFUSAL: readonly number[] = [408, 429];
/** Some servers refuse by the HTTP status alone. */
function refusesAccount(error: unknown, reply: object | undefined): boolean {
  const status = Number(ke.OBJ.getValue(error, 'httpStatus'));
  return !!reply || (status < 500 && !NO_REFUSAL.includes(status));
}

function decode(url = ''): string {
  try {
    return decodeURIComponent(url);
  } catch {
    throw new StartError(106);
  }
}

/** Asks the publishing platform which game this package belongs to, and where it is played. */
export async function askForGame(login: LoginRecord): Promise<{ game: GameInfo; url: string }> {
  const { packName: packageName } = G.appInfo;
  const { session0, appConfigData } = G.sdkCfg;
  const userData = JSON.stringify(
    Object.fromEntries(ABOUT_THE_USER.map((field) => [field, Reflect.get(login, field)])),
  );
  const request = { packageName, appToken: appConfigData.appToken, session0, userData, deviceId: phone().deviceId };
  const reply = await new Promise<PlatformAnswer<'/pack/queryGameInfo'>>((resolve, reject) =>
    G.postSdk('/pack/queryGameInfo', request, (error, answer) => {
      if (answer?.status === 'success') resolve(answer);
      else reject(new StartError(104, refusesAccount(error, answer)));
    }),
  );
  return { game: reply.data ?? {}, url: decode(reply.url) };
}

/** Asks the account server to vouch for the user. A lost connection and an expired login have been told to the user. */
export function askForProof({ token = '' }: LoginRecord, { appId }: GameInfo): Promise<Proof> {
  const { deviceId, platform, version } = phone();
  const request = { appId, version, deviceId, platform };
  return new Promise((resolve, reject) =>
    send(
      'LOGIN_BY_APPID',
      request,
      (error, reply) => {
        if (reply?.status === 0) return resolve(reply.data ?? {});
        if (ke.OBJ.getValue(error, 'code') === ke.NO_ANSWER) return reject(error);
        // The dialog about the failed start says more.
        ke.quietly(error);
        if (reply?.status !== NEED_LOGIN) return reject(new StartError(105, refusesAccount(error, reply)));
        ke.MSG.show(G.LANG.api_error_code_10);
        reject(reply);
      },
      { deviceId, token },
    ),
  );
}
