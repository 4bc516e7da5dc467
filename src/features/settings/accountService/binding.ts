import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { G, ke } from '../../../framework';
import { type AccountReply, language, phone } from '../../../model/account/server';
import { getDataFromNet, getNetData, type Tell } from './client';

type Fields = Readonly<Record<string, unknown>>;

/** What an account can be bound to, by the server's numbers. */
const bindType: Readonly<Record<number, { name: string; key: string; icon: string }>> = {
  1: { name: 'Facebook', key: 'bind_facebook', icon: 'facebook' },
  2: { name: 'Google', key: 'bind_google', icon: 'google' },
  3: { name: 'Apple', key: 'bind_apple', icon: 'apple' },
  4: { name: 'LINE', key: 'bind_line', icon: 'line' },
  5: { name: 'Twitter', key: 'bind_twitter', icon: 'twitter' },
  6: { name: 'WeChat', key: 'bind_weChat', icon: 'weChat' },
  7: { name: 'Email', key: 'bind_twitter', icon: 'email' },
  8: { name: 'VK', key: 'bind_VK', icon: 'VK' },
};

/** The types of bindings by the names of their buttons, and the providers by type. */
const bindMap: Readonly<Record<string, string>> = {
  facebook_bind: 'fbBind',
  google_bind: 'googleBind',
  apple_bind: 'appleBind',
  line_bind: 'lineBind',
  weChat_bind: 'wechatBind',
  VK_bind: 'VKBind',
  twitter_bind: 'twitterBind',
  fbBind: 'facebook',
  googleBind: 'google',
  appleBind: 'apple',
  lineBind: 'line',
  wechatBind: 'weChat',
  VKBind: 'VK',
  twitterBind: 'twitter',
  emailBind: 'email',
};

interface Provider {
  path: string;
  /** The provider's fields with the ids of the app and of the user. */
  ids: readonly [app: string, user: string];
  /** The provider's fields, by the names that the server expects. */
  proof: Readonly<Record<string, string>>;
  more?: () => object;
  /** The name under which pages store the user's id. */
  shown?: 'openId';
}
const PROVIDERS: Readonly<Record<string, Provider>> = {
  fbBind: {
    path: '/user/bind/facebook',
    ids: ['facebookId', 'userId'],
    proof: { facebookUserId: 'userId', facebookAppId: 'facebookId', accessToken: 'accessToken' },
    more: () => ({ thirdPlatform: 'FACEBOOK' }),
  },
  googleBind: { path: '/user/bind/google', ids: ['', 'userId'], proof: { userId: 'userId' }, shown: 'openId' },
  appleBind: {
    path: '/user/bind/apple',
    ids: ['', 'userId'],
    proof: { appleUserId: 'userId', identityToken: 'identityToken' },
  },
  lineBind: {
    path: '/user/bind/line',
    ids: ['channelId', 'userId'],
    proof: { lineUserId: 'userId', lineAppId: 'channelId', accessToken: 'accessToken' },
  },
  wechatBind: {
    path: '/user/bind/weChat',
    ids: ['wechatId', 'unionId'],
    proof: { weChatUserId: 'unionId', weChatOpenId: 'openId', weChatAppId: 'wechatId', accessToken: 'accessToken' },
    shown: 'openId',
  },
  VKBind: {
    path: '/user/bind/vk',
    ids: ['VKId', 'userId'],
    proof: { accessToken: 'accessToken', vkAppId: 'VKId', vkUserId: 'userId' },
    more: () => ({ deviceId: phone().deviceId, appId: G.sdkCfg.appId }),
    shown: 'openId',
  },
  twitterBind: {
    path: '/user/bind/twitter',
    ids: ['twitterId', 'userId'],
    proof: {
      twitterUserId: 'userId',
      twitterToken: 'authToken',
      tokenSecret: 'authTokenSecret',
      consumerKeySecret: 'twitterSecret',
      consumerKey: 'twitterId',
    },
  },
};
const EMAIL: Pick<Provider, 'ids'> = { ids: ['', 'email'] };
const wordOf = (kind: string): string => (bindMap[kind] ?? '').toUpperCase();

const UNKNOWN_KIND = 1001;
/** The message for each answer to a request for a code. */
const CODE_NOTICES: Readonly<Record<number, string>> = {
  0: '验证码已发送至你的邮箱',
  [ACCOUNT_REFUSAL.emailNotBound]: '该邮箱未绑定账号',
  [ACCOUNT_REFUSAL.tooManyCodes]: '验证码发送次数已经达到上限，请明天再试',
};

interface BindingPage {
  state: { userInfo: { thirdBind?: Fields } };
  setState(state: object): void;
}

/** Requests about phone numbers, addresses and provider accounts that are bound to the user's account. */
export const bindingRequests = {
  bindType,
  bindMap,

  queryBindStatus(kind: string, user: Fields, token: string): Promise<AccountReply> {
    const { ids } = (kind === 'emailBind' ? EMAIL : PROVIDERS[kind]) ?? {};
    if (!ids) return Promise.resolve({ status: UNKNOWN_KIND });
    const [thirdAppId, thirdOpenId] = ids.map((field) => user[field] ?? '');
    return getDataFromNet('/user/bind/third/query', token, { type: wordOf(kind), thirdAppId, thirdOpenId });
  },
  thirdBind(kind: string, user: Fields, token: string): Promise<AccountReply> {
    const provider = PROVIDERS[kind];
    if (!provider) return Promise.resolve({ status: 1, msg: 'typeError' });
    const proof = Object.entries(provider.proof).map(([name, field]) => [name, user[field]] as const);
    return getDataFromNet(provider.path, token, { ...Object.fromEntries(proof), ...provider.more?.() });
  },
  _updateBindInfo(kind: string, page: BindingPage, user: Fields): void {
    const provider = PROVIDERS[kind];
    if (!provider) return;
    const { userInfo } = page.state;
    const thirdBind = { ...userInfo.thirdBind, [wordOf(kind)]: user[provider.shown ?? 'userId'] };
    page.setState({ userInfo: { ...userInfo, thirdBind } });
  },

  async _sendCode(this: { sendEmailCodeReset(email: string): Promise<AccountReply> }, email: string) {
    if (!email) return void ke.MSG.show('请输入邮箱');
    ke.MSG.show('发送验证码');
    const { status } = await this.sendEmailCodeReset(email);
    const notice = CODE_NOTICES[status];
    if (notice) ke.MSG.show(notice);
    return status === 0 || status === ACCOUNT_REFUSAL.codeOnItsWay;
  },
  bindEmail: (token: string, request: Fields) => getDataFromNet('/user/bind/email', token, request),
  bindEmailNew: ({ email, code }: { email: string; code: string }, isChange?: boolean) =>
    getNetData('/user/bind/v2/email', { email, code, isChange: Number(!!isChange) }),
  bindPhone: (phone: { phoneNum: string; areaCode: string; code: string; isChange?: boolean }) =>
    getNetData('/user/bind/phone', {
      name: phone.phoneNum,
      countryCode: phone.areaCode,
      code: phone.code,
      isChange: Number(!!phone.isChange),
    }),
  /** `phone` is the number or address to unbind. */
  cancleBindPhone: ({ phone: name, code }: { phone: string; code: string }, type: 'PHONE' | 'EMAIL', tell?: Tell) =>
    getNetData('/user/bind/unbind', { name, code, type, lang: language() }, tell),
};
