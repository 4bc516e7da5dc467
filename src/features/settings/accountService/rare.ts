import { G, ke } from '../../../framework';
import { signOf } from '../../../model';
import { type AccountReply, getDataFromNet, getNetData } from './client';
import { language, phone } from './phone';

type Fields = Readonly<Record<string, unknown>>;

/** Passwords come in the form in which they travel. */
interface NewPhoneAccount {
  phoneNum: string;
  areaCode: string;
  password: string;
  code: string;
}
/** The answer to the picture that comes before a code. */
interface PictureAnswer {
  imageCode?: string;
  imageSign?: string;
}

const SMS_TEMPLATE = 'PHONE_QG';

/** What no page asks so far. */
export const rareUserRequests = {
  updateUserInfo: (token: string, changes: Fields) => getDataFromNet('USER_INFO_UPDATE', token, changes),
  setPassword: (passwords: Fields) => getNetData('PASSWORD_UPDATE', { ...passwords, lang: language() }),
  validSensitive(content: string): Promise<AccountReply> {
    const { version, platform } = phone();
    return getNetData('SENSITIVE', { content, version, area: G.appInfo.area, platform });
  },

  getLoginRecord(): Promise<AccountReply> {
    const { packageName, deviceId } = phone();
    return getNetData('LOGIN_RECORD', { packageName, deviceId });
  },
  delLoginRecord(userId: number | string): Promise<AccountReply> {
    const { packageName, deviceId } = phone();
    return getNetData('DEL_LOGIN_RECORD', { packageName, deviceId, userId });
  },
  getUserLoginTypeList: (username: string) =>
    getDataFromNet('USER_LOGIN_TYPE_QUERY', '', { username, deviceId: phone().deviceId }),

  resetPassword(email: string, code: string, password: string): Promise<AccountReply> {
    const request = { deviceId: phone().deviceId, appId: G.sdkCfg.appId, lang: language(), email, code, password };
    return getDataFromNet('EMAIL_RESET_PASSWORD', '', request);
  },
  resetPasswordByPhone: (number: string, code: string, password: string, name: string) =>
    getNetData('PHONE_RESET_PASSWORD', {
      platform: phone().platform,
      lang: language(),
      phone: number,
      code,
      name,
      password,
    }),
  setAccountByEmail: (email: string, code: string, account: Fields) =>
    getDataFromNet('ACCOUNT_SET_EMAIL', '', { ...account, email, code, lang: language() }),
  userSignInByPhone: ({ phoneNum: name, areaCode: countryCode, password: value, code }: NewPhoneAccount) =>
    getNetData('SIGN_IN_BY_PHONE', { name, countryCode, value, code, ...phone() }),

  getImageCode: ({ phone: number, areaCode: countryCode }: { phone: string; areaCode: string }) =>
    getNetData('IMAGE_CODE_SEND', {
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
    return getNetData(code ? 'PHONE_CODE_SEND' : 'PHONE_CODE_SEND_NO_IMAGE_CODE', {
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
    getNetData('EMAIL_SEND', { code, emailSign, email, templeId: id, lang: language(), sign: signOf(email) }),

  accountActive: (accountId: number | string) =>
    getNetData('ACCOUNT_ACTIVE', { accountId, sign: signOf(phone().packageName ?? '') }),
  logoutBindInfo: () => getNetData('LOGOUT_BIND_INFO', { area: G.appInfo.area, platform: G.appInfo.platform }),

  /** Only some deployments have a service that checks names. */
  auth(name: string, identity_card_id: string, openid: string): Promise<AccountReply> {
    const { realNameAuth } = ke.host().deployment.keys;
    if (!realNameAuth) return Promise.reject(new Error('This deployment checks no names'));
    return G.sendPostRequest<AccountReply>(realNameAuth, { name, identity_card_id, openid });
  },
};
