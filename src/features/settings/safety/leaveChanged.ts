import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { userApi } from '../accountService/users';

const { SUCCESSFULLY_MODIFIED } = CFG_ID.c_msgCode;
const SHOW_RESULT_MS = 500;

/** After a change of name or password: updates the accounts known on this phone, and logs in with the new data. */
export function leaveChanged(changes: { newUsername?: string; newPassword?: string }): void {
  void userApi.changeLoginAccount(G.accCtrl.data.name, changes);
  ke.MSG.show(SUCCESSFULLY_MODIFIED);
  // The old password is no longer valid, so a second press would be refused.
  const hideLoading = ke.showLoading();
  ke.setTimeout(() => {
    hideLoading();
    ke.send('LOGIN_EXPIRE');
  }, SHOW_RESULT_MS);
}
