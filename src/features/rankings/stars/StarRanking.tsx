/*
 * Puts the star page together and owns its state, an emitter with the chosen ranking and period.
 * Header and pager receive the same emitter: a tap or a swipe calls back to this page, which
 * updates the emitter, and the parts that listen to it redraw.
 */
import { type ReactNode, useState } from 'react';
import { TabView } from 'react-native-tab-view';
import { useData, View } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { useOnce } from '../../../ui/useOnce';
import { TodayList, YesterdayList } from './Days';
import { HallOfFame } from './Hall';
import { StarGround, StarHeader } from './Header';
import { HALL, NOW, placeOf, type StarOper, type StarProps, YESTERDAY } from './stars';

/**
 * The order must match the numbers of the periods, because typeIndex is used directly as the
 * pager's index.
 */
const PERIODS = [NOW, YESTERDAY, HALL].map((period) => ({ key: String(period), period }));

interface PageProps {
  type?: number;
  onOpened?: () => void;
  onPress_Type?: (star: number, period: number) => void;
  onPress_Desc?: (star: number) => void;
}
/** The top receivers and givers: today, yesterday and in previous months. */
export function StarRanking({ type, onOpened, onPress_Type, onPress_Desc }: PageProps): ReactNode {
  // Runs on the first render alone, so type decides where the page opens; a later change of type
  // doesn't move it.
  const [oper] = useState<StarOper>(() => {
    const { star, period } = placeOf(type);
    return createEmitter({ tapIndex: star, typeIndex: period });
  });
  // Serves both the period tabs and swipes in the pager, so both are reported with the ranking
  // chosen at that moment. Choosing another ranking doesn't call onPress_Type.
  const choosePeriod = (typeIndex: number) => {
    oper.setData({ typeIndex });
    onPress_Type?.(oper.data.tapIndex ?? 0, typeIndex);
  };
  useOnce(() => onOpened?.());
  return (
    <View style="RankList-Contain">
      <StarGround rankingOperCtrl={oper} />
      <StarHeader
        rankingOperCtrl={oper}
        onPress_NavigationIcon={() => onPress_Desc?.(oper.data.tapIndex ?? 0)}
        onPress_TapBtn={(tapIndex) => oper.setData({ tapIndex })}
        onPress_TypeBtn={choosePeriod}
      />
      <PeriodPager rankingOperCtrl={oper} onPress_TypeBtn={choosePeriod} />
    </View>
  );
}

interface PagerProps extends StarProps {
  onPress_TypeBtn: (period: number) => void;
}
/** The three periods side by side. */
export function PeriodPager({ rankingOperCtrl, onPress_TypeBtn }: PagerProps): ReactNode {
  useData(rankingOperCtrl, ['tapIndex', 'typeIndex']);
  const { typeIndex = YESTERDAY } = rankingOperCtrl.data;
  return (
    <TabView
      lazy
      navigationState={{ index: typeIndex, routes: PERIODS }}
      renderTabBar={() => null}
      onIndexChange={onPress_TypeBtn}
      renderScene={({ route: { period } }) => {
        // The hall has its own component; the two day lists take the same props and can be swapped
        // freely.
        if (period === HALL) return <HallOfFame rankingOperCtrl={rankingOperCtrl} />;
        const List = period === NOW ? TodayList : YesterdayList;
        return <List rankingOperCtrl={rankingOperCtrl} />;
      }}
    />
  );
}
