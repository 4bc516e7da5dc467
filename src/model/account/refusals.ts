import { worded } from '../../data';
import { ACCOUNT_REFUSAL } from '../../data/config/accountRefusals';
import { G } from '../../framework';
import type { AccountReply } from './server';

type Text = 'registration_occupancy' | 'mobile_number_not_bound' | 'sms_sending_upper_limit' | 'code_error';
const own = (key: Text | 'VERIFICATION_CODE_ERROR' | 'code_limit_frequency') => ({
  get: () => G.LANG[key],
  enumerable: true,
});

/** The server's own message for a refusal, else the app's. */
export const refusalOf = ({ status, msg }: AccountReply, otherwise = G.LANG.network_error_please_try_again): string =>
  worded(String(msg || ToastMap[status] || otherwise));

/** Messages for the account server's error codes; an empty text means that the page shows its own. */
export const ToastMap: Readonly<Record<number, string>> = Object.defineProperties(
  {
    7: '',
    10: '',
    3009: '',
    3011: '',
    703: '',
    707: '',
    708: '',
    12004: '',
    [ACCOUNT_REFUSAL.forbiddenInPassword]: '密码不能包含特殊字符',
    [ACCOUNT_REFUSAL.forbiddenInName]: '账号只能由英文字母,数字和下划线组成或使用真实邮箱',
    [ACCOUNT_REFUSAL.badNameLength]: '账号应为6-45个字符长度',
    [ACCOUNT_REFUSAL.phoneTaken]: '手机号已注册或绑定',
    [ACCOUNT_REFUSAL.codeNotSent]: '验证码发送失败，请检查手机号码是否正确',
    [ACCOUNT_REFUSAL.wrongPictureAnswer]: '计算结果不正确',
    [ACCOUNT_REFUSAL.lastLoginMethod]: '这是你登录的唯一方式，不能解绑，只能换绑',
  },
  {
    [ACCOUNT_REFUSAL.nameTaken]: own('registration_occupancy'),
    [ACCOUNT_REFUSAL.phoneNotBound]: own('mobile_number_not_bound'),
    701: own('sms_sending_upper_limit'),
    [ACCOUNT_REFUSAL.tooManyMessages]: own('sms_sending_upper_limit'),
    [ACCOUNT_REFUSAL.wrongCode]: own('VERIFICATION_CODE_ERROR'),
    709: own('code_error'),
    [ACCOUNT_REFUSAL.tooManyCodes]: own('code_limit_frequency'),
  },
);
