import { LIMITS } from '../../../data/config/limits';
import { WITHDRAWAL_OBSTACLES, type WithdrawalObstacle } from '../../../data/config/withdrawals';
import { CFG_ID } from '../../../data/messages';

const OBSTACLES = Object.entries(WITHDRAWAL_OBSTACLES) as [WithdrawalObstacle, { code: number }][];

/** The names of the obstacles in the statistics. */
const REPORTED = {
  week: '本周提现机会已用完',
  day: '不在可提现时间',
  amount: '可提现余数额<100',
  penalty: '违规处罚期间不可提现',
} as const;

interface Answer {
  isPass?: number;
  code?: number | string;
}
export type Verdict =
  'confirm' | 'proveName' | 'bindAccount' | { readonly message: number; readonly reason?: string } | undefined;

const refuse = (why: keyof typeof REPORTED): Verdict => ({
  message: WITHDRAWAL_OBSTACLES[why].message,
  reason: REPORTED[why],
});

/** The result of pressing "withdraw"; undefined for reasons that this app doesn't know. */
export function judge({ isPass, code }: Answer, isAdult: boolean, amount: number): Verdict {
  const [why] = OBSTACLES.find(([, obstacle]) => obstacle.code === Number(code)) ?? [];
  if (isPass && isAdult) return 'confirm';
  if (why === 'name') return 'proveName';
  if (why === 'account') return 'bindAccount';
  if (!isAdult) return { message: CFG_ID.c_msgCode.MINOR_RESTRICTIONS_WITHDRAW };
  if (why === 'week' || why === 'day') return refuse(why);
  if (why === 'amount' || amount < LIMITS.withdrawal) return refuse('amount');
  return why && refuse(why);
}
