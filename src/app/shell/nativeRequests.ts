import { G, ke } from '../../framework';
import type { Login } from '../../framework/requests/account';
import { CommCacheKey, STORAGE_KEY } from '../../model/storage/keys';

const WEB_VIEW_DELAY_MS = 1000;
const LOGIN_PAGE_DELAY_MS = 10;
/** Hosts up to these versions don't support the handshake. */
const SILENT_IOS = 1_000_003;
const SILENT_ANDROID = 1_000_000;

interface Readiness extends ke.AppInfo {
  appVersionCode?: string;
  appVersionNum?: string;
  releaseDate?: string;
}

/** The app's own description, for hosts that don't provide one. */
function localReadiness(functionParameters: string[] = []): Readiness {
  const { packVersion = '', sysLanguage = '', platform, sysVersion, packName = '' } = G.appInfo;
  const unknown = ['cpuType', 'equipmentBrand', 'equipmentModel', 'netWorkType', 'ram', 'screenHeight', 'screenWidth'];
  return {
    appVersion: packVersion,
    appVersionCode: packVersion,
    appVersionNum: packVersion,
    channelLanguage: sysLanguage,
    egretNTVersion: '',
    equipmentInfo: {
      ...Object.fromEntries([...unknown, 'pushDeviceId'].map((name) => [name, ''])),
      os: platform,
      osVersion: sysVersion,
    },
    functionParameters,
    packageName: packName,
    releaseDate: '',
    sysLanguage,
    userLanguage: '',
  };
}

function doJsReady(_data: unknown, done: ke.Done): void {
  const finish = (readiness: Readiness): void => {
    Object.assign(ke.SYS.appInfo, readiness);
    done(undefined, readiness);
  };
  const version = G.appInfo.appVersionNum ?? 0;
  if (ke.SYS.isIOS ? version <= SILENT_IOS : version === SILENT_ANDROID) return finish(localReadiness());
  ke.SYS.native.request('doJsReady', {}, (error, answer) => {
    if (ke.isError(error)) {
      Object.assign(ke.SYS.appInfo, localReadiness());
      return done(error);
    }
    const readiness = (answer ?? {}) as Partial<Readiness>;
    G.sdkCfg.functionParameters = readiness.functionParameters ?? [];
    if (Array.isArray(answer) || !readiness.equipmentInfo) return finish(localReadiness(['login', 'push']));
    finish({ ...localReadiness(), ...readiness, appVersion: G.appInfo.packVersion ?? '' });
  });
}

/** Removes every key even if others fail: a remaining login token would log the user in again. */
function forgetUser(done: () => void): void {
  const { TOKEN } = CommCacheKey;
  const { USERINFO, LOGIN_DATA } = STORAGE_KEY;
  const own = G.acInfo.token;
  const forget = (keys: readonly string[]) =>
    ke.CHAIN.begin(keys, (key, next) =>
      ke.SYS.asyncLocalStorage.removeItem(key, (error) => {
        if (ke.isError(error)) G.log.error(`"${key}" could not be removed at the logout`, error);
        next();
      }),
    ).end(() => {
      G.acInfo.token = undefined;
      done();
    });
  ke.SYS.asyncLocalStorage.getItem(TOKEN, (_error, stored) => {
    // In another tab of the browser somebody else may have logged in.
    const isReplaced = !!own && !!stored && stored !== own;
    forget(isReplaced ? [] : [TOKEN, USERINFO, LOGIN_DATA]);
  });
}

type Answer = (result: object) => void;
interface WebPage {
  url?: string;
  headers?: Record<string, string>;
}

function openWebview({ url, headers }: WebPage, answer: Answer): void {
  const param = { param: { url, headers, tip: 'fromSdk' }, cb: () => answer({ status: 1 }) };
  ke.setTimeout(() => G.moduleMgr.push('CommonWebView', param), WEB_VIEW_DELAY_MS);
}

/** The account server's answer to a login, together with the login method. */
export interface LoginResult extends Login {
  loginType?: string;
}

/** On Android, the agreement and the phone's permissions come first. */
export const loginPage = () => (ke.SYS.isIOS ? 'LoginPhone' : 'LoginPre');

function pullUpLogin(_data: unknown, answer: Answer): void {
  ke.setTimeout(() => G.moduleMgr.reset(loginPage()), LOGIN_PAGE_DELAY_MS);
  const stop = ke.hear({
    AFTER_PULL_UP_LOGIN({ err, data = {} }) {
      stop();
      const { timestamp, content, loginType = '', platform: os, signature } = data;
      void G.noteLogin(data, loginType);
      answer(ke.isError(err) || !content ? { status: 0 } : { timestamp, content, loginType, os, signature });
    },
  });
}

/** Requests to the native side that the app answers itself, by name. */
const ANSWERS: Readonly<Record<string, (data: WebPage, answer: Answer) => void>> = {
  sdkOnEventInit: (_data, answer) => answer({ status: 1 }),
  init: (_data, answer) => answer({ status: 1, url: G.sdkCfg.urlByQueryAppConfig }),
  kesuLogout: (_data, answer) => forgetUser(() => answer({ status: 1 })),
  openWebview,
  pullUpLogin,
};

export function registerNativeRequests(): void {
  ke.SYS.api.register('doJsReady', doJsReady);
  for (const [name, run] of Object.entries(ANSWERS)) {
    ke.SYS.native.registerSender('request', name, (_type, _name, { uk, data }) =>
      run((data ?? {}) as WebPage, (result) => ke.SYS.native.receive({ uk, data: result })),
    );
  }
}
