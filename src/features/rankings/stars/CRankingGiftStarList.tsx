import { type ReactNode, useEffect, useState } from 'react';
import { TabView } from 'react-native-tab-view';
import { G, ke } from '../../../framework';
import { useData, View } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { CRankLisContainDayList, CRankLisContainYesterDayList } from './Days';
import { CRankLisContainCelebrityList } from './Hall';
import { CRankListBackgroundImage, CRankListHeader } from './Header';
import { HALL, NOW, placeOf, STARS, type StarOper, type StarProps, starOf, YESTERDAY } from './stars';

/** What the page shows first is there in one go: gifts and wealth, by day and by month. */
const FIRST = STARS.slice(0, 2).flatMap(({ lists }) => lists);
const PERIODS = [NOW, YESTERDAY, HALL].map((period) => ({ key: String(period), period }));

interface PageProps {
  type?: number;
  onOpened?: () => void;
  onPress_Type?: (star: number, period: number) => void;
  onPress_Desc?: () => void;
}
/** Who is given most, and who gives most: today, yesterday and in the months before. */
export function CRankingGiftStarList({ type, onOpened, onPress_Type, onPress_Desc }: PageProps): ReactNode {
  const [oper] = useState<StarOper>(() => {
    const { star, period } = placeOf(type);
    const times = { dataUpdate_Real: 0, dataUpdate_Yester: 0, dataUpdate_Cel: 0 };
    const requestType = STARS[star]?.lists[period] ?? 0;
    return createEmitter({ tapIndex: star, typeIndex: period, requestType, loading: false, ...times });
  });
  const choose = (place: { tapIndex?: number; typeIndex?: number }) => {
    oper.setData({ ...place, loading: false });
    oper.setData({ requestType: starOf(oper).lists[oper.data.typeIndex ?? NOW] });
  };
  const redraw = () => {
    const now = ke.DATE.now();
    oper.setData({ loading: false, dataUpdate_Real: now, dataUpdate_Yester: now, dataUpdate_Cel: now });
  };
  const choosePeriod = (typeIndex: number) => {
    choose({ typeIndex });
    onPress_Type?.(oper.data.tapIndex ?? 0, typeIndex);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the page opens
  useEffect(() => {
    onOpened?.();
    for (const list of FIRST) G.rankingMgr.sync({ type: list }, redraw, redraw);
  }, []);
  return (
    <View style="RankList-Contain">
      <CRankListBackgroundImage rankingOperCtrl={oper} />
      <CRankListHeader
        rankingOperCtrl={oper}
        onPress_NavigationIcon={onPress_Desc}
        onPress_TapBtn={(tapIndex) => choose({ tapIndex })}
        onPress_TypeBtn={choosePeriod}
      />
      <CRankLisContain
        rankingOperCtrl={oper}
        onPress_TypeBtn={choosePeriod}
        onPress_Refresh={(list) => {
          oper.setData({ loading: true });
          G.rankingMgr.sync({ type: list }, redraw, redraw);
        }}
      />
    </View>
  );
}

interface PagerProps extends StarProps {
  onPress_TypeBtn: (period: number) => void;
  onPress_Refresh: (type: number) => void;
}
/** The three periods side by side. */
export function CRankLisContain({ rankingOperCtrl, onPress_TypeBtn, onPress_Refresh }: PagerProps): ReactNode {
  useData(rankingOperCtrl, ['tapIndex', 'typeIndex']);
  const { tapIndex, typeIndex = YESTERDAY } = rankingOperCtrl.data;
  const shared = { rankingOperCtrl, onPress_Refresh };
  return (
    <TabView
      lazy
      navigationState={{ index: typeIndex, routes: PERIODS }}
      renderTabBar={() => null}
      onIndexChange={onPress_TypeBtn}
      renderScene={({ route: { period } }) => {
        if (period === HALL) return <CRankLisContainCelebrityList key={tapIndex} {...shared} />;
        return period === NOW ? <CRankLisContainDayList {...shared} /> : <CRankLisContainYesterDayList {...shared} />;
      }}
    />
  );
}
