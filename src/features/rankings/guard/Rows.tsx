import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { CAccountHead_002, CBtnShell, transformSize as du, openUser } from '../../../ui';
import { FAINT, TEXT } from '../../../ui/colours';
import { CRankingBottom } from '../widgets/CRankingBottom';
import { Sex } from '../widgets/Sex';
import { pointsText } from './role';

const PODIUM = 3;
const NO_CAP = Number.POSITIVE_INFINITY;

export function CContainGuardRoleListItem({ data, index }: { data: RankingItemCtrl; index: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  if (!user) return null;
  return (
    <CBtnShell aria-label={user.nickname} style={ROW} onPress={() => openUser(user)}>
      <Text style={RANK}>{index + PODIUM + 1}</Text>
      <CAccountHead_002 data={user} size={84} disableOnPress disShowVoiceRoomState />
      <View style={{ flex: 1, gap: du(6) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(6) }}>
          <Text numberOfLines={1} style={PERSON}>
            {user.nickname}
          </Text>
          <Sex sex={user.sex} />
        </View>
        {!!user.signature && (
          <Text numberOfLines={1} style={{ color: '#A5A5B4', fontSize: du(23) }}>
            {user.signature}
          </Text>
        )}
      </View>
      <Text style={POINTS}>{pointsText(data.value)}</Text>
    </CBtnShell>
  );
}

interface OwnProps {
  selfDataCtrl: RankingItemCtrl;
  onPress_Right?: () => void;
}
export const CRankListGuardRoleBottom = ({ selfDataCtrl: own, onPress_Right }: OwnProps): ReactNode => (
  <CRankingBottom
    rank={own.index}
    maxRank={NO_CAP}
    accountInfoCtrl={G.rankingMgr.getAccountInfoCtrl(own.accountId)}
    avatarSize={84}
    bottomDesc={`${G.LANG.send_out}${pointsText(own.value)}`}
    btnTitle={G.LANG.circle_guard_go_2}
    btnolors={['#8D9DFF', '#B39DFF']}
    onPress_Right={onPress_Right}
  />
);

export const PERSON = { color: TEXT, fontSize: du(28), fontWeight: '700', flexShrink: 1 } as const;
export const POINTS = { color: FAINT, fontSize: du(22), marginTop: du(6) };
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(124),
  paddingHorizontal: du(32),
} as const;
const RANK = { width: du(52), color: '#B0B0B0', fontSize: du(32), fontWeight: '700', fontStyle: 'italic' } as const;
