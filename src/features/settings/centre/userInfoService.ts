import { G, ke } from '../../../framework';

/** What the server says of the own user beyond the account's record. */
export interface OwnInfo {
  levelCenterUnclaimedCount?: number;
  taskCenterUnclaimedCount?: number;
  mineEarningsCornerMarkers?: number;
  alreadyIntegral?: number;
  thresholdIntegral?: number;
  grade?: number;
}

/** Asks for the own user's numbers and tells everybody who shows them. */
export const UserInfoService = {
  updateUserInfo(): void {
    // A failure leaves what is shown as it is.
    G.post<OwnInfo>('/user/userInfo/get', { isShowCenter: 1 }).then(
      (info) => ke.send('UPDATE_USERINFO', info),
      ke.quietly,
    );
  },
  subUserInfo: (handler: (info: OwnInfo) => void): (() => void) => ke.hear({ UPDATE_USERINFO: handler }),
};
