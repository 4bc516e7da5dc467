import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { ke } from '../../../framework';
import type { Answer } from '../server';
import { activeAccount } from './codes';
import { watchForEntry } from './entries';
import type { LoginRecord } from './send';

const { CANCELLATION_PROTECTION_PERIOD } = CFG_ID.c_msgCode;

type LogIn = (done: Answer<LoginRecord>, refused?: LoginRecord) => void;

const daysHoursAndMinutes = (ms: number) => ({
  num1: Math.floor(ms / DAY_MS),
  num2: Math.floor((ms % DAY_MS) / HOUR_MS),
  num3: Math.floor((ms % HOUR_MS) / MINUTE_MS),
});

/** Logs in; if the account is about to be deleted, offers to restore it first. The form stays blocked meanwhile. */
export function logInAndKeep(logIn: LogIn, done: Answer<LoginRecord>, refused?: LoginRecord): void {
  const hideLoading = ke.showLoading();
  const isStillOut = watchForEntry();
  logIn((error, reply) => {
    hideLoading();
    if (!isStillOut()) return;
    const account = reply?.data;
    if (reply?.status !== ACCOUNT_REFUSAL.accountLeaving || !account) return done(error, reply);
    ke.MSG.show(CANCELLATION_PROTECTION_PERIOD, daysHoursAndMinutes(Number(account.logoutTime ?? 0)), () => {
      const endWait = ke.showLoading();
      activeAccount(account.accountId, (failure, answer) => {
        endWait();
        if (answer?.status === 0) logInAndKeep(logIn, done, account);
        else done(failure, answer as typeof reply);
      });
    });
  }, refused);
}
