import { AREA } from '../../../data/locale/phoneNumbers';
import { G, ke } from '../../../framework';
import { type Answer, phone } from '../server';
import { logInAndKeep } from './reactivation';
import { type LoginRecord, refusalToTell, send } from './send';
import type { LoginAPI } from './tables';

const TELL_DELAY_MS = 1500;
const DEVELOPMENT_BUILD = { code: 1 };

/** Login providers and the carrier, by the account SDK's names. */
const loginRequestType = {
  WeChat: 'requestWxData',
  Apple: 'requestAppleData',
  qq: 'requestQqData',
  oneClick: 'requestOneClickData',
  Facebook: 'requestFbData',
  Google: 'requestGoogleData',
  line: 'requestLineData',
  Twitter: 'requestTwitterData',
  VK: 'requestVKData',
} as const;

/** The text for each error of a provider or the carrier. */
const ONE_LOGIN_ERROR_CODE = {
  1101: 'app_is_not_installed',
  1102: 'authorization_failed',
  1103: 'logintype_is_not_support',
  1104: 'authorization_cancellation',
  1105: 'authorization_cancellation',
  600004: 'failed_get_carrier_configuration_information',
  600007: 'sim_card_not_detected',
  600008: 'turn_on_mobile_data',
  600009: 'unable_determine_operator',
  600010: 'unknown_exception',
  600011: 'failed_get_token',
  600012: 'prefetch_number_failed',
  600013: 'operator_maintenance_upgrade',
  600014: 'operator_maintenance_upgrade_uptop',
  600015: 'interface_timed_out',
  600017: 'appkey_parsing_failed',
  600021: 'carrier_has_switched',
  600023: 'loading_control_exception',
  600025: 'terminal_detection_parameter_error',
  600026: 'reservation_number_call_failed',
} as const;

/** The provider's answer contains no credentials. */
const NO_CREDENTIALS = { code: 1102 };

type Credentials = Record<string, unknown>;
interface Granted {
  status?: number;
  loginType?: string;
  privacyState?: boolean;
  data?: Credentials;
}
/** The answer of the account server or, if it wasn't reached, of the account SDK. */
export interface ProviderReply {
  status?: number;
  loginType?: string;
  /** Whether the user has accepted the agreements on the carrier's page. */
  privacyState?: boolean;
  data?: LoginRecord;
}
export type ProviderDone = (error?: unknown, reply?: ProviderReply) => void;
interface Provider {
  path: Extract<keyof typeof LoginAPI, `${string}_LOGIN`>;
  request: keyof typeof loginRequestType;
  /** The login method, as passed on with the reply. */
  loginType: string;
  extra?: (credentials: Credentials) => Credentials;
  messageDelayMs?: number;
}

const PROVIDERS = {
  wx: { path: 'WECHAT_LOGIN', request: 'WeChat', loginType: 'WeChat' },
  qq: { path: 'QQ_LOGIN', request: 'qq', loginType: 'QQ' },
  apple: {
    path: 'APPLE_LOGIN',
    request: 'Apple',
    loginType: 'Apple',
    extra: ({ userId }) => ({ appleUserId: userId }),
    messageDelayMs: 0,
  },
  fb: {
    path: 'FACEBOOK_LOGIN',
    request: 'Facebook',
    loginType: 'Facebook',
    extra: ({ facebookId, userId }) => ({ facebookAppId: facebookId, facebookUserId: userId }),
  },
  twitter: { path: 'TWITTER_LOGIN', request: 'Twitter', loginType: 'Twitter' },
  vk: {
    path: 'VK_LOGIN',
    request: 'VK',
    loginType: 'Vk',
    extra: ({ VKId, userId }) => ({ vkAppId: VKId, vkUserId: userId }),
  },
} as const satisfies Record<string, Provider>;

