/*
 * Shows the past results of a single tab, chosen by the route and fixed while the page is open.
 * The page creates its own emitter; the period buttons and the swipes in Pager both write
 * `typeIndex` to it, which keeps them in step.
 */
import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';
import { TopBar } from '../widgets/TopBar';
import { PartyGround, PastPeriods, PastTitle } from './Header';
import { openRules, type PartyOper, reportVisit, tabAt } from './lists';
import { Pager } from './Pager';

export const PastLists = ({ rankListOperCtrl }: { rankListOperCtrl: PartyOper }): ReactNode => (
  <Pager rankListOperCtrl={rankListOperCtrl} isHistory />
);

interface Params {
  tapIndex?: number;
  typeIndex?: number;
  /** Set only by notices. */
  from_Index?: number;
}
/** The results of a party ranking for yesterday and last week. */
export default function PartyHistoryList({ route }: ScreenProps<Params>): ReactNode {
  // RankingPartyList passes just `tapIndex`, so from there the page opens on yesterday's list.
  const { tapIndex = 0, typeIndex = 0, from_Index } = route.params;
  const [oper] = useState<PartyOper>(() => createEmitter({ tapIndex, typeIndex }));
  useOnce(() => {
    // Compared with undefined because 0 is a valid origin: it stands for the first entry of
    // ORIGINS and has to be reported as well.
    if (from_Index !== undefined) reportVisit(tapIndex, typeIndex, from_Index, true);
  });
  return (
    <View style="CRankingPartyList_Root">
      <PartyGround rankListOperCtrl={oper} />
      <View style="CRankingPartyList_Contain_Root">
        <TopBar
          centerChildren={<PastTitle title={G.LANG[tabAt(tapIndex).past]} />}
          onPress_Help={() => openRules(oper, true)}
        />
        <PastPeriods rankListOperCtrl={oper} onPress_TypeBtn={(index) => oper.setData({ typeIndex: index })} />
        <PastLists rankListOperCtrl={oper} />
      </View>
    </View>
  );
}
