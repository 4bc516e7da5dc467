/*
 * Holds the page of the current party rankings. It creates the emitter from the route and passes
 * it to the ground, the header and the lists, which have no other link between them. Presses in
 * the header come back as handlers that write to the emitter, and the parts listening there redraw
 * themselves.
 */
import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { withRanking } from '../../../ui/community/withRanking';
import type { ScreenProps } from '../../../ui/screen';
import { type Handlers, PartyGround, PartyHeader } from './Header';
import { type PartyOper, pastList } from './lists';
import { CurrentLists } from './Pager';

interface InnerProps {
  rankListOperCtrl: PartyOper;
  from_Index?: number;
  handlers: Handlers;
}
export const PartyLists = ({ rankListOperCtrl, from_Index, handlers }: InnerProps): ReactNode => (
  <View style="CRankingPartyList_Contain_Root">
    <PartyHeader rankListOperCtrl={rankListOperCtrl} {...handlers} />
    <CurrentLists rankListOperCtrl={rankListOperCtrl} page_FromIndex={from_Index} />
  </View>
);

/** The best parties, the top givers and the most popular hosts of today and this week. */
export default function RankingPartyList({ route }: ScreenProps<Place>): ReactNode {
  const [oper] = useState<PartyOper>(() => {
    // `isHistory` from the route is stored as `isHistoryList`, which switches both the header and
    // the pager to past results. Without an origin, `from_Index` is 0, the first entry of ORIGINS.
    const { tapIndex = 0, typeIndex = 0, from_Index = 0, isHistory = false } = route.params;
    return createEmitter({ tapIndex, typeIndex, from_Index, isHistoryList: isHistory });
  });
  const openPast = (): void => {
    // Read at the time of the press, since swipes and taps may have changed the tab since the page
    // was drawn.
    const { tapIndex = 0 } = oper.data;
    // Period 0 is yesterday, the one PartyHistoryList opens on: from tab 2 the requested list is
    // yesterday's popularity ranking.
    withRanking({ type: pastList(tapIndex, 0) }, () => G.moduleMgr.push('PartyHistoryList', { param: { tapIndex } }));
  };
  const handlers: Handlers = {
    onPress_TapBtn: (tapIndex) => oper.setData({ tapIndex }),
    onPress_TypeBtn: (typeIndex) => oper.setData({ typeIndex }),
    onPress_BackBtn: () => G.moduleMgr.goBack(),
    onPress_HistoryBtn: openPast,
  };
  return (
    <View style="CRankingPartyList_Root">
      <PartyGround rankListOperCtrl={oper} />
      <PartyLists rankListOperCtrl={oper} from_Index={oper.data.from_Index} handlers={handlers} />
    </View>
  );
}
interface Place {
  tapIndex?: number;
  typeIndex?: number;
  from_Index?: number;
  isHistory?: boolean;
}
