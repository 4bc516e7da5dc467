import { CFG_ID } from '../messages';

const { c_msgCode } = CFG_ID;

/** Why users can't withdraw: the server's number, and the message that they get. */
export const WITHDRAWAL_OBSTACLES = {
  name: { code: 1, message: c_msgCode.REALNAME_AUTHENTICATION_FAILED },
  account: { code: 2, message: c_msgCode.ALIPAY_BINDING_FAIL },
  week: { code: 3, message: c_msgCode.WITHDRAWAL_LIMIT },
  day: { code: 4, message: c_msgCode.WITHDRAWAL_TIME_LIMIT },
  amount: { code: 5, message: c_msgCode.WITHDRAWAL_AMOUNT_LIMIT },
  penalty: { code: 6, message: c_msgCode.WITHDRAWAL_PUNISHED_LIMIT },
} as const;
export type WithdrawalObstacle = keyof typeof WITHDRAWAL_OBSTACLES;
