/*
 * Shows one character: RoleHeader on top, the guardians after the podium below it, and
 * OwnGuardRank when the user has a row. The guardian list is kept in state, and the character with
 * its gift counts in the emitter `oper`, which reaches the header through `shared`. A gift given
 * here, or a reload of the same character elsewhere, takes the stored list into state again, and a
 * changed list also fetches the gift counts anew.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { FlatList, useListener, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { BackButton, createEmitter, du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';
import { fill } from '../../../ui/layout';
import { PODIUM } from '../widgets/rules';
import { PORTRAIT, RoleHeader } from './Header';
import { GuardianRow, OwnGuardRank } from './Rows';
import { guard, type Role, type RoleOper, roleOf } from './role';

interface GuardedRoleProps {
  /** Opened for a gift: the character's voice doesn't play automatically. */
  roleInfo: Role & { isShowBool?: boolean };
  wallMgr: typeof G.guardGiftWallMgr;
  rankingMgr: typeof G.rankingMgr;
  onPress_Back?: () => void;
}

/** A game's character with its gifts and guardians. */
export function GuardedRole({ roleInfo, wallMgr, rankingMgr, onPress_Back }: GuardedRoleProps): ReactNode {
  const { roleId } = roleInfo;
  // Only one character's guardians are stored, and another page may have loaded others.
  const guardians = () => rankingMgr.getMbByType(RANKING.guardians);
  // Passed as a function, here and to setList, so React calls it to get the value. An update has
  // an effect only if it returns another object than the list already held.
  const [list, setList] = useState(guardians);
  const [isOnPortrait, setOnPortrait] = useState(true);
  const [oper] = useState<RoleOper>(() => createEmitter({ params: roleInfo, litGiftCount: 0, giftTotal: 0 }));
  // Hands a changed roleInfo to the emitter, which took its first one at creation. `void` drops
  // the result, since an effect may return nothing but a cleanup function.
  useEffect(() => void oper.setData({ params: roleInfo }), [oper, roleInfo]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new gift changes the counts.
  useEffect(() => {
    wallMgr.receiveList({ roleId }, () => {
      const { litGiftCount = 0, giftTotal = 0 } = G.dataInfoCtrl.data;
      oper.setData({ litGiftCount, giftTotal });
    });
  }, [list, roleId]);

  // Another page that gives something reloads the character, including its points and guardians.
  useListener(G.guardDetailCtrl, [ke.Emitter.ON_DATA], () => {
    // Data of another character is ignored, as taking the stored list then could put that
    // character's guardians on this page.
    if (isSame(G.guardDetailCtrl.data.roleInfo?.roleId, roleId)) setList(guardians);
  });

  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  const shared = { selfDataCtrl: own, rankingRewardCtrl: oper };
  const renew = () => rankingMgr.sync({ type: RANKING.guardians, roleId }, () => setList(guardians));
  // The portrait counts as visible until its lower edge reaches the status bar: with a portrait of
  // 480 and a status bar of 40, the switch comes at offset 440. From there a white strip replaces
  // the light status bar.
  return (
    <View style={['RankList-Contain', { backgroundColor: '#FFF' }]}>
      {isOnPortrait && <LightStatusBar />}
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => String(accountId)}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOnPortrait(nativeEvent.contentOffset.y < PORTRAIT - getStatusBarHeight())}
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={<RoleHeader {...shared} data={rows} />}
        renderItem={({ item, index }) => <GuardianRow data={item} index={index} />}
      />
      {!isOnPortrait && <View style={BEHIND_CLOCK} />}
      <BackButton style={BACK} onPress={onPress_Back} />
      {own && <OwnGuardRank selfDataCtrl={own} onPress_Right={() => guard(roleOf(shared), renew)} />}
    </View>
  );
}

/** Keeps the rows from running through the phone's own signs. */
const BEHIND_CLOCK = { ...fill, bottom: 'auto', height: getStatusBarHeight(), backgroundColor: '#FFF' } as const;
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
