import type { UserInfo } from '../../data/requests/accounts';
import { G, ke } from '../../framework';

/** Loads the user's numbers and notifies the components that show them. */
export const UserInfoService = {
  updateUserInfo(): void {
    // After a failure the old numbers stay.
    G.APIClient.getUserInfo({ isShowCenter: 1 }).then((info) => ke.send('UPDATE_USERINFO', info), ke.quietly);
  },
  subUserInfo: (handler: (info: UserInfo) => void): (() => void) => ke.hear({ UPDATE_USERINFO: handler }),
};
