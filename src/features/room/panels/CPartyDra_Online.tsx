import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import {
  type Dlg,
  type Drawer,
  Image,
  LinearGradient,
  type Panel,
  ScrollView,
  Text,
  type Tray,
  useData,
  View,
} from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import {
  CAccountHead_002,
  CAccountHeadMedal,
  CBtn_helper,
  CBtnShell,
  CSvg,
  transformSize as du,
  GradientBtn,
  LABELS,
  type ShownUser,
} from '../../../ui';
import { GREY } from '../../../ui/colours';
import { openDlg, openDrawer } from '../../../ui/panels';
import { isPartyManager } from '../roles';
import { text, WHITE } from '../screen/look';
import { usePartyPanel } from './ActionSheet';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
  rankingMgr?: typeof G.rankingMgr;
  /** 0 begins with those who gave most, anything else with those who are here. */
  position?: number;
  drawerTray?: Tray<Panel>;
  tray?: Tray<Panel>;
}
interface Row {
  accountId: number | string;
  rank: number;
  value: number;
  /** 0 the owner, 1 on a seat, 2 listening. */
  role?: number;
}

const TABS = [
  { key: 'contribution', type: 900, title: 'party_contribution_list' },
  { key: 'online', type: 800, title: 'online_users' },
] as const;
type Tab = (typeof TABS)[number];
const RANKS = [
  ['#ffd738', '#333029'],
  ['#aac8ff', '#2e3137'],
  ['#af948d', '#31292a'],
] as const;
const GROUND = '#1B1B1E';
const LONGEST_NAME = 6;
const LAST_RANK = 100;

/** Each user once, at their best place. */
function rowsOf(rankings: typeof G.rankingMgr, type: number): Row[] {
  const rows = (rankings.getMbByType(type)?.getItemCtrlList() ?? []).map(
    ({ data: { accountId = '', index: rank = 0, value = 0, ext } }) => ({
      ...{ accountId, rank, value: Number(value) },
      role: (ext as { roleType?: number } | undefined)?.roleType,
    }),
  );
  const seen = new Set<string>();
  return rows.filter(({ accountId }) => {
    const isNew = accountId !== '' && !seen.has(String(accountId));
    seen.add(String(accountId));
    return isNew;
  });
}

/** Who has given most to the party, and who is there. */
function People({
  roomDetailCtrl: room,
  position = 0,
  rankingMgr = G.rankingMgr,
  tray,
  drawer,
}: Props & { drawer: Drawer }) {
  const close = () => drawer.close();
  usePartyPanel(close, ['CPartyDrawerOnline_Close']);
  useData(room, ['admins', 'onlineNum']);
  const [tab, setTab] = useState<Tab>(position === 0 ? TABS[0] : TABS[1]);
  const [rows, setRows] = useState<Row[]>();
  useEffect(() => {
    let isShown = true;
    const show = (found: Row[]) => isShown && setRows(found);
    // Both change by the minute here.
    rankingMgr.dropRoomLists();
    rankingMgr.sync(
      { type: tab.type, realId: room.id, roomId: room.id },
      () => show(rowsOf(rankingMgr, tab.type)),
      () => show([]),
    );
    return () => {
      isShown = false;
    };
  }, [room, tab, rankingMgr]);
  const { LANG } = G;
  const isGiving = tab === TABS[0];
  const own = isGiving ? rows?.find(({ accountId }) => isSame(accountId, G.accCtrl.id)) : undefined;
  return (
    <View role="dialog" style="CPartyDrawerOnline-Container">
      <View style="CPartyDrawerOnline-Header-Container">
        {TABS.map((each) => (
          <CBtnShell
            key={each.key}
            role="tab"
            aria-selected={each === tab}
            aria-label={LANG[each.title]}
            onPress={() => {
              setRows(undefined);
              setTab(each);
            }}
            style="CPartyDrawerOnline-Header-TabBtn-root"
          >
            <Text
              numberOfLines={1}
              style={['CPartyDrawerOnline-TabBtn-Text', each === tab && 'CPartyDrawerOnline-TabBtn-Text-selected']}
            >
              {LANG[each.title]}
            </Text>
            {each === tab && <View style="CPartyDrawerOnline-Header-TabBtn-View" />}
          </CBtnShell>
        ))}
        <View style={{ width: du(72) }}>
          {isGiving && <CBtn_helper icoColor={GREY} onPress={() => CPartyDra_ContributeRankDesc.show({ tray })} />}
        </View>
      </View>
      <View style="CPartyDrawerOnline-Header-TabBtn-Bottom-Container">
        <Text style="CPartyDrawerOnline-TabBtn-Bottom-Text">
          {isGiving ? LANG.viewer_information : ke.STR.placeholder(LANG.party_size, { num: room.getOnlineNum() })}
        </Text>
        {isGiving && <Text style="CPartyDrawerOnline-TabBtn-Bottom-Text">{LANG.contribution}</Text>}
      </View>
      <ScrollView contentContainerStyle={{ paddingBottom: du(isGiving ? 200 : 60) }}>
        {rows?.map((row) => (
          <Person key={row.accountId} row={row} room={room} isGiving={isGiving} rankings={rankingMgr} />
        ))}
        {isGiving && rows?.length === 0 && <Nobody />}
      </ScrollView>
      {isGiving && rows && <Own row={own} close={close} />}
    </View>
  );
}

