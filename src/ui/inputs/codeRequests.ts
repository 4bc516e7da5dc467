import { Keyboard } from 'react-native';
import { isWholeNumber } from '../../data/locale/phoneNumbers';
import { G, ke } from '../../framework';
import { signOf } from '../../model';
import { LoginRequest } from '../../model/account/login';
import { SMS_TEMPLATE } from '../../model/account/server';

const BIND_EMAIL = 'USER_BIND';
const STATUS = { sent: 0, phoneNotBound: 700, emailNotBound: 12_000 } as const;
const EMAIL_NOT_SENT = '4176';
const ADDRESS = /^\S+@\S+\.\S+$/;

/** Shows an error: as a message over the page, or beside the field if the page supports that. */
type Tell = (text: string) => void;
const overThePage: Tell = (text) => void ke.MSG.show(text);

/** Whether the phone number or address belongs to an account; tells the user if it doesn't. */
async function isBound(
  record: { phone: string; countryCode?: string },
  unbound: number,
  showUnbound: () => void,
): Promise<boolean> {
  const { packName: packageName, language: lang } = G.appInfo;
  const request = { ...record, sign: signOf(record.phone), packageName, lang };
  try {
    const { status } = await G.APIClient.getCheckBindStatu<{ status: number }>(request);
    if (status === unbound) showUnbound();
    return status !== unbound;
  } catch (error) {
    ke.quietly(error);
    ke.MSG.show(G.LANG.network_error_please_try_again);
    return false;
  }
}

/** Sends a code by text message, after the user has solved a captcha; settles when that is shown. */
export async function requestPhoneCode(
  areaCode: string,
  phone: string | null | undefined,
  onSent: () => void,
  isBinding?: boolean,
  tell = overThePage,
): Promise<void> {
  if (isBinding) {
    G.biCommunity.event('authentication_click', { tigger_type: '手机号绑定', click_type: '获取验证码' });
  }
  if (!phone) return tell(G.LANG.enter_phone_number);
  if (!isWholeNumber(areaCode, phone)) return tell(G.LANG.input_phone_number);
  Keyboard.dismiss();
  const record = { phone, countryCode: areaCode };
  const tellUnbound = () => tell(G.LANG.mobile_number_not_bound);
  if (!isBinding && !(await isBound(record, STATUS.phoneNotBound, tellUnbound))) return;
  await new Promise<void>((answered) =>
    LoginRequest.sendCodeGraph(phone, SMS_TEMPLATE, areaCode, (_error, reply) => {
      answered();
      const picture = reply?.data?.data;
      if (!picture) return;
      const { imageBase64: graphImg, sign: graphSign } = picture;
      const isBindValid = isBinding ? 0 : 1;
      const param = { phone, areaCode, graphImg, graphSign, templateId: SMS_TEMPLATE, isBindValid };
      ke.MSG.show({ type: 'CodeGraph' }, { ...param, onSendSuccess: onSent });
    }),
  );
}

/** Sends a code by e-mail. */
export async function requestEmailCode(
  email: string | null | undefined,
  onSent: () => void,
  templateId: string,
  tell = overThePage,
): Promise<void> {
  const isBinding = templateId === BIND_EMAIL;
  if (!email || !ADDRESS.test(email)) return tell(isBinding ? G.LANG.email_empty : G.LANG.enter_the_bound_email);
  const tellUnbound = () => tell(G.LANG.email_not_bound);
  if (!isBinding && !(await isBound({ phone: email }, STATUS.emailNotBound, tellUnbound))) return;
  await new Promise<void>((answered) =>
    LoginRequest.sendEmailCode(email, templateId, (_error, reply) => {
      answered();
      if (reply?.status === STATUS.sent) onSent();
      else ke.MSG.show(EMAIL_NOT_SENT);
    }),
  );
}
