import { G, ke } from '../../framework';
import type { PersonalInfoCtrl } from '../../model';

/** Opens a user's profile with fresh data from the server, or says why that's impossible. */
export function openUser({ accountId }: { accountId?: number | string }, param: { isTaskMine?: boolean } = {}): void {
  if (accountId === undefined) return;
  ke.waitToSee<PersonalInfoCtrl>(
    (onOk, onError) => G.accCtrl.getUserInfo(accountId, 'normal', onOk, onError),
    (ctrl) => G.moduleMgr.push('CPersonalPage', { param: { ...param, ctrl } }),
  );
}