const Nobody = (): ReactNode => (
  <View style={{ alignItems: 'center', marginTop: du(40), gap: du(14), paddingHorizontal: du(60) }}>
    <Image source="hp_null" resizeMode="contain" style={{ width: du(240), height: du(190) }} />
    {[G.LANG.gift_star_anyone_yet, G.LANG.party_contribution].map((line) => (
      <Text key={line} style={['CPartyDrawerOnline-TabBtn-Bottom-Text', { textAlign: 'center' }]}>
        {line}
      </Text>
    ))}
  </View>
);

interface PersonProps {
  row: Row;
  room: RoomDetailCtrl;
  isGiving: boolean;
  rankings: typeof G.rankingMgr;
}
function Person({ row, room, isGiving, rankings }: PersonProps): ReactNode {
  const { accountId, rank, value } = row;
  const user = room.getAccountInfoCtrl(accountId) ?? (isGiving ? rankings.getAccountInfoCtrl(accountId) : undefined);
  useData(user, ['nickname', 'remarkName']);
  if (!user) return null;
  const [color = WHITE, from = GROUND] = (isGiving && RANKS[rank - 1]) || [];
  const name = user.remarkName || user.nickname || '';
  return (
    <LinearGradient angle={90} colors={[from, GROUND]} style="CPartyDrawerOnline-List-CPartyDrawerOnlineItem_002">
      {isGiving && <Text style={[RANK, { color }]}>{rank}</Text>}
      <Face user={user} color={isGiving && rank <= RANKS.length ? color : undefined} />
      <View style={{ flex: 1, marginLeft: du(20) }}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
          <Text numberOfLines={1} style={['CPartyDrawerOnline-List-Item-Nickname', { color }]}>
            {G.shortenText(name, LONGEST_NAME)}
          </Text>
          <Sex user={user} />
          {!isGiving && <Role room={room} row={row} />}
        </View>
        {!!user.signature && (
          <Text numberOfLines={1} style="CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-SignatureText02">
            {user.signature}
          </Text>
        )}
      </View>
      {isGiving && (
        <Text style={['CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-ValueText', { color }]}>
          {G.StringUtil.convertNum(value)}
        </Text>
      )}
    </LinearGradient>
  );
}

function Face({ user, color }: { user: AccountInfoCtrl; color?: string }): ReactNode {
  const open = () => ke.emitter.emit('ON_OPEN_USER', user);
  return (
    <View style={[RING, { borderColor: color ?? 'transparent' }]}>
      <CAccountHead_002 data={user} size={72} disShowVoiceRoomState onPress={open} />
    </View>
  );
}
const Sex = ({ user: { sex } }: { user: Pick<AccountInfoCtrl, 'sex'> }): ReactNode =>
  sex === 1 || sex === 2 ? (
    <CSvg source={sex === 1 ? 'common_boy' : 'common_girl'} size={du(26)} color={sex === 1 ? '#46C5FF' : '#FF87AC'} />
  ) : null;

