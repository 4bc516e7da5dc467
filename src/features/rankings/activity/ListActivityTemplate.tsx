import { type ReactNode, useCallback, useEffect, useReducer, useState } from 'react';
import { RefreshControl } from 'react-native';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  CAccountHead_002,
  CacheImage,
  CBtnShell,
  CPageHaeder_003,
  transformSize as du,
  getBottomSpace,
  getSizeFromImgUrlByPattern,
  type ShownUser,
} from '../../../ui';
import { DUSK } from '../../../ui/colours';
import { Disc } from '../widgets/Disc';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { type EventStanding, gapText, ownRank, rankOf, warnAbout } from './rules';

const SIDES = [1500, 1501] as const;
const REFRESH_MS = 60_000;
const PODIUM = 3;
const LONGEST = { title: 10, name: 6, podiumName: 5 };
const DISCS = [
  { size: 128, colour: '#CBD6FF' },
  { size: 148, colour: '#FFDC82' },
  { size: 128, colour: '#DDC5C5' },
] as const;

type Pictures = Partial<
  Record<
    | 'head'
    | 'ruleEntry'
    | 'rule'
    | 'giftTop3'
    | 'leftTab'
    | 'rightTab'
    | 'sendIcon'
    | 'giftIcon'
    | 'defaultIcon'
    | 'accInfo',
    string
  >
>;
type Colours = Partial<
  Record<'pageBgColor' | 'partStrokeColor' | 'partBgColor' | 'positionBgColor' | 'userColor', string>
>;
interface Params {
  listActivityId?: Id;
  colorConfig?: Colours;
  pictureConfigObj?: Pictures;
  activityTitle?: string;
}

const userOf = (id: unknown) => (id ? G.rankingMgr.getAccountInfoCtrl(id as Id) : undefined);

interface UserLinesProps {
  user?: ShownUser & { vostaId?: Id };
  colour: string;
  isCentred?: boolean;
}
const UserLines = ({ user, colour, isCentred }: UserLinesProps): ReactNode => (
  <View style={{ alignItems: isCentred ? 'center' : 'flex-start', gap: du(4) }}>
    <View style={LINE}>
      <Text style={{ color: colour, fontSize: du(26), fontWeight: '600' }}>
        {G.shortenText(user?.nickname ?? '', isCentred ? LONGEST.podiumName : LONGEST.name)}
      </Text>
      <Sex sex={user?.sex} />
    </View>
    {!!user?.vostaId && <Text style={{ color: colour, fontSize: du(22), opacity: 0.72 }}>{`ID:${user.vostaId}`}</Text>}
  </View>
);
const Value = ({ value, icon, colour }: { value: unknown; icon?: string; colour: string }): ReactNode => (
  <View style={LINE}>
    {icon ? (
      <CacheImage source={{ uri: icon }} style={ICON} />
    ) : (
      <Image source="guard_gift" resizeMode="contain" style={ICON} />
    )}
    <Text style={{ color: colour, fontSize: du(26), fontWeight: '600' }}>{G.convertNum(Number(value ?? 0), 2)}</Text>
  </View>
);

/** An event in which people compete: who gives most, and who is given most. */
export default function CListActivityTemplate({ route }: ScreenProps<Params>): ReactNode {
  const { listActivityId: activeId, colorConfig = {}, pictureConfigObj: pictures = {}, ...params } = route.params;
  const [side, setSide] = useState<0 | 1>(0);
  const [isLoading, setLoading] = useState(false);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const load = useCallback(() => {
    const answers = SIDES.map(
      (rankType) =>
        new Promise<void>((resolve) => {
          const done = () => resolve();
          G.rankingMgr.partyActiveRanking({ activeId, rankType }, done, done);
        }),
    );
    // Each list shows as it comes.
    for (const answer of answers) void answer.then(redraw);
    void Promise.all(answers).then(() => setLoading(false));
  }, [activeId]);
  useEffect(() => {
    warnAbout(G.partyInfoCtrl.data);
    load();
    const timer = ke.setInterval(load, REFRESH_MS);
    return () => ke.clearInterval(timer);
  }, [load]);

  const colour = colorConfig.userColor || '#FFF';
  const icon = side ? pictures.giftIcon : pictures.sendIcon;
  const list = G.rankingMgr.getMbByType(SIDES[side]);
  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  const head = getSizeFromImgUrlByPattern(pictures.head ?? '');
  const refresh = () => {
    setLoading(true);
    load();
  };
  const openRules = () => G.moduleMgr.push('RulesPage', { param: { rule: pictures.rule } });
  return (
    <View style={{ flex: 1, backgroundColor: colorConfig.pageBgColor ?? '#3B3190' }}>
      <CPageHaeder_003 center={G.shortenText(params.activityTitle ?? '', LONGEST.title)} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
        contentContainerStyle={{ paddingBottom: du(60) }}
      >
        {!!pictures.head && (
          <CacheImage source={{ uri: pictures.head }} style={{ width: du(head.width), height: du(head.height) }} />
        )}
        <View>
          {!!pictures.giftTop3 && <CacheImage source={{ uri: pictures.giftTop3 }} resizeMode="cover" style={FILL} />}
          <View role="tablist" style={TABS}>
            {!!pictures.leftTab && (
              <CacheImage
                source={{ uri: side ? pictures.rightTab : pictures.leftTab }}
                resizeMode="contain"
                style={FILL}
              />
            )}
            {SIDES.map((type, index) => (
              <CBtnShell
                key={type}
                role="tab"
                aria-label={index ? G.LANG.popularity_list : G.LANG.rich_list}
                aria-selected={index === side}
                activeOpacity={1}
                style={{ flex: 1 }}
                onPress={() => setSide(index ? 1 : 0)}
              />
            ))}
          </View>
          <View style={STEPS}>
            {resolveTopThreeData(rows).map((row, at) => (
              <Step key={DISCS[at]?.colour} row={row} at={at} icon={icon} colour={colour} />
            ))}
          </View>
        </View>
        <View style={[PANEL, { backgroundColor: colorConfig.partStrokeColor }]}>
          <View style={[PART, { backgroundColor: colorConfig.partBgColor }]}>
            {rows.slice(PODIUM).map((row) => (
              <Row
                key={String(row.accountId)}
                row={row}
                icon={icon}
                colour={colour}
                ground={colorConfig.positionBgColor}
              />
            ))}
            {rows.length <= PODIUM && <Nobody picture={pictures.defaultIcon} />}
          </View>
        </View>
      </ScrollView>
      <OwnBar own={own} ground={pictures.accInfo} icon={icon} />
      {!!pictures.ruleEntry && (
        <CBtnShell aria-label={G.LANG.gradient_rule} style={RULES} onPress={openRules}>
          <CacheImage source={{ uri: pictures.ruleEntry }} style={{ width: du(56), height: du(130) }} />
        </CBtnShell>
      )}
    </View>
  );
}

