import type { ReactNode } from 'react';
import { G } from '../../framework';
import { FlatList, Image, Text, View } from '../../framework/rx';
import type { RankingItemCtrl } from '../../model/rankings/RankingMgr';
import { CAccountHead_002, CLevel_Medal, transformSize as du, getBottomSpace, type ShownUser } from '../../ui';
import { NOW, type Star } from './stars';
import { Sex } from './widgets/Sex';

/** Below this nobody is a star. */
const LEAST = 100;
const PODIUM = 3;
/** Second, first, third, as they stand. */
const STEPS = [
  { place: 2, size: 116, colour: '#AFCAD4', crown: 'vosta_star_two' },
  { place: 1, size: 184, colour: '#FFD464', crown: 'vosta_star_one' },
  { place: 3, size: 116, colour: '#FFB880', crown: 'vosta_star_three' },
] as const;
/** What statistics call a visit from here: the gifts' star, the wealth's. */
const VISITS = [
  [19, 22],
  [20, 23],
] as const;
const LONGEST_OF_PERIOD = [50, 30] as const;

interface PaneProps {
  star: Star;
  starIndex: number;
  period: number;
  refreshing: boolean;
  onRefresh: () => void;
}
interface RowProps {
  star: Star;
  row: RankingItemCtrl;
  onVisit: () => void;
}

const userOf = ({ accountId }: RankingItemCtrl): ShownUser | undefined => G.rankingMgr.getAccountInfoCtrl(accountId);

export function DayPane({ star, starIndex, period, refreshing, onRefresh }: PaneProps): ReactNode {
  const list = G.rankingMgr.getMbByType(star.lists[period] ?? 0);
  const rows = (list?.getItemCtrlList() ?? [])
    .filter(({ value }) => Number(value) >= LEAST)
    .slice(0, star.rows?.[period]);
  const own = list?.getSelfItemCtrl();
  const emptyText = rows.length || period === NOW ? G.LANG.leave_a_seat_vacant : G.LANG.gift_star_anyone_yesterday;
  const onVisit = () =>
    G.biCommunity.event('visitor_user', { visitor_user_type: VISITS[period === NOW ? 0 : 1]?.[starIndex] });
  return (
    <View style={{ flex: 1 }}>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={(row) => String(row.accountId)}
        refreshing={refreshing}
        onRefresh={onRefresh}
        contentContainerStyle={{ flexGrow: 1 }}
        ListHeaderComponent={
          <View style={STEPS_ROW}>
            {STEPS.map((step) => (
              <Step key={step.place} step={step} star={star} row={rows[step.place - 1]} onVisit={onVisit} />
            ))}
          </View>
        }
        renderItem={({ item, index }) => (
          <View style={[SHEET, index === 0 && TOP]}>
            <Text style={PLACE}>{index + PODIUM + 1}</Text>
            <Person star={star} row={item} onVisit={onVisit} />
          </View>
        )}
        ListFooterComponentStyle={{ flex: 1, backgroundColor: '#fff' }}
        ListFooterComponent={rows.length <= PODIUM ? <Nobody star={star} text={emptyText} /> : <View />}
      />
      {own && (
        <View style={OWN}>
          <Text style={[PLACE, { color: star.colour }]}>{ownPlace(own.index, LONGEST_OF_PERIOD[period])}</Text>
          <Person star={star} row={own} onVisit={onVisit} />
        </View>
      )}
    </View>
  );
}

const ownPlace = (place = 0, longest = 0): string => (place > longest ? `${longest}+` : place ? String(place) : '—');

