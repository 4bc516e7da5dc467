import { G, ke } from '../../../framework';
import type { AskedWith, HostRequest } from '../../../host/requests';
import { ToastMap } from '../../../model/account/refusals';
import { type AccountReply, language, phone } from '../../../model/account/server';
import { CommCacheKey } from '../../../model/storage/keys';
import { getDataFromNet, getNetData } from './client';

type Fields = Readonly<Record<string, unknown>>;

const NOT_FETCHED = { status: 1, msg: 'network request failed' };
const CODE_FAILED = '验证码发送失败，请重试';
const CODE_IS_OUT = '验证码已发送至你的邮箱';
const NEW_PASSWORD = 'PASSWORD_SET';
const PAGE_SIZE = 15;
const SHORT = 5;

const codeByEmail = (email: string, templeId: string): Promise<AccountReply> =>
  getDataFromNet('/user/email/send/v2', '', { email, templeId, lang: language() });
const store = (key: string, text: string): Promise<void> => G.LocalStorage.setItem(key, text).catch(() => {});

/** Shared by both services of the account server. */
export const gameApi = {
  ToastMap,
  getNetData,
  getDataFromNet,

  isLastLogin: 0,
  isHistoryLogin: 0,
  initLoginTip(): void {
    this.isLastLogin = 0;
    this.isHistoryLogin = 0;
  },

  getDataFromStorage: (key: string): Promise<string | null> => G.LocalStorage.getItem(key).catch(() => null),
  getData: (key: string) => G.LocalStorage.getItem(key),
  delData: (key: string) => G.LocalStorage.removeItem(key),
  storeData: (key: string, value: unknown) => store(key, JSON.stringify(value)),
  storeStringData: store,
  getToken: async (): Promise<string | null> => G.accCtrl.token || G.LocalStorage.getItem(CommCacheKey.TOKEN),
  callNative<Name extends HostRequest>(event: Name, data?: AskedWith<Name>): void {
    G.NativeUtil.callNative(event, data);
  },

  sendEmailCode: codeByEmail,
  async _sendEmailCode(email: string, templeId: string): Promise<boolean> {
    const { status } = await codeByEmail(email, templeId);
    const notice = status === 0 ? CODE_IS_OUT : ToastMap[status];
    if (notice) ke.MSG.show(notice);
    return status === 0;
  },
  /** For users who have lost their password. */
  sendEmailCodeReset: (email: string): Promise<AccountReply> =>
    getDataFromNet('/user/email/verify/send', '', {
      email,
      templeId: NEW_PASSWORD,
      appId: G.sdkCfg.appId,
      lang: language(),
    }),
  /** Sends the code for a new password, and opens the page that asks for it. */
  async sendEmail(userInfo: { username: string }): Promise<void> {
    const { status } = await codeByEmail(userInfo.username, NEW_PASSWORD);
    if (status === 0) G.moduleMgr.navigate('EmailVerification', { param: { userInfo } });
    else ke.MSG.show(ToastMap[status] || CODE_FAILED);
  },

  getGameConfig(): Promise<AccountReply> {
    const { packageName, platform, clid, version } = phone();
    const { area } = G.appInfo;
    return getNetData('/user/config/query/package/json', {
      packageName,
      platform,
      clid,
      version,
      area,
      appId: G.sdkCfg.appId,
    });
  },
  getOrderList: (token: string, pageNum: number) =>
    getDataFromNet('/pay/order/select/list', token, {
      appId: G.sdkCfg.appId,
      orderResult: 0,
      pageNum,
      pageSize: PAGE_SIZE,
    }),
  orderDel: (token: string, orderId: number | string) => getDataFromNet('/pay/order/delete', token, { orderId }),

  /**
   * Stores the agreements on the phone; before the app is configured, they are loaded from the deployment's address.
   */
  async refreshAgreements(isFlagged?: boolean): Promise<AccountReply> {
    const url = G.sdkCfg.appConfigData.agreementUrl || ke.host().deployment.keys.agreementUrl;
    if (!url) return NOT_FETCHED;
    try {
      const { protocol, privacy } = await G.sendGetRequest<Fields>(url);
      await gameApi.storeData('agreement_protocol', protocol);
      await gameApi.storeData('agreement_privacy', privacy);
      return { status: isFlagged ? 1 : 0 };
    } catch {
      return NOT_FETCHED;
    }
  },

  /** Fills a template; with `isShort` long values are shortened. */
  getTemplateMsg(template: string, values: Readonly<Record<string, string>>, isShort?: boolean): string {
    const cut = (value: string) => (isShort ? `${value.slice(0, SHORT)}...` : value);
    const shown = Object.entries(values).map(([name, value]) => [name, cut(value)]);
    return ke.STR.placeholder(template, Object.fromEntries(shown));
  },
  /** Removes the last entry of that provider's user from the list. */
  delItem(list: { unionId?: string }[], unionId: string): void {
    const at = list.findLastIndex((entry) => entry.unionId === unionId);
    if (at >= 0) list.splice(at, 1);
  },
};
