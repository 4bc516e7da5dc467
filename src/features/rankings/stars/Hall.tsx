import dayjs from 'dayjs';
import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { FlatList, Image, LinearGradient, Text, useData, useHear, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  ButtonShell,
  CelebrityMedal,
  du,
  Failed,
  getBottomSpace,
  Icon,
  leaveToPage,
  openUser,
  SkeletonRows,
} from '../../../ui';
import { GREY_850, PINK } from '../../../ui/colours';
import { Paging, UNTIL_EMPTY } from '../../../ui/lists/Paging';
import { useReturn } from '../../../ui/pages/useReturn';
import { monthTitle } from './monthTitle';
import { NoStars } from './Rows';
import { HALL, type StarOper, type StarProps, starOf } from './stars';

const A_LINE = 3;
const NOBODY = 2;
/** The numbers of profile visits from here in the statistics: for the gifts ranking, and for others. */
const VISITS = [21, 24] as const;

interface Line {
  month: string;
  winners: RankingItemCtrl[];
  /** Whether this row starts a new month. */
  isFirst: boolean;
}
function linesOf(rows: readonly RankingItemCtrl[]): Line[] {
  const months = new Map<string, RankingItemCtrl[]>();
  for (const row of rows) {
    const { monthDate = '' } = row.ext ?? {};
    months.set(monthDate, [...(months.get(monthDate) ?? []), row]);
  }
  return [...months].flatMap(([month, winners]) =>
    Array.from({ length: Math.ceil(winners.length / A_LINE) }, (_, line) => ({
      month,
      winners: winners.slice(line * A_LINE, (line + 1) * A_LINE),
      isFirst: !line,
    })),
  );
}

/** The daily winners of the chosen star by month. */
export function HallOfFame({ rankingOperCtrl }: StarProps): ReactNode {
  useData(rankingOperCtrl, ['tapIndex']);
  const type = starOf(rankingOperCtrl).lists[HALL];
  return <Winners key={type} type={type} rankingOperCtrl={rankingOperCtrl} />;
}

/** Loaded page by page. */
function Winners({ type, rankingOperCtrl }: StarProps & { type: number }): ReactNode {
  const [paging] = useState(() => new Paging<RankingItemCtrl>());
  paging.fetch = (pageNum, ok, fail) => {
    const show = () => ok(G.rankingMgr.getLast({ type: type + pageNum })?.getItemCtrlList() ?? [], UNTIL_EMPTY);
    G.rankingMgr.sync({ type, pageNum }, show, (error) => fail({ code: leaveToPage(error) }));
  };
  // The same user may win on several days.
  paging.idOf = () => undefined;
  useData(paging);
  useEffect(() => {
    paging.refresh(false);
    return () => paging.stop();
  }, [paging]);
  const renew = () => paging.refresh(false);
  useReturn(renew);
  useHear({ DAY_BEGAN: renew });

  const { status, hasFailed, code } = paging.data;
  const isEmpty = !paging.rows.length;
  const isLoading = !!paging.data.refreshing || (status === 'firstload' && !hasFailed);
  const retry = () => (status === 'waiting' ? paging.next() : paging.refresh(false));
  return (
    <FlatList
      data={linesOf(paging.rows)}
      keyExtractor={({ month }, index) => `${month} ${index}`}
      refreshing={isLoading && !isEmpty}
      onRefresh={() => paging.refresh(true)}
      onEndReached={() => hasFailed || paging.next()}
      style={HALL_SHEET}
      contentContainerStyle={{ paddingBottom: du(60) + getBottomSpace(), flexGrow: 1 }}
      ListEmptyComponent={
        isLoading ? (
          <SkeletonRows />
        ) : hasFailed ? null : (
          <NoStars type={NOBODY} tapType={rankingOperCtrl.data.tapIndex} />
        )
      }
      ListFooterComponent={hasFailed ? <Failed code={code} retry={retry} /> : null}
      renderItem={({ item: { month, winners, isFirst }, index }) => (
        <View>
          {isFirst && <MonthHeading title={month} />}
          <WinnerLine rankingOperCtrl={rankingOperCtrl} isFeatured={!index} data={winners} />
        </View>
      )}
    />
  );
}

