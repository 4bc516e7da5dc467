import { G, ke } from '../../../framework';

const CHANGED = 4156;
const SHOW_RESULT_MS = 500;

/** Name or password are new: the accounts known on this phone follow, and the user logs in with them. */
export function leaveChanged(changes: { newUsername?: string; newPassword?: string }): void {
  void G.gameApi_user.changeLoginAccount(G.accCtrl.data.name, changes);
  ke.MSG.show(CHANGED);
  // The old password is gone: a second press in this moment would be refused.
  const hideLoading = ke.showLoading();
  ke.setTimeout(() => {
    hideLoading();
    ke.send('LOGIN_EXPIRE');
  }, SHOW_RESULT_MS);
}
