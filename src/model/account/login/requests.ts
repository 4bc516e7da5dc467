import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountAnswer, Holder, PastLogin } from '../../../framework/requests/account';
import { type Answer, language, phone } from '../server';
import { logInAndKeep } from './reactivation';
import { type LoginRecord, ownToken, send } from './send';

const BY_PHONE = 5;
const { LOGIN_PROMPT_AFTER_LOGOUT } = CFG_ID.c_msgCode;

/** The user sees only the start picture until the answer to each attempt. */
const TOKEN_CHECK_MS = 5000;

const flag = (isSet: boolean | undefined): 0 | 1 => (isSet ? 1 : 0);

/** Login methods without an outside provider. */
export const logins = {
  loginByPhone(countryCode: string, code: string, name: string, done: Answer<LoginRecord>, type = BY_PHONE): void {
    const { platform, version } = phone();
    const request = { areaCode: G.appInfo.area, countryCode, platform, code, type, name, version };
    logInAndKeep((answered) => send('LOGIN_PHONE', request, answered), done);
  },

  loginByAccount(name: string, password: string, done: Answer<LoginRecord>): void {
    const request = { name, isPhoneLogin: false, value: password, ...phone() };
    const { deviceId } = phone();
    logInAndKeep(
      (answered) => send('LOGIN_ACCOUNT', request, answered, { deviceId }),
      (error, reply) => {
        if (reply?.status !== ACCOUNT_REFUSAL.accountDeleted || !reply.data) return done(error, reply);
        // Abroad no page lies below this one.
        const signUp = () => (G.appInfo.isCN ? G.moduleMgr.goBack() : G.moduleMgr.navigate('CPageAccountCreat'));
        ke.MSG.show(LOGIN_PROMPT_AFTER_LOGOUT, signUp);
      },
    );
  },

  loginByDevice(done: Answer<LoginRecord>): void {
    send('LOGIN_DEVICE', { ...phone(), name: phone().deviceId, value: -1 }, done);
  },

  /** Whether the stored token of the last login is still valid. */
  tokenCheck(token: string, done: Answer<LoginRecord>): void {
    send('TOKEN_CHECK', phone(), done, { token, appId: G.sdkCfg.appId ?? '' }, TOKEN_CHECK_MS);
  },
};

export const histories = {
  loginTypeList(done: Answer<AccountAnswer<'/user/config/query/package/json'>>): void {
    send('LOGIN_TYPE_LIST', { ...phone(), area: G.appInfo.area }, done);
  },
  getLastLoginType(username: string, done: Answer): void {
    send('LOGIN_TYPE', { username, deviceId: phone().deviceId }, done);
  },
  loginHistory(done: Answer<readonly PastLogin[]>): void {
    const { deviceId, version } = phone();
    send('LOGIN_HISTORY', { deviceId, version }, done);
  },
  delLoginHistory(userId: number | string, done: Answer): void {
    send('DEL_LOGIN_HISTORY', { userId, deviceId: phone().deviceId }, done);
  },
};

/** Passwords are given as `G.B64.encode` returns them. */
export const passwords = {
  findPwdByPhone(number: string, code: string, password: string, done: Answer): void {
    const { platform, deviceId } = phone();
    const request = { platform, deviceId, lang: language(), phone: number, code, password };
    send('SET_PWD_BY_PHONE', request, done, { deviceId });
  },
  findPwdByEmail(email: string, code: string, password: string, done: Answer): void {
    send('SET_PWD_BY_EMAIL', { email, code, deviceId: phone().deviceId, password }, done);
  },
  accountSet(userId: number | string, username: string, password: string, done: Answer): void {
    const request = { userId, username, type: 1, password, ...phone(), lang: language() };
    send('ACCOUNT_SET', request, done, { token: ownToken() });
  },
  updatePassword(username: string, oldPassword: string, newPassword: string, done: Answer): void {
    const request = { username, oldPassword, newPassword, ...phone(), lang: language() };
    send('UPDATE_PWD', request, done, { token: ownToken() });
  },
};

/** `isChange` replaces the phone number or address that is bound now. */
export const bindings = {
  bindByEmail(email: string, code: string, done: Answer<Holder>, isChange?: boolean): void {
    const request = { email, deviceId: phone().deviceId, code, isChange: flag(isChange) };
    send('EMAIL_BIND', request, done, { token: ownToken() });
  },
  bindByPhone(name: string, code: string, countryCode: string, done: Answer<Holder>, isChange?: boolean): void {
    const request = { name, countryCode, deviceId: phone().deviceId, code, isChange: flag(isChange) };
    send('PHONE_BIND', request, done, { token: ownToken() });
  },
  oneKeyBind(token: string, accessToken: string, done: Answer<Holder>, isChange?: boolean): void {
    const { deviceId } = phone();
    send('ONE_BIND', { accessToken, isChange: flag(isChange), ...phone() }, done, { deviceId, token });
  },
};
