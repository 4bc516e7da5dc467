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
const PUBLISHED = 'UPDATE_USERINFO';

/** Asks for the own user's numbers and tells everybody who shows them. */
export const UserInfoService = {
  updateUserInfo(): void {
    // A failure leaves what is shown as it is.
    G.post<OwnInfo>('/user/userInfo/get', { isShowCenter: 1 }).then((info) => ke.keEmit(PUBLISHED, info), ke.quietly);
  },
  subUserInfo(handler: (info: OwnInfo) => void): () => void {
    ke.keOn(PUBLISHED, handler);
    return () => ke.keOff(PUBLISHED, handler);
  },
};
