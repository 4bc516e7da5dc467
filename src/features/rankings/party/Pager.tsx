import type { ReactNode } from 'react';
import { TabView } from 'react-native-tab-view';
import { ke } from '../../../framework';
import { screen, useData } from '../../../framework/rx';
import { useOnce } from '../../../ui/useOnce';
import { PartyRanking } from './List';
import { type PartyOper, pageAt, pagesOf, placeAt, reportVisit } from './lists';
import { OwnRank } from './OwnRank';

interface PagerProps {
  rankListOperCtrl: PartyOper;
  isHistory?: boolean;
}
/** The lists side by side; a swipe leads to the next period, and after the last one to the next tab. */
export function Pager({ rankListOperCtrl: oper, isHistory = false }: PagerProps): ReactNode {
  useData(oper, ['tapIndex', 'typeIndex']);
  const { tapIndex = 0, typeIndex = 0 } = oper.data;
  const routes = pagesOf(tapIndex, isHistory).map((type) => ({ key: String(type) }));
  return (
    <>
      <TabView
        lazy
        navigationState={{ index: pageAt(tapIndex, typeIndex, isHistory), routes }}
        initialLayout={{ width: screen.width }}
        animationEnabled={false}
        renderTabBar={() => null}
        onIndexChange={(page) => oper.setData(placeAt(page, isHistory))}
        renderScene={({ route }) => <PartyRanking typeId={Number(route.key)} rankListOperCtrl={oper} />}
      />
      <OwnRank rankListOperCtrl={oper} isHistory={isHistory} />
    </>
  );
}

interface MessageProps {
  rankListOperCtrl: PartyOper;
  page_FromIndex?: number;
}
/** The lists of the page; if the page is already open, navigating to it selects the requested list. */
export function CurrentLists({ rankListOperCtrl: oper, page_FromIndex }: MessageProps): ReactNode {
  useOnce(() => {
    const show = (place: object) => void oper.setData(place);
    reportVisit(oper.data.tapIndex ?? 0, oper.data.typeIndex ?? 0, page_FromIndex);
    return ke.hear({ ON_CHANGE_PARTY_PAGEINDEX: show });
  });
  return <Pager rankListOperCtrl={oper} isHistory={oper.data.isHistoryList} />;
}
