import { AB } from '../core';
import { $baseInfo } from './state';

export type Credentials = Record<string, unknown>;

interface Provider {
  /** An answer without this field is not a login. */
  required: string;
  /** The app's name of each optional field, and the names under which the provider may send it. */
  optional?: Readonly<Record<string, readonly string[]>>;
}

/** What each provider answers when the user has agreed. */
const PROVIDERS: Readonly<Record<string, Provider>> = {
  fb: {
    required: 'accessToken userId facebookId',
    optional: { nickname: ['nickname', 'nickName'], headUrl: ['headUrl'] },
  },
  twitter: {
    required: 'authToken authTokenSecret userId twitterId twitterSecret',
    optional: { nickname: ['nickname'], headUrl: ['headUrl'] },
  },
  vk: { required: 'userId accessToken VKId', optional: { headUrl: ['headUrl'], nickname: ['nickname'] } },
  apple: { required: 'userId identityToken', optional: { email: ['email'] } },
  oppo: { required: 'token ssoid' },
  vivo: { required: 'authToken vivoOpenId userName' },
  yyb: { required: 'open_id pf pf_key token', optional: { nickname: ['nickname'] } },
  xiaomi: { required: 'uid sessionId', optional: { nickname: ['nickname'] } },
  meizu: { required: 'mUid mSession', optional: { mName: ['mName'] } },
};
/** These two send their fields in a nested record. */
const PAIRED: Readonly<Record<string, Provider['optional']>> = {
  wx: {
    accessToken: ['accessToken'],
    nickname: ['nickname'],
    weChatOpenId: ['openId', 'openid'],
    weChatUserId: ['unionId'],
    weChatAppId: ['wechatId'],
  },
  qq: { accessToken: ['accessToken'], nickname: ['nickname'], qqOpenId: ['openId'], qqAppId: ['qqId'] },
};
export const ONE_CLICK = 'oneClick';

/** How to ask a provider and read its answer; nothing for an unknown name. */
export function getClientLoginAdapter(name: string) {
  if (!(name in PROVIDERS || name in PAIRED || name === ONE_CLICK)) return undefined;
  return {
    /** `ctype` is the one store's own kind of login. */
    getLoginReq: (page: object, ctype = ''): object =>
      name === ONE_CLICK ? page : name === 'yyb' ? { type: ctype } : {},
    parseLoginParam: (data: Credentials): Credentials => credentialsOf(name, data),
  };
}

const pick = (from: Credentials, fields: Provider['optional'] = {}): Credentials =>
  Object.fromEntries(
    Object.entries(fields).map(([field, names]) => [field, names.map((name) => from[name]).find(Boolean) ?? '']),
  );

function pairsOf(name: string, data: Credentials): Credentials {
  return pick((data.nameValuePairs ?? {}) as Credentials, PAIRED[name]);
}

/** What the account server needs to verify the provider's answer; nothing where a part is missing. */
function credentialsOf(provider: string, data: Credentials): Credentials {
  if (provider === ONE_CLICK) return oneClickCredentials(data);
  if (provider in PAIRED) {
    const device = { ...(provider === 'qq' && { deviceId: '' }), clid: 1, packageName: '', platform: '', version: '' };
    return { ...pairsOf(provider, data), ...device };
  }
  const { required = '', optional } = PROVIDERS[provider] ?? {};
  const names = required.split(' ');
  if (!names.every((name) => data[name])) return {};
  return { ...Object.fromEntries(names.map((name) => [name, data[name]])), ...pick(data, optional) };
}

/** The carrier's page also offers other login methods; its event says which one the user chose. */
function oneClickCredentials({ type, data }: Credentials): Credentials {
  const told = (data ?? {}) as Credentials;
  if (!type || !Object.keys(told).length) return {};
  const { platform, packageName, deviceId } = AB.mgr.appInfo;
  switch (type) {
    case 'oneClick':
    case 'onClick':
      return { accessToken: told.token ?? '', requestId: told.requestId ?? '' };
    case 'apple':
      return { identityToken: told.identityToken ?? '', userId: told.userId ?? '', email: told.email ?? '' };
  }
  return {
    ...pairsOf(String(type), told),
    ...(type === 'qq' && { deviceId: deviceId || 'empty' }),
    platform: platform || 'unknown',
    version: $baseInfo.pkVersion,
    clid: $baseInfo.clid,
    packageName: packageName || 'null',
  };
}
