import { G, ke } from '../../../framework';
import { signOf } from '../../../model';
import { type AccountReply, language, phone, SMS_TEMPLATE } from '../../../model/account/server';
import { getDataFromNet, getNetData } from './client';

type Fields = Readonly<Record<string, unknown>>;

/** Passwords must already be encoded. */
interface NewPhoneAccount {
  phoneNum: string;
  areaCode: string;
  password: string;
  code: string;
}
/** The answer to a captcha. */
interface PictureAnswer {
  imageCode?: string;
  imageSign?: string;
}

/** Requests that no page uses so far. */
export const unusedRequests = {
  updateUserInfo: (token: string, changes: Fields) => getDataFromNet('/user/info/update', token, changes),
  setPassword: (passwords: { oldPassword: string; newPassword: string }) =>
    getNetData('/user/password/update', { ...passwords, lang: language() }),
  validSensitive(content: string): Promise<AccountReply> {
    const { version, platform } = phone();
    return getNetData('/user/valid/sensitive/word', { content, version, area: G.appInfo.area, platform });
  },

  getLoginRecord(): Promise<AccountReply> {
    const { packageName, deviceId } = phone();
    return getNetData('/user/device/login/record/get', { packageName, deviceId });
  },
  delLoginRecord(userId: number | string): Promise<AccountReply> {
    const { packageName, deviceId } = phone();
    return getNetData('/user/device/login/record/del', { packageName, deviceId, userId });
  },
  getUserLoginTypeList: (username: string) =>
    getDataFromNet('/user/loginType/get', '', { username, deviceId: phone().deviceId }),

  resetPassword(email: string, code: string, password: string): Promise<AccountReply> {
    const request = { deviceId: phone().deviceId, appId: G.sdkCfg.appId, lang: language(), email, code, password };
    return getDataFromNet('/user/email/set/password', '', request);
  },
  resetPasswordByPhone: (number: string, code: string, password: string, name: string) =>
    getNetData('/user/phone/set/password', {
      platform: phone().platform,
      lang: language(),
      phone: number,
      code,
      name,
      password,
    }),
  setAccountByEmail: (email: string, code: string, account: Fields) =>
    getDataFromNet('/user/email/set/account', '', { ...account, email, code, lang: language() }),
  userSignInByPhone: ({ phoneNum: name, areaCode: countryCode, password: value, code }: NewPhoneAccount) =>
    getNetData('/account/register/phone', { name, countryCode, value, code, ...phone() }),

  getImageCode: ({ phone: number, areaCode: countryCode }: { phone: string; areaCode: string }) =>
    getNetData('/user/sms/valid/code', {
      phone: number,
      countryCode,
      lang: language(),
      packageName: phone().packageName,
      sign: signOf(number),
    }),
  sendPhoneCode(
    answer: PictureAnswer & { phoneNum: string; areaCode: string },
    _unused?: unknown,
    isBindValid = 0,
  ): Promise<AccountReply> {
    const { imageCode: code, imageSign: smsSign, phoneNum: name, areaCode: countryCode } = answer;
    const { packageName } = phone();
    return getNetData(code ? '/user/sms/send/v2' : '/user/sms/send', {
      code,
      smsSign,
      name,
      countryCode,
      templateId: SMS_TEMPLATE,
      lang: language(),
      packageName,
      isBindValid,
      sign: signOf(name),
    });
  },
  sendEmailCode: ({ imageCode: code, imageSign: emailSign, email }: PictureAnswer & { email: string }, id: string) =>
    getNetData('/user/email/send/v2', { code, emailSign, email, templeId: id, lang: language(), sign: signOf(email) }),

  accountActive: (accountId: number | string) =>
    getNetData('/account/logout/account/active', { accountId, sign: signOf(phone().packageName) }),
  logoutBindInfo: () => getNetData('/account/logout/bind/info', { area: G.appInfo.area, platform: G.appInfo.platform }),

  /** Only some deployments have a service that verifies names. */
  auth(name: string, identity_card_id: string, openid: string): Promise<AccountReply> {
    const { realNameAuth } = ke.host().deployment.keys;
    if (!realNameAuth) return Promise.reject(new Error('This deployment checks no names'));
    return G.sendPostRequest<AccountReply>(realNameAuth, { name, identity_card_id, openid });
  },
};
