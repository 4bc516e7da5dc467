import type { ReactNode } from 'react';
import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';

interface Role {
  roleId: Id;
  /** Opens the gift panel at once. */
  isShowBool?: boolean;
}
const GIFTS_OF_ROLES = '4';

/** The page of a game's character and its guardians. */
export default function GuardRole({ route }: ScreenProps<Role>): ReactNode {
  const role = route.params;
  useOnce(() => {
    if (!role.isShowBool) return;
    const { roleId } = role;
    const place = { ownerSys: G.GIFT_OWNER_SYS.role_guardian, receiptID: roleId, biType: GIFTS_OF_ROLES };
    const renew = () => G.guardDetailCtrl.initInfo({ roleId });
    G.GiftPanel.show({ ...place, postData: role, onTipped: renew });
  });
  return (
    <G.GuardedRole
      roleInfo={role}
      wallMgr={G.guardGiftWallMgr}
      rankingMgr={G.rankingMgr}
      onPress_Back={() => G.moduleMgr.goBack()}
    />
  );
}
