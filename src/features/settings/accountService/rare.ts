import { G, ke } from '../../../framework';
import { type AccountReply, getDataFromNet, getNetData } from './client';
import { language, phone } from './phone';

type Fields = Readonly<Record<string, unknown>>;
type Kind = 'fbBind' | 'googleBind' | 'appleBind' | 'lineBind' | 'wechatBind' | 'VKBind' | 'twitterBind';

interface NewPhoneAccount {
  phoneNum: string;
  areaCode: string;
  /** In the form in which passwords travel. */
  password: string;
  code: string;
}

/** What no page asks so far. */
export const rareUserRequests = {
  updateUserInfo: (token: string, changes: Fields) => getDataFromNet('USER_INFO_UPDATE', token, changes),
  userSignInByPhone: ({ phoneNum: name, areaCode: countryCode, password: value, code }: NewPhoneAccount) =>
    getNetData('SIGN_IN_BY_PHONE', { name, countryCode, value, code, ...phone() }),
  setAccountByEmail: (email: string, code: string, account: Fields) =>
    getDataFromNet('ACCOUNT_SET_EMAIL', '', { ...account, email, code, lang: language() }),
  setPassword: (passwords: Fields) => getNetData('PASSWORD_UPDATE', { ...passwords, lang: language() }),
  validSensitive(content: string): Promise<AccountReply> {
    const { version, platform } = phone();
    return getNetData('SENSITIVE', { content, version, area: G.appInfo.area, platform });
  },
  logoutBindInfo: () => getNetData('LOGOUT_BIND_INFO', { area: G.appInfo.area, platform: G.appInfo.platform }),

  getGameConfig(): Promise<AccountReply> {
    const { packageName, platform, clid, version } = phone();
    const { area } = G.appInfo;
    return getNetData('CONFIG_GET_V2', { packageName, platform, clid, version, area, appId: G.sdkCfg.appId });
  },
  getOrderList: (token: string, pageNum: number) =>
    getDataFromNet('ORDER_LIST_GET', token, { appId: G.sdkCfg.appId, orderResult: 0, pageNum, pageSize: 15 }),
  orderDel: (token: string, orderId: number | string) => getDataFromNet('ORDER_DEL', token, { orderId }),
};

/** What a provider says of its user, by the name of the field under which the server wants it. */
const PROVIDERS = {
  fbBind: {
    word: 'FACEBOOK',
    path: 'FACEBOOK_BIND',
    ids: ['facebookId', 'userId'],
    proof: { facebookUserId: 'userId', facebookAppId: 'facebookId', accessToken: 'accessToken' },
    more: { thirdPlatform: 'FACEBOOK' },
  },
  googleBind: { word: 'GOOGLE', path: 'GOOGLE_BIND', ids: ['', 'userId'], proof: { userId: 'userId' } },
  appleBind: {
    word: 'APPLE',
    path: 'APPLE_BIND',
    ids: ['', 'userId'],
    proof: { appleUserId: 'userId', identityToken: 'identityToken' },
  },
  lineBind: {
    word: 'LINE',
    path: 'LINE_BIND',
    ids: ['channelId', 'userId'],
    proof: { lineUserId: 'userId', lineAppId: 'channelId', accessToken: 'accessToken' },
  },
  wechatBind: {
    word: 'WECHAT',
    path: 'WE_CHAT_BIND',
    ids: ['wechatId', 'unionId'],
    proof: { weChatUserId: 'unionId', weChatOpenId: 'openId', weChatAppId: 'wechatId', accessToken: 'accessToken' },
  },
  VKBind: {
    word: 'VK',
    path: 'VK_BIND',
    ids: ['VKId', 'userId'],
    proof: { accessToken: 'accessToken', vkAppId: 'VKId', vkUserId: 'userId' },
  },
  twitterBind: {
    word: 'TWITTER',
    path: 'TWITTER_BIND',
    ids: ['twitterId', 'userId'],
    proof: {
      ...{ twitterUserId: 'userId', twitterToken: 'authToken', tokenSecret: 'authTokenSecret' },
      ...{ consumerKeySecret: 'twitterSecret', consumerKey: 'twitterId' },
    },
  },
} as const satisfies Record<Kind, object>;

const UNKNOWN_KIND = 1001;

export const rareBindRequests = {
  queryBindStatus(kind: Kind, user: Fields, token: string): Promise<AccountReply> {
    const provider = PROVIDERS[kind];
    if (!provider) return Promise.resolve({ status: UNKNOWN_KIND });
    const [appId, openId] = provider.ids.map((field) => user[field] ?? '');
    return getDataFromNet('BIND_STATE_QUERY', token, { type: provider.word, thirdAppId: appId, thirdOpenId: openId });
  },
  thirdBind(kind: Kind, user: Fields, token: string): Promise<AccountReply> {
    const provider = PROVIDERS[kind];
    if (!provider) return Promise.resolve({ status: 1, msg: 'typeError' });
    const proof = Object.entries(provider.proof).map(([name, field]) => [name, user[field]] as const);
    const more = 'more' in provider ? provider.more : {};
    return getDataFromNet(provider.path, token, { ...Object.fromEntries(proof), ...more });
  },
};

/** Takes the last entry of that provider's user out of the list. */
export function delItem(list: { unionId?: string }[], unionId: string): void {
  const at = list.findLastIndex((entry) => entry.unionId === unionId);
  if (at >= 0) list.splice(at, 1);
}

const SHORT = 5;

/** Puts values into a text; shortened ones keep their first letters. */
export function getTemplateMsg(template: string, values: Readonly<Record<string, string>>, isShort?: boolean): string {
  const cut = (value: string) => (isShort ? `${value.slice(0, SHORT)}...` : value);
  return ke.STR.placeholder(
    template,
    Object.fromEntries(Object.entries(values).map(([name, value]) => [name, cut(value)])),
  );
}
