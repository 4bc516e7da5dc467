import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { FlatList, Text, useData, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import { stamp } from '../talent/lists';
import { CContainDayListHeader, CContainYesterDayListHeader } from './Podium';
import { CContainDayListEmptyView, CContainDayListItem, CRankListBottom } from './Rows';
import { NOW, type StarProps, starOf, YESTERDAY } from './stars';

/** Below this nobody is a star. */
const LEAST = 100;
const PODIUM = 3;

interface ListProps extends StarProps {
  onPress_Refresh: (type: number) => void;
}
export const CRankLisContainDayList = (props: ListProps): ReactNode => <Days {...props} period={NOW} />;
export const CRankLisContainYesterDayList = (props: ListProps): ReactNode => <Days {...props} period={YESTERDAY} />;

function Days({ rankingOperCtrl: oper, period, onPress_Refresh }: ListProps & { period: number }): ReactNode {
  useData(oper);
  const star = starOf(oper);
  const isNow = period === NOW;
  const type = star.lists[period] ?? 0;
  const list = G.rankingMgr.getMbByType(type);
  const rows = (list?.getItemCtrlList() ?? [])
    .filter(({ value }) => Number(value) >= LEAST)
    .slice(0, star.rows?.[period]);
  const own = list?.getSelfItemCtrl();
  const shared = { rankingOperCtrl: oper, isRealList: isNow };
  const Header = isNow ? CContainDayListHeader : CContainYesterDayListHeader;
  const time = oper.data.dataUpdate_Real;
  return (
    <View style="RankListContain-FlatList_View">
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={(row) => String(row.accountId)}
        refreshing={!!oper.data.loading && oper.data.typeIndex === period}
        onRefresh={() => onPress_Refresh(type)}
        style={isNow ? 'RankListContain-FlatList' : 'RankListContain-YesterDay-FlatList'}
        contentContainerStyle={{ flexGrow: 1 }}
        ListHeaderComponent={
          <>
            {isNow && G.appInfo.isCN && !!time && (
              <Text style={TIME}>{G.LANG.talent_update_time_desc + stamp(time)}</Text>
            )}
            <Header {...shared} data={rows} />
          </>
        }
        renderItem={({ item, index }) => <CContainDayListItem {...shared} data={item} index={index + 1} />}
        ListFooterComponentStyle={{ flex: 1, backgroundColor: rows.length > PODIUM ? '#FFF' : undefined }}
        ListFooterComponent={
          rows.length <= PODIUM ? (
            <CContainDayListEmptyView tapType={oper.data.tapIndex} type={rows.length || isNow ? 0 : 1} />
          ) : (
            <View />
          )
        }
      />
      {own && <CRankListBottom {...shared} selfDataCtrl={own} />}
    </View>
  );
}
const TIME = {
  color: '#FFE7E5',
  opacity: 0.5,
  fontSize: du(24),
  textAlign: 'center',
  marginTop: du(24),
} as const;
