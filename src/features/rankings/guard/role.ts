import { G, type ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';

/** A game's character whom users guard with gifts. */
export interface Role {
  roleId: Id;
  roleName?: string;
  roleDesc?: string;
  roleImage?: string;
  roleHeadImg?: string;
  roleVoice?: string;
  /** The total value of its gifts, and its position in the ranking. */
  guardCount?: number;
  sort?: number;
  circleId?: Id;
  circleName?: string;
}
/** The character of the page, and how many gifts on its wall are lit. */
export type RoleOper = ke.Emitter<{ params: Role & { isShowBool?: boolean }; litGiftCount: number; giftTotal: number }>;
export interface RoleProps {
  /** The user's own row, which contains the latest data about the character. */
  selfDataCtrl?: RankingItemCtrl;
  rankingRewardCtrl: RoleOper;
}
export const roleOf = ({ selfDataCtrl, rankingRewardCtrl }: RoleProps): Role & { isShowBool?: boolean } => ({
  ...(rankingRewardCtrl.data.params as Role),
  ...selfDataCtrl?.ext?.roleInfo,
});

export const pointsText = (value: unknown): string => `${G.convertNum(Number(value ?? 0))} ${G.LANG.circle_guard_num}`;

const GIFTS_OF_ROLES = '4';
/** Opens the gift panel for a character. */
export const guard = (role: Role, onTipped: () => void): void => {
  const place = { ownerSys: G.GIFT_OWNER_SYS.role_guardian, receiptID: role.roleId, biType: GIFTS_OF_ROLES };
  G.GiftPanel.show({ ...place, postData: role, onTipped });
};
