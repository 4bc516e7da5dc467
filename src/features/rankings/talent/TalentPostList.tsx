import { type ReactNode, useEffect, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { FlatList, Image, Text, useData, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  CAccountHead_002,
  CBtn_back,
  CBtn_helper_Svg,
  CBtnShell,
  CRankingEmpty,
  createEmitter,
  transformSize as du,
  getBottomSpace,
  getStatusBarHeight,
} from '../../../ui';
import { CRankingBottom } from '../widgets/CRankingBottom';
import { Disc } from '../widgets/Disc';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { COUNTS, type Counts, placeOfTalents, stamp, TALENTS, type TalentOper, typeOfTalents } from './lists';

const LAST_SHOWN = 50;
const PODIUM = 3;
const STEPS = [
  { place: 'second', size: 124, colour: '#E5EDFD' },
  { place: 'first', size: 160, colour: '#FFF4BF' },
  { place: 'third', size: 124, colour: '#FFE6E2' },
] as const;

/** The own count comes with the user's own row, fresher than the list. */
const shownOf = (row: Pick<Place, 'accountId' | 'value' | 'ext'>, kind: number): number => {
  const key = COUNTS[kind] ?? COUNTS[0];
  const own = isSame(row.accountId, G.accCtrl.id) ? (row.ext as Counts | undefined)?.[key] : undefined;
  return Number(own ?? row.value ?? 0);
};
const userOf = (id: unknown) => (id ? G.rankingMgr.getAccountInfoCtrl(id as Id) : undefined);

function Header({ oper }: { oper: TalentOper }): ReactNode {
  useData(oper, ['tapIndex', 'typeIndex']);
  const { tapIndex, typeIndex } = oper.data;
  const { LANG } = G;
  const explain = () =>
    G.modal.show('modalWithImage', { title: LANG.talent_star_list, content: LANG.talent_rule_desc });
  const kinds = [LANG.talent_type_influence, LANG.talent_type_post, LANG.talent_type_reply];
  return (
    <View style={{ paddingTop: getStatusBarHeight() + du(10), gap: du(20) }}>
      <View style={BAR}>
        <CBtn_back icoStyle={{ width: du(34), height: du(34) }} style={{ padding: du(24) }} />
        <View role="tablist" style={{ flexDirection: 'row', gap: du(56) }}>
          {[LANG.talent_dateType_weak, LANG.talent_dateType_month].map((title, index) => (
            <CBtnShell
              key={title}
              role="tab"
              aria-selected={index === tapIndex}
              onPress={() => oper.setData({ tapIndex: index })}
            >
              <Text style={index === tapIndex ? DATE_ON : DATE}>{title}</Text>
            </CBtnShell>
          ))}
        </View>
        <CBtn_helper_Svg size={du(38)} style={{ padding: du(24) }} onPress={explain} />
      </View>
      <View role="tablist" style={PILL}>
        {kinds.map((title, index) => {
          const isOn = index === typeIndex;
          return (
            <CBtnShell
              key={title}
              role="tab"
              aria-selected={isOn}
              style={[KIND, isOn && { backgroundColor: '#fff' }]}
              onPress={() => oper.setData({ typeIndex: index })}
            >
              <Text numberOfLines={1} style={{ fontSize: du(26), color: isOn ? '#B15FF5' : '#fff' }}>
                {title}
              </Text>
            </CBtnShell>
          );
        })}
      </View>
    </View>
  );
}

const Podium = ({ rows, kind }: { rows: readonly RankingItemCtrl[]; kind: number }): ReactNode => (
  <View style={CARD}>
    {resolveTopThreeData(rows).map((row, at) => {
      const user = userOf(row.accountId);
      const { place, size, colour } = STEPS[at] ?? STEPS[1];
      return (
        <View key={place} style={{ flex: 1, alignItems: 'center', marginTop: at === 1 ? 0 : du(34) }}>
          <Disc {...{ user, size, colour }} vacant={`talent_${place}`} medal={`talent_${place}_icon`} />
          <Text numberOfLines={user ? 1 : 2} style={user ? NAME : VACANT}>
            {user?.nickname ?? G.LANG.leave_a_seat_vacant}
          </Text>
          {user && <Text style={COUNT}>{G.convertNum(shownOf(row, kind))}</Text>}
        </View>
      );
    })}
  </View>
);

interface RowProps {
  row: RankingItemCtrl;
  rank: number;
  kind: number;
}
function Row({ row, rank, kind }: RowProps): ReactNode {
  const user = userOf(row.accountId);
  return (
    <View style={ROW}>
      <Text style={RANK}>{rank}</Text>
      {user && <CAccountHead_002 data={user} size={84} disShowVoiceRoomState />}
      <Text numberOfLines={1} style={[NAME, { flex: 1, textAlign: 'left', marginTop: 0 }]}>
        {user?.nickname}
      </Text>
      <Text style={COUNT}>{G.convertNum(shownOf(row, kind))}</Text>
    </View>
  );
}

interface Params {
  circleId: Id;
  type?: number;
  listDateType?: number;
  listType?: number;
}
/** Who moves a circle most: by what others make of them, by posts and by replies. */
export default function CRankingTalentList({ route }: ScreenProps): ReactNode {
  const { circleId, type, listDateType, listType } = route.params as unknown as Params;
  const [oper] = useState<TalentOper>(() =>
    createEmitter({ ...placeOfTalents(type, listDateType, listType), dataUpdate_List: 0 }),
  );
  useData(oper);
  const update = () => void oper.setData({ dataUpdate_List: ke.DATE.now() });
  const load = (list: number) => G.rankingMgr.sync({ type: list, circleId }, update, update);
  // biome-ignore lint/correctness/useExhaustiveDependencies: all six lists, once.
  useEffect(() => {
    G.biCommunity.event('click_starlist', { circle_id: circleId });
    for (const list of TALENTS.flat()) load(list);
  }, []);

  const { typeIndex: kind = 0, dataUpdate_List: time } = oper.data;
  const list = G.rankingMgr.getMbByTypeAndCircleId(typeOfTalents(oper), circleId);
  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  return (
    <View style={{ flex: 1, backgroundColor: '#fff' }}>
      <Image source="talent_back_ground_image" resizeMode="cover" style={GROUND} />
      <Header oper={oper} />
      <Text style={TIME}>{G.appInfo.isCN && time ? `${G.LANG.talent_update_time_desc}${stamp(time)}` : ''}</Text>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => `${typeOfTalents(oper)} ${accountId}`}
        showsVerticalScrollIndicator={false}
        refreshing={false}
        onRefresh={() => load(typeOfTalents(oper))}
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={<Podium rows={rows} kind={kind} />}
        renderItem={({ item, index }) => <Row row={item} rank={index + PODIUM + 1} kind={kind} />}
        ListFooterComponent={
          rows.length <= PODIUM && list ? <CRankingEmpty text={G.LANG.leave_a_seat_vacant} /> : undefined
        }
      />
      {own && (
        <CRankingBottom
          rank={own.index}
          maxRank={LAST_SHOWN}
          accountInfoCtrl={userOf(own.accountId)}
          avatarSize={84}
          bottomDesc={userOf(own.accountId)?.signature}
          rightChildren={<Text style={COUNT}>{G.convertNum(shownOf(own, kind))}</Text>}
        />
      )}
    </View>
  );
}