function Role({ room, row: { accountId, role } }: { room: RoomDetailCtrl; row: Row }): ReactNode {
  const { party_admin_label, party_owner, mic_online } = G.LANG;
  const labels = [
    role !== undefined && role !== 0 && isPartyManager(room, accountId) && ([party_admin_label, '#FF9A3D'] as const),
    role === 0 && ([party_owner, '#FF5C8D'] as const),
    role === 1 && ([mic_online, '#7B78FF'] as const),
  ];
  return labels.map(
    (label) =>
      label && (
        <View key={label[0]} style={[LABEL, { backgroundColor: label[1] }]}>
          <Text style={text(18, WHITE, '600')}>{label[0]}</Text>
        </View>
      ),
  );
}

/** Where the viewer stands, and how to get further up. */
function Own({ row, close }: { row?: Row; close: () => void }): ReactNode {
  const { accCtrl, LANG } = G;
  const rank = row?.rank ?? 0;
  const [color = WHITE] = RANKS[rank - 1] ?? [];
  const give = () => {
    close();
    ke.emitter.emit('ON_SEND_GIFT');
  };
  const place = rank > LAST_RANK ? `${LAST_RANK}+` : rank || '--';
  return (
    <View style="CPartyDrawerOnline_list_OwnItem-Container">
      <View style="CPartyDrawerOnline_list_OwnItem-Item">
        <Text style={[RANK, { color }]}>{place}</Text>
        <View style={[RING, { borderColor: rank && rank <= RANKS.length ? color : 'transparent' }]}>
          <CAccountHead_002 data={accCtrl as ShownUser} size={72} disableOnPress disShowVoiceRoomState />
        </View>
        <View style={{ flex: 1, marginHorizontal: du(20) }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
            <Text numberOfLines={1} style={[text(28, color, '500'), { flexShrink: 1 }]}>
              {accCtrl.data.nickname}
            </Text>
            <CAccountHeadMedal data={accCtrl as ShownUser} />
          </View>
          <Text numberOfLines={1} style="CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-SignatureText02">
            {ke.STR.placeholder(LANG.give_contribution, { num: G.StringUtil.convertNum(row?.value ?? 0) })}
          </Text>
        </View>
        <GradientBtn
          title={LANG.go_give_gift}
          titleStyle="CPartyDrawerOnline-List-CLGBtn_001-title"
          style="CPartyDrawerOnline-List-CLGBtn_001"
          onPress={give}
        />
      </View>
    </View>
  );
}

function Rules({ panel }: { panel: Dlg }): ReactNode {
  const { party_contribution_list_title, party_contribution_list_illustrate } = G.LANG;
  return (
    <View role="dialog" style={['CPartyDrawerOnline-Container', RULES]}>
      <CBtnShell aria-label={LABELS.close} onPress={() => panel.close()} style={{ alignSelf: 'flex-end' }}>
        <Image source="party_shut" tintColor="#979797" style={{ width: du(30), height: du(30) }} />
      </CBtnShell>
      <Text role="heading" style={[text(32, WHITE, '600'), { textAlign: 'center', marginBottom: du(30) }]}>
        {party_contribution_list_title}
      </Text>
      <ScrollView>
        <Text style={{ ...text(27, '#CCCCCC'), lineHeight: du(44) }}>{party_contribution_list_illustrate}</Text>
      </ScrollView>
    </View>
  );
}
/** How people get up the list. */
export const CPartyDra_ContributeRankDesc = Object.assign(Rules, {
  show({ tray }: { tray?: Tray<Panel> }): Dlg {
    return openDlg(Rules, {}, { tray });
  },
});

export const CPartyDra_Online = Object.assign(People, {
  show(props: Props): Drawer {
    return openDrawer(People, props, { tray: props.drawerTray });
  },
});

const RANK = { ...text(32, WHITE, '600'), fontStyle: 'italic', width: du(84), textAlign: 'center' } as const;
const RING = { borderWidth: du(3), borderRadius: du(42), padding: du(1) } as const;
const LABEL = { height: du(30), borderRadius: du(8), paddingHorizontal: du(10), justifyContent: 'center' } as const;
const RULES = { position: 'absolute', bottom: 0, padding: du(36) } as const;
