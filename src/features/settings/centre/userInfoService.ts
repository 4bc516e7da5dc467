import { G, ke } from '../../../framework';

/** The server's data about the user, besides the account's record. */
export interface OwnInfo {
  levelCenterUnclaimedCount?: number;
  taskCenterUnclaimedCount?: number;
  mineEarningsCornerMarkers?: number;
  alreadyIntegral?: number;
  thresholdIntegral?: number;
  grade?: number;
}

/** Loads the user's numbers and notifies the components that show them. */
export const UserInfoService = {
  updateUserInfo(): void {
    // After a failure the old numbers stay.
    G.APIClient.getUserInfo<OwnInfo>({ isShowCenter: 1 }).then((info) => ke.send('UPDATE_USERINFO', info), ke.quietly);
  },
  subUserInfo: (handler: (info: OwnInfo) => void): (() => void) => ke.hear({ UPDATE_USERINFO: handler }),
};
