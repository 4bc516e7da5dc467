import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../framework';
import { FlatList, Image, LinearGradient, Text, View } from '../../framework/rx';
import type { RankingItemCtrl } from '../../model/rankings/RankingMgr';
import { CBtnShell, transformSize as du, openUser } from '../../ui';
import { Nobody } from './DayPane';
import { monthTitle } from './monthTitle';
import { HALL, type Star } from './stars';

const A_LINE = 3;

interface Victory {
  monthDate?: string;
  date?: number | string;
}
const victoryOf = ({ ext }: RankingItemCtrl): Victory => (ext ?? {}) as Victory;

function byMonth(rows: readonly RankingItemCtrl[]): [month: string, winners: RankingItemCtrl[]][] {
  const months = new Map<string, RankingItemCtrl[]>();
  for (const row of rows) {
    const { monthDate = '' } = victoryOf(row);
    months.set(monthDate, [...(months.get(monthDate) ?? []), row]);
  }
  return [...months];
}

/** The first of each day, month by month; further pages come at the end. */
export function HallPane({ star }: { star: Star }): ReactNode {
  const [rows, setRows] = useState<readonly RankingItemCtrl[]>([]);
  const [page, setPage] = useState(1);
  const [isLast, setLast] = useState(false);
  const [isLoading, setLoading] = useState(false);
  const type = star.lists[HALL];

  useEffect(() => {
    let isGone = false;
    setLoading(true);
    const show = () => {
      if (isGone) return;
      setLoading(false);
      const fresh = G.rankingMgr.getMbByType(type + page)?.getItemCtrlList() ?? [];
      setLast(!fresh.length);
      if (fresh.length) setRows((known) => (page === 1 ? fresh : [...known, ...fresh]));
    };
    G.rankingMgr.sync({ type, pageNum: page }, show, show);
    return () => {
      isGone = true;
    };
  }, [type, page]);

  return (
    <FlatList
      data={byMonth(rows)}
      keyExtractor={([month]) => month}
      refreshing={isLoading && page === 1 && rows.length > 0}
      onRefresh={() => setPage(1)}
      onEndReached={() => !isLast && !isLoading && rows.length > 0 && setPage(page + 1)}
      style={HALL_SHEET}
      contentContainerStyle={{ paddingBottom: du(60), flexGrow: 1 }}
      ListEmptyComponent={isLoading ? null : <Nobody star={star} text={G.LANG.gift_star_anyone_yet} />}
      renderItem={({ item: [month, winners], index }) => {
        const others = index ? winners : winners.slice(A_LINE);
        return (
          <View>
            <Text style={MONTH}>{monthTitle(month)}</Text>
            {!index && <Newest winners={winners.slice(0, A_LINE)} />}
            <View style={LINE}>
              {others.map((row) => (
                <Winner key={row.index} row={row} />
              ))}
            </View>
          </View>
        );
      }}
    />
  );
}

/** The newest winner is as large as the two before together. */
function Newest({ winners: [first, ...others] }: { winners: readonly RankingItemCtrl[] }): ReactNode {
  if (!first) return null;
  return (
    <View style={[LINE, { marginBottom: du(GAP) }]}>
      <Winner row={first} size={2 * CARD_SIZE + GAP} />
      <View style={{ gap: du(GAP) }}>
        {others.map((row) => (
          <Winner key={row.index} row={row} />
        ))}
      </View>
    </View>
  );
}

function Winner({ row, size = CARD_SIZE }: { row: RankingItemCtrl; size?: number }): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(row.accountId);
  const day = new Date(Number(victoryOf(row).date));
  if (!user) return null;
  return (
    <CBtnShell
      aria-label={user.nickname}
      style={[CARD, { width: du(size), height: du(size) }]}
      onPress={() => openUser(user)}
    >
      <Image
        source={G.ImagePathUtil.getRealImagePath(user.headImage ?? '')}
        style={{ width: '100%', height: '100%' }}
      />
      <LinearGradient colors={['rgba(10,14,30,0)', 'rgba(10,14,30,0.7)']} angle={180} style={SHADE} />
      <Text numberOfLines={1} style={NAME}>
        {user.nickname}
      </Text>
      <Text style={DATE}>{`${day.getMonth() + 1}-${day.getDate()}`}</Text>
    </CBtnShell>
  );
}

const GAP = 18;
const CARD_SIZE = (750 - 2 * 24 - (A_LINE - 1) * GAP) / A_LINE;
const LINE = { flexDirection: 'row', flexWrap: 'wrap', gap: du(GAP), paddingHorizontal: du(24) } as const;
const CARD = { borderRadius: du(15), overflow: 'hidden' } as const;
const SHADE = { position: 'absolute', left: 0, right: 0, bottom: 0, height: du(100) } as const;
const NAME = {
  position: 'absolute',
  left: du(16),
  right: du(16),
  bottom: du(14),
  color: '#fff',
  fontSize: du(26),
  fontWeight: '700',
} as const;
const DATE = {
  position: 'absolute',
  right: du(12),
  top: du(12),
  overflow: 'hidden',
  borderRadius: du(19),
  color: '#fff',
  fontSize: du(22),
  fontWeight: '600',
  paddingHorizontal: du(14),
  paddingVertical: du(4),
  backgroundColor: 'rgba(10,14,30,0.26)',
} as const;
const HALL_SHEET = {
  flex: 1,
  marginTop: du(40),
  backgroundColor: '#fff',
  borderTopLeftRadius: du(50),
  borderTopRightRadius: du(50),
} as const;
const MONTH = { color: '#2E2E40', fontSize: du(36), fontWeight: '700', margin: du(24), marginTop: du(40) } as const;
