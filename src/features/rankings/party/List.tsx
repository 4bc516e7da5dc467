import { memo, type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, LinearGradient, useData, useEvents, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { CRankingEmpty } from '../../../ui';
import { CRankingItemContent } from '../widgets/CRankingItemContent';
import { CRankingPartyList_Item_Btn } from './Actions';
import { type PartyOper, tabOf } from './lists';
import { CRankingPartyList_Header } from './Podium';

interface RowProps {
  /** From 1, below the podium. */
  index: number;
  data: RankingItemCtrl;
  typeId: number;
  rankListOperCtrl: PartyOper;
}
const PODIUM = 3;
const LEAST = 100;
const STRIPES = [
  ['#FEF4FF', '#EEFCFF'],
  ['#FFFEFF', '#FFFEFF'],
];

export const CRankingPartyList_Item = memo(({ index, data, typeId, rankListOperCtrl }: RowProps) => {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  return (
    <LinearGradient colors={STRIPES[index % 2] ?? []} angle={90} style="CRankingPartyList_Item_Root">
      <CRankingItemContent
        index={index}
        accoutInfoCtrl={user}
        rankListOperCtrl={rankListOperCtrl}
        centerBottomDesc={`${G.LANG[tabOf(typeId).unit]} ${data.value}`}
        rightChildren={
          user && <CRankingPartyList_Item_Btn {...{ typeId, data, accoutInfoCtrl: user, rankListOperCtrl }} />
        }
      />
    </LinearGradient>
  );
});

export const refreshed = (typeId: number): string => `on_Refresh_Finish_PartyList_${typeId}`;
const REFRESH = 'on_Refresh_PartyList_';

/** One ranking: its best three on a podium, the others below. */
export function CRankingPartyList_Contain({
  typeId,
  rankListOperCtrl: oper,
}: Omit<RowProps, 'index' | 'data'>): ReactNode {
  useEvents(oper, [refreshed(typeId)]);
  useData(oper, ['listShow']);
  useEffect(() => {
    const load = () =>
      G.rankingMgr.sync({ type: typeId }, () => {
        if (!oper.data.listShow) oper.setData({ listShow: ke.DATE.now() });
        oper.emit(refreshed(typeId));
      });
    load();
    oper.on(REFRESH + typeId, load);
    return () => oper.off(REFRESH + typeId, load);
  }, [typeId, oper]);

  const list = G.rankingMgr.getMbByType(typeId);
  const rows = list?.getItemCtrlList() ?? [];
  const shown = oper.data.listShow ? rows.filter(({ value }) => Number(value) >= LEAST).slice(PODIUM) : [];
  return (
    <FlatList
      data={shown}
      keyExtractor={({ accountId }) => `${typeId} ${accountId}`}
      showsVerticalScrollIndicator={false}
      refreshing={false}
      onRefresh={() => oper.emit(REFRESH + typeId)}
      style="CRankingPartyList_List"
      ListHeaderComponent={<CRankingPartyList_Header typeId={typeId} rankingCtrl={list} rankListOperCtrl={oper} />}
      renderItem={({ item, index }) => (
        <CRankingPartyList_Item index={index + 1} data={item} typeId={typeId} rankListOperCtrl={oper} />
      )}
      ListFooterComponent={
        <>
          {rows.length <= PODIUM && !!oper.data.listShow && (
            <CRankingEmpty text={rows.length ? G.LANG.leave_a_seat_vacant : undefined} />
          )}
          <View style="CRankingPartyList_ListBottom" />
        </>
      }
    />
  );
}
