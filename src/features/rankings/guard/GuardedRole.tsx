import { type ReactNode, useEffect, useState } from 'react';
import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { FlatList, useListener, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { BackButton, createEmitter, du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { PODIUM } from '../widgets/rules';
import { RoleHeader } from './Header';
import { GuardianRow, OwnGuardRank } from './Rows';
import { guard, type Role, type RoleOper, roleOf } from './role';

interface GuardedRoleProps {
  /** Opened to give something at once: the role keeps quiet. */
  roleInfo: Role & { isShowBool?: boolean };
  wallMgr: typeof G.guardGiftWallMgr;
  rankingMgr: typeof G.rankingMgr;
  onPress_Back?: () => void;
}

/** One role of a game: who it is, what it has been given, and who guards it. */
export function GuardedRole({ roleInfo, wallMgr, rankingMgr, onPress_Back }: GuardedRoleProps): ReactNode {
  const { roleId } = roleInfo;
  // The phone keeps the guardians of one role only: by now another page may have asked for those of another.
  const guardians = () => rankingMgr.getMbByType(RANKING.guardians);
  const [list, setList] = useState(guardians);
  const [oper] = useState<RoleOper>(() => createEmitter({ params: roleInfo, litGiftCount: 0, giftTotal: 0 }));
  useEffect(() => void oper.setData({ params: roleInfo }), [oper, roleInfo]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each gift changes the wall.
  useEffect(() => {
    wallMgr.receiveList({ roleId }, () => {
      const { litGiftCount = 0, giftTotal = 0 } = G.dataInfoCtrl.data;
      oper.setData({ litGiftCount, giftTotal });
    });
  }, [list, roleId]);

  // Whoever gives from elsewhere asks for the role again: points and guardians come with it.
  useListener(G.guardDetailCtrl, [ke.Emitter.ON_DATA], () => {
    if (isSame(G.guardDetailCtrl.data.roleInfo?.roleId, roleId)) setList(guardians);
  });

  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  const shared = { selfDataCtrl: own, rankingRewardCtrl: oper };
  const renew = () => rankingMgr.sync({ type: RANKING.guardians, roleId }, () => setList(guardians));
  return (
    <View style={['RankList-Contain', { backgroundColor: '#FFF' }]}>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => String(accountId)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={<RoleHeader {...shared} data={rows} />}
        renderItem={({ item, index }) => <GuardianRow data={item} index={index} />}
      />
      <BackButton style={BACK} onPress={onPress_Back} />
      {own && <OwnGuardRank selfDataCtrl={own} onPress_Right={() => guard(roleOf(shared), renew)} />}
    </View>
  );
}

const BACK = {
  position: 'absolute',
  left: du(24),
  top: getStatusBarHeight() + du(20),
  width: du(64),
  height: du(64),
  paddingLeft: 0,
  borderRadius: du(32),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.28)',
} as const;
