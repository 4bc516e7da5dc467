import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { FlatList, Text, useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { fadingTop } from '../../../ui/lists/fadingTop';
import { stamp } from '../talent/lists';
import { PODIUM } from '../widgets/rules';
import { Unranked, useRanking } from '../widgets/useRanking';
import { TodayPodium, YesterdayPodium } from './Podium';
import { NoStars, OwnStarRank, StarRow } from './Rows';
import { NOW, type StarProps, starOf, YESTERDAY } from './stars';

/** The minimum score to be listed. */
const LEAST = 100;

export const TodayList = (props: StarProps): ReactNode => <Days {...props} period={NOW} />;
export const YesterdayList = (props: StarProps): ReactNode => <Days {...props} period={YESTERDAY} />;

function Days({ rankingOperCtrl: oper, period }: StarProps & { period: number }): ReactNode {
  useData(oper, ['tapIndex']);
  const star = starOf(oper);
  const isNow = period === NOW;
  const ranking = useRanking({ type: star.lists[period] ?? 0 });
  const { list, load } = ranking;
  const rows = (list?.getItemCtrlList() ?? []).filter(({ value }) => Number(value) >= LEAST);
  const own = list?.getSelfItemCtrl();
  const shared = { rankingOperCtrl: oper, isRealList: isNow };
  const Header = isNow ? TodayPodium : YesterdayPodium;
  return (
    <View style="RankListContain-FlatList_View">
      <FlatList
        // Each star's list starts at its top.
        key={oper.data.tapIndex}
        data={rows.slice(PODIUM)}
        keyExtractor={(row) => String(row.accountId)}
        refreshing={!!list && ranking.phase === 'asked'}
        onRefresh={load}
        {...fadingTop(isNow ? 'RankListContain-FlatList' : 'RankListContain-YesterDay-FlatList')}
        contentContainerStyle={{ flexGrow: 1 }}
        ListHeaderComponent={
          <>
            {G.appInfo.isCN && (
              // Yesterday's list has no time, but keeps the line, so that the podium stays in place.
              <Text style={TIME}>
                {isNow && list?.ms ? G.LANG.talent_update_time_desc + stamp(Number(list.ms)) : ' '}
              </Text>
            )}
            <Header {...shared} data={rows} isKnown={ranking.isKnown} />
          </>
        }
        renderItem={({ item, index }) => <StarRow {...shared} data={item} index={index + 1} />}
        ListFooterComponentStyle={rows.length > PODIUM ? END : { flex: 1 }}
        ListFooterComponent={
          rows.length <= PODIUM ? (
            <View style={SHEET}>
              <Unranked ranking={ranking}>
                <NoStars tapType={oper.data.tapIndex} type={isNow || rows.length ? 0 : 1} />
              </Unranked>
            </View>
          ) : (
            <View />
          )
        }
      />
      {own && <OwnStarRank {...shared} selfDataCtrl={own} />}
    </View>
  );
}
const SHEET = {
  flex: 1,
  borderTopLeftRadius: du(50),
  borderTopRightRadius: du(50),
  backgroundColor: '#FFF',
} as const;
/** As high as the frame of the last row's avatar extends below the row. */
const END = { flex: 1, minHeight: du(32), backgroundColor: '#FFF' } as const;
const TIME = {
  color: '#FFE7E5',
  opacity: 0.85,
  fontSize: du(24),
  textAlign: 'center',
  marginTop: du(24),
} as const;