export const MonthHeading = ({ title }: { title: string }): ReactNode => <Text style={MONTH}>{monthTitle(title)}</Text>;
export const MonthLine = (): ReactNode => (
  <Image source="gift_star_line" style={{ width: du(1), height: du(30), marginLeft: du(35) }} />
);

interface LineProps extends StarProps {
  data: readonly RankingItemCtrl[];
  isFeatured?: boolean;
}
/** Three winners; the latest of all is larger than the two before. */
export function WinnerLine({ data, isFeatured, rankingOperCtrl }: LineProps): ReactNode {
  const card = (item: RankingItemCtrl, itemWidth: number) => (
    <WinnerCard key={item.index} item={item} itemWidth={itemWidth} rankingOperCtrl={rankingOperCtrl} />
  );
  const [first, ...others] = data;
  if (!isFeatured || !first) return <View style={LINE}>{data.map((item) => card(item, SMALL))}</View>;
  return (
    <View style={LINE}>
      {card(first, LARGE)}
      <View style={{ gap: du(GAP) }}>{others.map((item) => card(item, SMALL))}</View>
    </View>
  );
}

interface CardProps extends StarProps {
  item: RankingItemCtrl;
  itemWidth: number;
}
const visit = (user: Parameters<typeof openUser>[0], { data }: StarOper) => {
  G.biCommunity.event('visitor_user', { visitor_user_type: VISITS[data.tapIndex ? 1 : 0] });
  openUser(user);
};
export function WinnerCard({ item, itemWidth, rankingOperCtrl }: CardProps): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(item.accountId);
  const day = new Date(Number(item.ext?.date));
  const size = du(itemWidth);
  const kind = itemWidth === SMALL ? '-small' : '';
  if (!user) return <View style={{ width: size, height: size }} />;
  const colours = SEXES[Number(user.sex) - 1];
  return (
    <ButtonShell
      aria-label={user.nickname}
      style={[CARD, { width: size, height: size }]}
      onPress={() => visit(user, rankingOperCtrl)}
    >
      <Image
        source={G.ImagePathUtil.getRealImagePath(user.headImage ?? '')}
        style={{ width: '100%', height: '100%' }}
      />
      <LinearGradient colors={['rgba(10,14,30,0)', 'rgba(10,14,30,0.7)']} angle={180} style={SHADE} />
      <View style={ABOUT}>
        <Text numberOfLines={1} style={['CContainCelListItemContent-Nickname', !kind && { fontSize: du(30) }]}>
          {user.nickname}
        </Text>
        <View style="CContainCelListItemContent-MedalRoot">
          {colours && (
            <LinearGradient colors={colours} angle={90} style="CItemContent-Sex02">
              <Icon source={colours === SEXES[0] ? 'common_boy' : 'common_girl'} size={du(17)} color="#FFF" />
            </LinearGradient>
          )}
          <CelebrityMedal accountInfoCtrl={user} />
        </View>
      </View>
      <View style={`CContainCelListItemContent-dateView${kind}`}>
        <Text style={`CContainCelListItemContent-dateText${kind}`}>{dayjs(day).format('MM-DD')}</Text>
      </View>
    </ButtonShell>
  );
}

const SEXES = [
  ['#99DFFF', '#46C5FF'],
  ['#FFADCD', PINK],
];
const GAP = 18;
const SMALL = (750 - 2 * 24 - (A_LINE - 1) * GAP) / A_LINE;
const LARGE = 2 * SMALL + GAP;
const LINE = { flexDirection: 'row', gap: du(GAP), paddingHorizontal: du(24), marginBottom: du(GAP) } as const;
const CARD = { borderRadius: du(15), overflow: 'hidden' } as const;
const SHADE = { position: 'absolute', left: 0, right: 0, bottom: 0, height: du(130) } as const;
const ABOUT = { position: 'absolute', left: du(16), right: du(12), bottom: du(12) } as const;
const HALL_SHEET = {
  flex: 1,
  marginTop: du(40),
  backgroundColor: '#FFF',
  borderTopLeftRadius: du(50),
  borderTopRightRadius: du(50),
} as const;
const MONTH = { color: GREY_850, fontSize: du(36), fontWeight: '700', margin: du(24), marginTop: du(40) } as const;
