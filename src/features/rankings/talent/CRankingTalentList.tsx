/*
 * Shows the talent rankings of one circle, with tabs, a podium, rows and the user's own position.
 * The lists themselves stay in G.rankingMgr; the emitter holds the chosen tabs, the loading flag
 * and the time of the last update. A sync ends by setting that time, which makes the list
 * component redraw and read the manager again.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Text, useData, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { CRankingEmpty, createEmitter, transformSize as du, getBottomSpace } from '../../../ui';
import { CRankListBackgroundImage002, CRankListHeader002 } from './Header';
import { placeOfTalents, stamp, TALENTS, type TalentOper, type TalentProps, typeOfTalents } from './lists';
import { CContainTalentListHeader } from './Podium';
import { CContainTalentListItem, CRankListBottom002 } from './Rows';

/**
 * The first three stand in the header of the list, so the rows begin with the fourth.
 */
const PODIUM = 3;

interface PageProps {
  type?: number;
  circleId: Id;
  onPress_Desc?: () => void;
}
/** Who moves a circle most: by what others make of them, by posts and by replies. */
export function CRankingTalentList({ type, circleId, onPress_Desc }: PageProps): ReactNode {
  // Created once, with the tabs that belong to type. The time starts at 0, which keeps the line
  // with the update time empty until a sync has ended.
  const [oper] = useState<TalentOper>(() =>
    createEmitter({ ...placeOfTalents(type), loading: false, dataUpdate_List: 0 }),
  );
  const update = () => void oper.setData({ loading: false, dataUpdate_List: ke.DATE.now() });
  // The same function is passed for both callbacks, so whichever is called ends the loading state
  // and sets a new time.
  const load = (list: number) => G.rankingMgr.sync({ type: list, circleId }, update, update);
  // biome-ignore lint/correctness/useExhaustiveDependencies: all six lists, once.
  useEffect(() => {
    // All lists are requested at the start, so changing tabs needs no request of its own. loading
    // stays false here; the spinner belongs to pulling down.
    for (const list of TALENTS.flat()) load(list);
  }, []);
  // Reloads just the list that the tabs show at the moment of the pull.
  const refresh = () => {
    oper.setData({ loading: true });
    load(typeOfTalents(oper));
  };
  return (
    <View style={['RankList-Contain', { backgroundColor: '#FFF' }]}>
      <CRankListBackgroundImage002 />
      <CRankListHeader002
        rankingOperCtrl={oper}
        onPress_NavigationIcon={onPress_Desc}
        onPress_TapBtn={(tapIndex) => oper.setData({ tapIndex })}
        onPress_TypeBtn={(typeIndex) => oper.setData({ typeIndex })}
      />
      <CRankLisContainTalentList circleId={circleId} rankingOperCtrl={oper} onPress_Refresh={refresh} />
    </View>
  );
}

interface ListProps extends TalentProps {
  circleId: Id;
  onPress_Refresh: () => void;
}
export function CRankLisContainTalentList({ circleId, rankingOperCtrl, onPress_Refresh }: ListProps): ReactNode {
  // Without field names, as tabs, loading and time all matter here. The time has to be among them:
  // new rows in the manager don't change the emitter by themselves.
  useData(rankingOperCtrl);
  const { dataUpdate_List: time, loading } = rankingOperCtrl.data;
  const type = typeOfTalents(rankingOperCtrl);
  const list = G.rankingMgr.getMbByTypeAndCircleId(type, circleId);
  // Before the list exists, the podium gets an empty array. The notice in the footer also asks for
  // list, so it doesn't appear before then; with 3 rows it stands below the podium, with 4 there
  // is one row instead.
  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  return (
    <View style="RankListContain-Talent-Contain">
      <Text style={TIME}>{G.appInfo.isCN && time ? `${G.LANG.talent_update_time_desc}${stamp(time)}` : ''}</Text>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => `${type} ${accountId}`}
        showsVerticalScrollIndicator={false}
        refreshing={!!loading}
        onRefresh={onPress_Refresh}
        style="RankListContain-Talent-FlatList"
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={<CContainTalentListHeader rankingOperCtrl={rankingOperCtrl} data={rows} />}
        renderItem={({ item, index }) => (
          <CContainTalentListItem rankingOperCtrl={rankingOperCtrl} data={item} index={index + 1} />
        )}
        ListFooterComponent={
          rows.length <= PODIUM && list ? <CRankingEmpty text={G.LANG.leave_a_seat_vacant} /> : undefined
        }
      />
      {own && <CRankListBottom002 rankingOperCtrl={rankingOperCtrl} selfDataCtrl={own} />}
    </View>
  );
}
/**
 * The fixed height keeps the podium in place while the text is empty.
 */
const TIME = {
  color: 'rgba(255,255,255,0.7)',
  fontSize: du(22),
  textAlign: 'center',
  height: du(52),
  lineHeight: du(52),
} as const;