const GROUND = { position: 'absolute', top: 0, width: '100%', height: du(620) } as const;
const BAR = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
const DATE = { color: 'rgba(255,255,255,0.7)', fontSize: du(32) };
const DATE_ON = { color: '#fff', fontSize: du(36), fontWeight: '700' } as const;
const PILL = {
  flexDirection: 'row',
  alignSelf: 'center',
  padding: du(6),
  borderRadius: du(36),
  backgroundColor: 'rgba(60,30,110,0.22)',
} as const;
const KIND = {
  width: du(160),
  height: du(58),
  borderRadius: du(29),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const TIME = {
  color: 'rgba(255,255,255,0.7)',
  fontSize: du(22),
  textAlign: 'center',
  height: du(52),
  lineHeight: du(52),
} as const;
const CARD = {
  flexDirection: 'row',
  marginHorizontal: du(32),
  marginBottom: du(24),
  paddingVertical: du(36),
  borderRadius: du(28),
  backgroundColor: '#fff',
  boxShadow: '0 4px 18px rgba(120,110,160,0.16)',
} as const;
const NAME = { color: '#33303F', fontSize: du(28), fontWeight: '600', marginTop: du(16), textAlign: 'center' } as const;
const VACANT = { color: '#A5A5B4', fontSize: du(26), marginTop: du(16), textAlign: 'center' } as const;
const COUNT = { color: '#7F76E2', fontSize: du(30), fontWeight: '700', marginHorizontal: du(16) } as const;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(124),
  paddingHorizontal: du(32),
} as const;
const RANK = { width: du(52), color: '#B0B0B0', fontSize: du(30), fontWeight: '700', textAlign: 'center' } as const;