interface LookProps {
  icon?: string;
  colour: string;
}
function Step({ row, at, icon, colour }: LookProps & { row: Place; at: number }): ReactNode {
  const user = userOf(row.accountId);
  const look = DISCS[at] ?? DISCS[1];
  return (
    <View style={{ flex: 1, alignItems: 'center', gap: du(10), marginTop: at === 1 ? 0 : du(44) }}>
      <Disc user={user} vacant="common_avatar" {...look} />
      {user ? (
        <>
          <UserLines user={user} colour={colour} isCentred />
          <Value value={row.value} icon={icon} colour={colour} />
        </>
      ) : (
        <Text style={{ color: colour, fontSize: du(26), opacity: 0.72 }}>{G.LANG.leave_a_seat_vacant}</Text>
      )}
    </View>
  );
}
function Row({ row, icon, colour, ground }: LookProps & { row: RankingItemCtrl; ground?: string }): ReactNode {
  const user = userOf(row.accountId);
  if (!user) return null;
  return (
    <View style={[ROW, { backgroundColor: ground }]}>
      <Text style={[RANK, { color: colour }]}>{rankOf(row.index)}</Text>
      <CAccountHead_002 data={user} size={92} disShowVoiceRoomState />
      <View style={{ flex: 1 }}>
        <UserLines user={user} colour={colour} />
      </View>
      <Value value={row.value} icon={icon} colour={colour} />
    </View>
  );
}
const Nobody = ({ picture }: { picture?: string }): ReactNode => (
  <View style={{ alignItems: 'center', paddingVertical: du(60), gap: du(16) }}>
    {picture ? (
      <CacheImage source={{ uri: picture }} resizeMode="contain" style={{ width: du(300), height: du(300) }} />
    ) : (
      <Image source="talent_empty" resizeMode="contain" style={{ width: du(300), height: du(260) }} />
    )}
    <Text style={{ color: 'rgba(255,255,255,0.7)', fontSize: du(28) }}>{G.LANG.leave_a_seat_vacant}</Text>
  </View>
);

function OwnBar({ own, ground, icon }: { own?: RankingItemCtrl; ground?: string; icon?: string }): ReactNode {
  const me = userOf(G.accCtrl.id) ?? (G.accCtrl as ShownUser);
  const standing = own?.ext as EventStanding | undefined;
  return (
    <View style={OWN}>
      {!!ground && <CacheImage source={{ uri: ground }} resizeMode="cover" style={FILL} />}
      <Text style={[RANK, { color: DUSK, width: du(84) }]}>{ownRank(own?.index, standing)}</Text>
      <CAccountHead_002 data={me} size={92} disShowVoiceRoomState />
      <View style={{ flex: 1 }}>
        <UserLines user={me} colour={DUSK} />
      </View>
      <View style={{ alignItems: 'flex-end', gap: du(8), maxWidth: '42%' }}>
        <Text numberOfLines={2} style={{ color: DUSK, fontSize: du(22), opacity: 0.7, textAlign: 'right' }}>
          {gapText(standing)}
        </Text>
        <Value value={own?.value} icon={icon} colour={DUSK} />
      </View>
    </View>
  );
}

const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(6) } as const;
const ICON = { width: du(32), height: du(32) };
const TABS = {
  flexDirection: 'row',
  height: du(120),
  marginHorizontal: du(32),
  marginTop: du(12),
  borderRadius: du(24),
  overflow: 'hidden',
} as const;
const STEPS = { flexDirection: 'row', paddingHorizontal: du(24), paddingTop: du(40), paddingBottom: du(64) } as const;
const PANEL = { marginHorizontal: du(20), marginTop: du(-24), padding: du(6), borderRadius: du(36) };
const PART = { borderRadius: du(30), paddingVertical: du(8) };
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(136),
  marginHorizontal: du(14),
  marginVertical: du(4),
  paddingHorizontal: du(24),
  borderRadius: du(24),
} as const;
const RANK = { width: du(52), fontSize: du(34), fontWeight: '700', textAlign: 'center' } as const;
const RULES = { position: 'absolute', right: 0, top: du(420) } as const;
const OWN = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(18),
  height: du(160) + getBottomSpace(),
  paddingHorizontal: du(24),
  paddingBottom: getBottomSpace(),
  backgroundColor: '#FFF',
} as const;
