import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { CAccountHead_002, transformSize as du } from '../../../ui';
import { DUSK, VIOLET } from '../../../ui/colours';
import { CRankingBottom } from '../widgets/CRankingBottom';
import { shownOf, type TalentProps } from './lists';

const PODIUM = 3;
const LAST_SHOWN = 50;

interface RowProps extends TalentProps {
  data: RankingItemCtrl;
}
export function CContainTalentListItem({ data, index, rankingOperCtrl }: RowProps & { index: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  return (
    <View style={ROW}>
      <Text style={RANK}>{index + PODIUM}</Text>
      {user && <CAccountHead_002 data={user} size={84} disShowVoiceRoomState />}
      <Text numberOfLines={1} style={[NAME, { flex: 1 }]}>
        {user?.nickname}
      </Text>
      <CContainDayListItemRightView002 {...{ data, rankingOperCtrl }} />
    </View>
  );
}

export const CContainDayListItemRightView002 = ({ data, rankingOperCtrl }: RowProps): ReactNode => (
  <Text numberOfLines={1} style={COUNT}>
    {shownOf(data, rankingOperCtrl)}
  </Text>
);

interface OwnProps extends TalentProps {
  selfDataCtrl: RankingItemCtrl;
}
export function CRankListBottom002({ selfDataCtrl, rankingOperCtrl }: OwnProps): ReactNode {
  const me = G.rankingMgr.getAccountInfoCtrl(selfDataCtrl.accountId);
  return (
    <CRankingBottom
      rank={selfDataCtrl.index}
      maxRank={LAST_SHOWN}
      accountInfoCtrl={me}
      avatarSize={84}
      bottomDesc={me?.signature}
      rightChildren={<CContainDayListItemRightView002 data={selfDataCtrl} rankingOperCtrl={rankingOperCtrl} />}
    />
  );
}

export const NAME = { color: DUSK, fontSize: du(28), fontWeight: '600' } as const;
export const COUNT = { color: VIOLET, fontSize: du(30), fontWeight: '700', marginHorizontal: du(16) } as const;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(124),
  paddingHorizontal: du(32),
} as const;
const RANK = { width: du(52), color: '#B0B0B0', fontSize: du(30), fontWeight: '700', textAlign: 'center' } as const;
