import { worded } from '../../data';
import { G } from '../../framework';
import type { AccountReply } from './server';

/** The phone number or address belongs to another account, which keeps it (`taken`) or could release it (`movable`). */
export const BOUND_ELSEWHERE = { taken: 708, movable: 712 } as const;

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
    3006: '密码不能包含特殊字符',
    3007: '账号只能由英文字母,数字和下划线组成或使用真实邮箱',
    3010: '账号应为6-45个字符长度',
    705: '手机号已注册或绑定',
    706: '验证码发送失败，请检查手机号码是否正确',
    710: '计算结果不正确',
    713: '这是你登录的唯一方式，不能解绑，只能换绑',
  },
  {
    3003: own('registration_occupancy'),
    700: own('mobile_number_not_bound'),
    701: own('sms_sending_upper_limit'),
    702: own('sms_sending_upper_limit'),
    704: own('VERIFICATION_CODE_ERROR'),
    709: own('code_error'),
    12002: own('code_limit_frequency'),
  },
);
