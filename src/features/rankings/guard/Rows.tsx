/*
 * Shows the guardians outside the podium and the bar with the user's own rank. Both take a ranking
 * row, look up its account through G.rankingMgr and print its points with pointsText.
 */
import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { OwnRankBar } from '../widgets/OwnRankBar';
import { RankedRow } from '../widgets/RankedRow';
import { PODIUM } from '../widgets/rules';
import { pointsText } from './role';

/**
 * No finite rank exceeds this, so the bar gets no real upper limit.
 */
const NO_CAP = Number.POSITIVE_INFINITY;

/**
 * `index` counts from the first row after the podium: with a PODIUM of 3, index 0 has rank 0 + 3 +
 * 1 = 4. A row without an account draws nothing, and the ranks after it don't move up.
 */
export function GuardianRow({ data, index }: { data: RankingItemCtrl; index: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  if (!user) return null;
  return (
    <RankedRow isDoor rank={index + PODIUM + 1} user={user}>
      <Text style={POINTS}>{pointsText(data.value)}</Text>
    </RankedRow>
  );
}

interface OwnProps {
  selfDataCtrl: RankingItemCtrl;
  onPress_Right?: () => void;
}
export const OwnGuardRank = ({ selfDataCtrl: own, onPress_Right }: OwnProps): ReactNode => (
  <OwnRankBar
    rank={own.index}
    maxRank={NO_CAP}
    unlisted={G.LANG.not_listed_star_list}
    accountInfoCtrl={G.rankingMgr.getAccountInfoCtrl(own.accountId)}
    avatarSize={84}
    bottomDesc={`${G.LANG.send_out}${pointsText(own.value)}`}
    btnTitle={G.LANG.circle_guard_go_2}
    btnolors={['#8D9DFF', '#B39DFF']}
    onPress_Right={onPress_Right}
  />
);

export const POINTS = { color: GREY_550, fontSize: du(22), marginTop: du(6) };
