import type { ReactNode } from 'react';
import { LAST_RANK } from '../../../data/config/rankings';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du } from '../../../ui';
import { VIOLET_TEXT } from '../../../ui/colours';
import { OwnRankBar } from '../widgets/OwnRankBar';
import { RankedRow } from '../widgets/RankedRow';
import { PODIUM } from '../widgets/rules';
import { shownOf, type TalentProps } from './lists';

interface RowProps extends TalentProps {
  data: RankingItemCtrl;
}
export function TalentRow({ data, index, rankingOperCtrl }: RowProps & { index: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  if (!user) return null;
  return (
    <RankedRow rank={index + PODIUM} user={user}>
      <TalentRowValue data={data} rankingOperCtrl={rankingOperCtrl} />
    </RankedRow>
  );
}

export const TalentRowValue = ({ data, rankingOperCtrl }: RowProps): ReactNode => (
  <Text numberOfLines={1} style={COUNT}>
    {shownOf(data, rankingOperCtrl)}
  </Text>
);

interface OwnProps extends TalentProps {
  selfDataCtrl: RankingItemCtrl;
}
export function OwnTalentRank({ selfDataCtrl, rankingOperCtrl }: OwnProps): ReactNode {
  const me = G.rankingMgr.getAccountInfoCtrl(selfDataCtrl.accountId);
  return (
    <OwnRankBar
      rank={selfDataCtrl.index}
      maxRank={LAST_RANK.talents}
      accountInfoCtrl={me}
      avatarSize={84}
      bottomDesc={me?.signature}
      rightChildren={<TalentRowValue data={selfDataCtrl} rankingOperCtrl={rankingOperCtrl} />}
    />
  );
}

export const COUNT = { color: VIOLET_TEXT, fontSize: du(30), fontWeight: '700', marginHorizontal: du(16) } as const;
