/*
 * Shows one ranking as a scrolling list: the podium as its header, striped rows for the places
 * below, and a footer that holds the message for an empty list. PartyRanking loads the data
 * through `useRanking` and announces on the shared emitter when that is done, which is how OwnRank
 * learns that it can read the user's own place.
 */
import { memo, type ReactNode } from 'react';
import { G } from '../../../framework';
import { FlatList, LinearGradient, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du, EmptyRanking } from '../../../ui';
import { PartyRow } from '../widgets/PartyRow';
import { PODIUM } from '../widgets/rules';
import { Unranked, useRanking } from '../widgets/useRanking';
import { RowAction } from './Actions';
import { type PartyOper, tabOf } from './lists';
import { PartyPodium } from './Podium';

interface RowProps {
  /** The position below the podium, from 1. */
  index: number;
  data: RankingItemCtrl;
  /**
   * The id of a list, as returned by `currentList` and `pastList`, not the index of a tab; `tabOf`
   * finds the tab that belongs to it.
   */
  typeId: number;
  rankListOperCtrl: PartyOper;
}
/**
 * Inclusive: a value of 100 is listed, 99 is not.
 */
const LEAST = 100;
/**
 * Picked by `index % 2` with rows counted from 1, so row 1 gets the second, nearly white pair and
 * row 2 the coloured one.
 */
const STRIPES = [
  ['#FEF4FF', '#EEFCFF'],
  ['#FFFEFF', '#FFFEFF'],
];

export const StripedRow = memo(({ index, data, typeId, rankListOperCtrl }: RowProps) => {
  // May be missing; the row is still drawn then, but without its action button.
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  return (
    <View style={SHEET}>
      <LinearGradient colors={STRIPES[index % 2] ?? []} angle={90} style="CRankingPartyList_Item_Root">
        <PartyRow
          index={index}
          accoutInfoCtrl={user}
          rankListOperCtrl={rankListOperCtrl}
          centerBottomDesc={`${G.LANG[tabOf(typeId).unit]} ${data.value}`}
          rightChildren={
            user && <RowAction typeId={typeId} data={data} accoutInfoCtrl={user} rankListOperCtrl={rankListOperCtrl} />
          }
        />
      </LinearGradient>
    </View>
  );
});

/** Each part reaches over the end of the last: rounded to whole pixels, they can leave a gap that shows the dark page. */
const JOINED = { marginTop: -1, backgroundColor: '#FFF' } as const;
const SHEET = { ...JOINED, paddingHorizontal: du(16) } as const;
/**
 * Grows over the space left by a short list, so that the white sheet reaches the bottom.
 */
const FOOT = { ...JOINED, flexGrow: 1 } as const;

/**
 * The emitter and the listener must both build the event name here. The id in it keeps a refresh
 * of one list from redrawing the bar of another.
 */
export const refreshed = (typeId: number): string => `on_Refresh_Finish_PartyList_${typeId}`;

/** A ranking with its podium and all further rows above the minimum score. */
export function PartyRanking({ typeId, rankListOperCtrl: oper }: Omit<RowProps, 'index' | 'data'>): ReactNode {
  const ranking = useRanking({ type: typeId }, () => oper.emit(refreshed(typeId)));
  const { list, load } = ranking;
  const rows = list?.getItemCtrlList() ?? [];
  // The minimum is applied before the podium places are cut off. A value that is no number becomes
  // NaN, fails the comparison and is dropped. If nothing remains although `rows` has entries, the
  // footer shows `leave_a_seat_vacant`.
  const others = rows.filter(({ value }) => Number(value) >= LEAST).slice(PODIUM);
  return (
    <FlatList
      data={others}
      keyExtractor={({ accountId }) => `${typeId} ${accountId}`}
      showsVerticalScrollIndicator={false}
      refreshing={!!list && ranking.phase === 'asked'}
      onRefresh={load}
      style="CRankingPartyList_List"
      contentContainerStyle={{ flexGrow: 1 }}
      ListFooterComponentStyle={FOOT}
      ListHeaderComponent={
        <PartyPodium typeId={typeId} rankingCtrl={list} isKnown={ranking.isKnown} rankListOperCtrl={oper} />
      }
      renderItem={({ item, index }) => (
        <StripedRow index={index + 1} data={item} typeId={typeId} rankListOperCtrl={oper} />
      )}
      ListFooterComponent={
        <>
          {!others.length && (
            <Unranked ranking={ranking}>
              <EmptyRanking text={rows.length ? G.LANG.leave_a_seat_vacant : undefined} />
            </Unranked>
          )}
          <View style="CRankingPartyList_ListBottom" />
        </>
      }
    />
  );
}
