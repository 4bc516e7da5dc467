import { G, type ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';

/** A role of a game, as people guard it. */
export interface Role {
  roleId: Id;
  roleName?: string;
  roleDesc?: string;
  roleImage?: string;
  roleHeadImg?: string;
  roleVoice?: string;
  /** What it was given in all, and where that puts it among all roles. */
  guardCount?: number;
  sort?: number;
  circleId?: Id;
  circleName?: string;
}
/** Whose page it is, and how much of its wall of gifts is lit. */
export type RoleOper = ke.Emitter<{ params: Role & { isShowBool?: boolean }; litGiftCount: number; giftTotal: number }>;
export interface RoleProps {
  /** The user's own row brings what is new about the role. */
  selfDataCtrl?: RankingItemCtrl;
  rankingRewardCtrl: RoleOper;
}
export const roleOf = ({ selfDataCtrl, rankingRewardCtrl }: RoleProps): Role & { isShowBool?: boolean } => ({
  ...(rankingRewardCtrl.data.params as Role),
  ...(selfDataCtrl?.ext as { roleInfo?: Role } | undefined)?.roleInfo,
});

export const pointsText = (value: unknown): string => `${G.convertNum(Number(value ?? 0))} ${G.LANG.circle_guard_num}`;

const GIFTS_OF_ROLES = '4';
/** Opens the panel with gifts for a role. */
export const guard = (role: Role, onTipped: () => void): void => {
  const place = { ownerSys: G.GIFT_OWNER_SYS.role_guardian, receiptID: role.roleId, biType: GIFTS_OF_ROLES };
  G.CGiftPanel.show({ ...place, postData: role, onTipped });
};
