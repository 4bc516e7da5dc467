import { AREA } from '../../../data/locale/phoneNumbers';
import type { AccountAnswer } from '../../../framework/requests/account';
import { signOf } from '../../codecs';
import { type Answer, language, phone, SMS_TEMPLATE } from '../server';
import { send } from './send';

/** Requests the captcha that is needed for a text message. */
export function sendCodeGraph(
  number: string,
  _templateId: string | undefined,
  areaCode: string | undefined,
  done: Answer<AccountAnswer<'/user/sms/valid/code'>>,
): void {
  const { deviceId, packageName } = phone();
  const request = {
    phone: number,
    countryCode: areaCode || AREA.china,
    templateId: SMS_TEMPLATE,
    sign: signOf(number),
  };
  send('GRAPH_VALID', request, done, { deviceId, lang: language(), packageName });
}

export function sendSmsV2(
  number: string,
  pictureCode: string,
  pictureSign: string,
  areaCode: string | undefined,
  _templateId: string | undefined,
  done: Answer,
  isBindValid = 0,
): void {
  const request = {
    name: number,
    code: pictureCode,
    smsSign: pictureSign,
    isBindValid,
    countryCode: areaCode || AREA.china,
    templateId: SMS_TEMPLATE,
    lang: language(),
    sign: signOf(number),
  };
  send('SMS_V2', request, done, { deviceId: phone().deviceId });
}

export function sendEmailCode(email: string, templeId: string, done: Answer): void {
  send('EMAIL_VER_CODE', { email, templeId, deviceId: phone().deviceId, lang: language(), sign: signOf(email) }, done);
}

/** Restores an account that is about to be deleted. */
export function activeAccount(accountId: number | string | undefined, done: Answer): void {
  const headers = { ...phone(), lang: language() };
  send('ACTIVE_ACCOUNT', { accountId, sign: signOf(headers.packageName) }, done, headers);
}
