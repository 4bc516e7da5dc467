import { G } from '../../../framework';
import type { ServerUser } from '../../../framework/requests/account';
import { LoginRequest } from '../../../model/account/login';
import { requestEmailCode, requestPhoneCode, type TextFieldProxy } from '../../../ui';
import { maskEmail, maskPhoneNumber } from '../../../ui/texts/shorten';
import { codeSent } from '../forms/codeSent';

/** Where codes for identifying the user are sent. */
export interface Channel {
  /** The account server's name. */
  type: 'PHONE' | 'EMAIL';
  /** The bound number or address, in the format of requests. */
  addressOf: (user: ServerUser) => string;
  masked: () => string;
  sendCode: (user: ServerUser, code: TextFieldProxy, template: string) => Promise<void>;
  /** The page for the new password, and the request that sets it. */
  newPasswordPage: 'CPageUserPhoneCgePsw_002' | 'CPageUserEmailCgePsw_002';
  setPassword: typeof LoginRequest.findPwdByPhone;
  own: () => string;
  /** Removes the binding from the account's record. */
  forget: () => void;
}

const phone: Channel = {
  type: 'PHONE',
  addressOf: ({ areaCode = '', phoneNum = '' }) => `${areaCode}${phoneNum}`,
  masked: () => maskPhoneNumber(G.accCtrl.data.phone ?? ''),
  sendCode: ({ areaCode = '', phoneNum }, code) =>
    requestPhoneCode(areaCode, phoneNum, codeSent(code, G.LANG.verification_code_sent)),
  newPasswordPage: 'CPageUserPhoneCgePsw_002',
  setPassword: (...request) => LoginRequest.findPwdByPhone(...request),
  own: () => G.accCtrl.data.phone ?? '',
  forget: () => G.accCtrl.setData({ phone: '' }),
};
const email: Channel = {
  type: 'EMAIL',
  addressOf: () => email.own(),
  masked: () => maskEmail(email.own()),
  sendCode: (_user, code, template) =>
    requestEmailCode(email.own(), codeSent(code, G.LANG.verification_code_sent_email), template),
  newPasswordPage: 'CPageUserEmailCgePsw_002',
  setPassword: (...request) => LoginRequest.findPwdByEmail(...request),
  own: () => G.accCtrl.data.email ?? '',
  forget: () => G.accCtrl.setData({ email: '' }),
};
export const CHANNELS = { phone, email } as const;