interface StepProps extends Omit<RowProps, 'row'> {
  step: (typeof STEPS)[number];
  row?: RankingItemCtrl;
}
function Step({ step: { place, size, colour, crown }, star, row, onVisit }: StepProps): ReactNode {
  const user = row && userOf(row);
  const isFirst = place === 1;
  return (
    <View style={{ flex: 1, alignItems: 'center', marginTop: isFirst ? 0 : du(56) }}>
      <Image source={crown} style={{ width: du(isFirst ? 90 : 80), height: du(isFirst ? 64 : 58) }} />
      <View style={[DISC, { width: du(size + 14), height: du(size + 14), backgroundColor: colour }]}>
        {user ? (
          <CAccountHead_002 data={user} size={size} disShowHeadFrame onPressCallback={onVisit} />
        ) : (
          <View style={[DISC, { width: du(size), height: du(size), backgroundColor: 'rgba(255,255,255,0.7)' }]} />
        )}
      </View>
      <Text numberOfLines={1} style={STEP_NAME}>
        {user?.nickname || G.LANG.leave_a_seat_vacant}
      </Text>
      {user && <CLevel_Medal accountInfoCtrl={user} />}
      {row && <Text style={[WORTH, { color: star.colour }]}>{G.convertNum(Number(row.value))}</Text>}
    </View>
  );
}

function Person({ star, row, onVisit }: RowProps): ReactNode {
  const user = userOf(row);
  if (!user) return null;
  const { signature } = (user.data ?? {}) as { signature?: string };
  return (
    <>
      <CAccountHead_002 data={user} size={90} onPressCallback={onVisit} />
      <View style={{ flex: 1, marginHorizontal: du(20) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(8) }}>
          <Text numberOfLines={1} style={{ color: '#222', fontSize: du(28), flexShrink: 1 }}>
            {user.nickname}
          </Text>
          <Sex sex={user.sex} size={28} />
          <CLevel_Medal accountInfoCtrl={user} />
        </View>
        {!!signature && (
          <Text numberOfLines={1} style={{ color: '#6E6E86', fontSize: du(24), marginTop: du(8) }}>
            {signature}
          </Text>
        )}
      </View>
      <View style={{ alignItems: 'flex-end' }}>
        <Text style={{ color: '#222', fontSize: du(32) }}>{G.convertNum(Number(row.value))}</Text>
        <Text style={{ color: '#6E6E86', fontSize: du(20) }}>{G.LANG[star.unit]}</Text>
      </View>
    </>
  );
}

export function Nobody({ star, text }: { star: Star; text: string }): ReactNode {
  const picture = star.title === 'fortune_star' ? 'vosta_star_rich_default' : 'vosta_star_gift_default';
  return (
    <View style={EMPTY}>
      <Image source={picture} style={{ width: du(330), height: du(330) }} />
      <Text style={{ color: '#999', fontSize: du(28), textAlign: 'center' }}>{text}</Text>
    </View>
  );
}

const STEPS_ROW = {
  flexDirection: 'row',
  paddingHorizontal: du(32),
  paddingTop: du(40),
  paddingBottom: du(36),
} as const;
const DISC = { borderRadius: du(120), alignItems: 'center', justifyContent: 'center' } as const;
const STEP_NAME = { color: '#fff', fontSize: du(28), fontWeight: '600', marginTop: du(14), maxWidth: du(200) } as const;
const WORTH = {
  fontSize: du(26),
  fontWeight: '600',
  overflow: 'hidden',
  marginTop: du(12),
  paddingHorizontal: du(24),
  paddingVertical: du(6),
  borderRadius: du(24),
  backgroundColor: 'rgba(255,255,255,0.86)',
} as const;
const SHEET = {
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: du(128),
  paddingHorizontal: du(32),
  backgroundColor: '#fff',
} as const;
const TOP = { borderTopLeftRadius: du(50), borderTopRightRadius: du(50), paddingTop: du(16) };
const PLACE = { width: du(70), color: '#8A8A9E', fontSize: du(30), fontWeight: '600' } as const;
const OWN = { ...SHEET, borderTopWidth: 1, borderTopColor: '#F0F0F0', paddingBottom: getBottomSpace() } as const;
const EMPTY = {
  flex: 1,
  alignItems: 'center',
  paddingVertical: du(80),
  backgroundColor: '#fff',
  borderTopLeftRadius: du(50),
  borderTopRightRadius: du(50),
} as const;