function tell(error: unknown, delayMs: number): void {
  const code = Number((error as { code?: unknown } | undefined)?.code) as keyof typeof ONE_LOGIN_ERROR_CODE;
  const key = ONE_LOGIN_ERROR_CODE[code];
  if (!key) return;
  if (delayMs) ke.setTimeout(() => ke.MSG.show(G.LANG[key]), delayMs);
  else ke.MSG.show(G.LANG[key]);
}

const withType =
  (loginType: string, done: ProviderDone): Answer<LoginRecord> =>
  (error, reply) => {
    const refusal = reply?.status === 0 ? undefined : refusalToTell(error, reply);
    if (refusal) ke.MSG.show(refusal);
    done(error, reply && { ...reply, loginType });
  };

/** The provider has identified the user; now the account server is asked to log them in. */
function enter(provider: Provider, credentials: Credentials, done: ProviderDone): void {
  const { path, loginType, extra } = provider;
  const { appId } = G.sdkCfg;
  const request = { ...credentials, ...phone(), appId, ...extra?.(credentials) };
  logInAndKeep((answered) => send(path, request, answered), withType(loginType, done));
}

const logInWith =
  (provider: Provider) =>
  (done: ProviderDone): void => {
    ke.AC.sdk.run('login', { loginType: loginRequestType[provider.request] }, (error, result) => {
      const granted = (result ?? {}) as Granted;
      if (!ke.isError(error) && granted.status === 1) return enter(provider, granted.data ?? {}, done);
      const failure = ke.isError(error) ? error : NO_CREDENTIALS;
      tell(failure, provider.messageDelayMs ?? TELL_DELAY_MS);
      done(failure);
    });
  };

/** The carrier has identified the phone's number. */
function enterByCarrier(accessToken: unknown, done: ProviderDone): void {
  const { platform, version, deviceId } = phone();
  logInAndKeep(
    (answered, refused) => {
      const request = { accessToken: refused?.accessToken ?? accessToken, countryCode: AREA.china, platform, version };
      send('ONE_LOGIN', request, answered, { deviceId });
    },
    withType('oneClick', done),
  );
}

const CLICKS: Readonly<Record<string, string>> = { wx: '微信', qq: 'qq', apple: 'apple', oneClick: '一键登录' };

/** On the carrier's page the user can also choose a provider. */
function loginByOneKey(tellsErrors: boolean, privacyState: boolean, done: ProviderDone): void {
  if (G.__DEV__) return done(DEVELOPMENT_BUILD, {});
  const options = { loginType: loginRequestType.oneClick, oneClick: 0, oneClickLoginCfg: { privacyState } };
  ke.AC.sdk.run('login', options, (error, result) => {
    const { status, loginType = '', data = {} } = (result ?? {}) as Granted;
    const isNamed = loginType in CLICKS;
    const isGranted = status === 1;
    const failure = ke.isError(error) ? error : isNamed && !isGranted ? NO_CREDENTIALS : undefined;
    if (failure) {
      if (tellsErrors) tell(failure, TELL_DELAY_MS);
      return done(failure);
    }
    // Leaving the carrier's page for another login method is not a failure.
    if (!isGranted) return done(undefined, result as ProviderReply);
    if (!isNamed) return;
    G.biCommunity.event('loginpage_click', { type: CLICKS[loginType] });
    if (loginType === 'oneClick') enterByCarrier(data.accessToken, done);
    else enter(PROVIDERS[loginType as 'wx' | 'qq' | 'apple'], data, done);
  });
}

/** Logins through outside providers. */
export const providers = {
  loginByOneKey,
  loginByWeChat: logInWith(PROVIDERS.wx),
  loginByQQ: logInWith(PROVIDERS.qq),
  loginByApple: logInWith(PROVIDERS.apple),
  facebookLogin: logInWith(PROVIDERS.fb),
  twitterLogin: logInWith(PROVIDERS.twitter),
  vkLogin: logInWith(PROVIDERS.vk),
};
