import { LIMITS } from '../../../data/config/limits';

/** Why a withdrawal isn't possible, by the server's numbers. */
const REASONS = { name: 1, account: 2, week: 3, time: 4, amount: 5, penalty: 6 } as const;

/** The message for each reason, and its name in the statistics. */
const REFUSALS = {
  tooYoung: [4102, undefined],
  [REASONS.week]: [4106, '本周提现机会已用完'],
  [REASONS.time]: [4103, '不在可提现时间'],
  [REASONS.amount]: [4104, '可提现余数额<100'],
  [REASONS.penalty]: [4105, '违规处罚期间不可提现'],
} as const;

interface Answer {
  isPass?: number;
  code?: number | string;
}
export type Verdict =
  'confirm' | 'proveName' | 'bindAccount' | { readonly message: number; readonly reason?: string } | undefined;

const refuse = (why: keyof typeof REFUSALS): Verdict => {
  const [message, reason] = REFUSALS[why];
  return { message, reason };
};

/** The result of pressing "withdraw"; undefined for reasons that this app doesn't know. */
export function judge({ isPass, code }: Answer, isAdult: boolean, amount: number): Verdict {
  const why = Number(code);
  if (isPass && isAdult) return 'confirm';
  if (why === REASONS.name) return 'proveName';
  if (why === REASONS.account) return 'bindAccount';
  if (!isAdult) return refuse('tooYoung');
  if (why === REASONS.week || why === REASONS.time) return refuse(why);
  if (why === REASONS.amount || amount < LIMITS.withdrawal) return refuse(REASONS.amount);
  return why === REASONS.penalty ? refuse(why) : undefined;
}
