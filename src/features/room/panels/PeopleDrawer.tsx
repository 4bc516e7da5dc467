import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import {
  type Dlg,
  type Drawer,
  FlatList,
  Image,
  type Panel,
  ScrollView,
  Text,
  type Tray,
  useData,
  View,
} from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du, getBottomSpace, HelpButton, LABELS, LoadAgain, leaveToPage } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import { darkenNavigationBar } from '../../../ui/device/systemBars';
import { openDialog, openDrawer } from '../../../ui/panels';
import { giveToSeats } from '../members/memberActions';
import { openUserCard } from '../members/openUserCard';
import type { RoomOper } from '../roomOper';
import { text, WHITE } from '../screen/look';
import { usePartyPanel } from './ActionSheet';
import { Own, Person } from './OnlinePeople';
import { type Row, rowsOf } from './peopleRows';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  rankingMgr?: typeof G.rankingMgr;
  /** 0 opens the top givers, anything else the users in the room. */
  position?: number;
  drawerTray?: Tray<Panel>;
  tray?: Tray<Panel>;
}
const TABS = [
  { key: 'contribution', type: RANKING.contributors, title: 'party_contribution_list' },
  { key: 'online', type: RANKING.online, title: 'online_users' },
] as const;
type Tab = (typeof TABS)[number];
/** The rows that fit on the screen, and how many screen heights of them stay drawn. */
const IN_SIGHT = 6;
const WINDOW = 2;
const NO_ROWS: readonly Row[] = [];
/** In a busy party one request is enough for all who come within this time. */
const GATHER_MS = 1000;

/** The party's top givers, and the users in the room. */
function People({
  roomDetailCtrl: room,
  roomOperCtrl: oper,
  position = 0,
  rankingMgr = G.rankingMgr,
  tray,
  drawer,
}: Props & { drawer: Drawer }) {
  const close = () => drawer.close();
  usePartyPanel(close);
  useEffect(darkenNavigationBar, []);
  useData(room, ['onlineNum', 'seats', 'audiences', 'audienceNum']);
  const [tab, setTab] = useState<Tab>(position === 0 ? TABS[0] : TABS[1]);
  const [rows, setRows] = useState<Row[]>();
  const [failure, setFailure] = useState<number | string>();
  const latest = useRef(0);
  const load = useCallback(() => {
    latest.current++;
    const turn = latest.current;
    const isLatest = () => latest.current === turn;
    setFailure(undefined);
    // Both lists change quickly, so the cached ones are dropped.
    rankingMgr.dropRoomLists();
    rankingMgr.sync(
      { type: tab.type, realId: room.id, roomId: room.id },
      () => isLatest() && setRows((before) => rowsOf(rankingMgr, tab.type, before)),
      (error) => (isLatest() ? setFailure(leaveToPage(error)) : ke.quietly(error)),
    );
  }, [room, tab, rankingMgr]);
  useEffect(load, [load]);
  const select = (next: Tab): void => {
    if (next !== tab) setRows(undefined);
    setTab(next);
  };
  const here = [room.seats, room.audiences].join();
  const listed = useRef(here);
  const outdatedSince = useRef<number>(undefined);
  // Who has come or left meanwhile.
  useEffect(() => {
    if (tab === TABS[0] || listed.current === here) return;
    outdatedSince.current ??= performance.now();
    const renew = (): void => {
      outdatedSince.current = undefined;
      listed.current = here;
      load();
    };
    const timer = ke.setTimeout(renew, outdatedSince.current + GATHER_MS - performance.now());
    return () => ke.clearTimeout(timer);
  }, [here, load, tab]);
  const give = () => {
    close();
    giveToSeats(room, oper);
  };
  const { LANG } = G;
  const isGiving = tab === TABS[0];
  const openCard = useCallback(
    (user: AccountInfoCtrl) => openUserCard(user, room, oper, () => drawer.close()),
    [room, oper, drawer],
  );
  const drawRow = useCallback(
    ({ item }: { item: Row }) => (
      <Person row={item} room={room} onPress={openCard} isGiving={isGiving} rankings={rankingMgr} />
    ),
    [room, openCard, isGiving, rankingMgr],
  );
  // The list has at most a hundred rows; the viewer may be further down.
  const own = isGiving ? rankingMgr.getMbByType(tab.type)?.getSelfItemCtrl()?.data : undefined;
  return (
    <View role="dialog" style="CPartyDrawerOnline-Container">
      <View style="CPartyDrawerOnline-Header-Container">
        <View role="tablist" style={{ flex: 1, flexDirection: 'row' }}>
          {TABS.map((each) => (
            <ButtonShell
              key={each.key}
              role="tab"
              aria-selected={each === tab}
              aria-label={LANG[each.title]}
              onPress={() => select(each)}
              style="CPartyDrawerOnline-Header-TabBtn-root"
            >
              <Text
                numberOfLines={1}
                style={['CPartyDrawerOnline-TabBtn-Text', each === tab && 'CPartyDrawerOnline-TabBtn-Text-selected']}
              >
                {LANG[each.title]}
              </Text>
              {each === tab && <View style="CPartyDrawerOnline-Header-TabBtn-View" />}
            </ButtonShell>
          ))}
        </View>
        <View style={{ width: du(72) }}>
          {isGiving && <HelpButton icoColor={GREY_200} onPress={() => ContributionRules.show({ tray })} />}
        </View>
      </View>
      <View style="CPartyDrawerOnline-Header-TabBtn-Bottom-Container">
        <Text style="CPartyDrawerOnline-TabBtn-Bottom-Text">
          {isGiving ? LANG.viewer_information : ke.STR.placeholder(LANG.party_size, { num: room.peopleHere })}
        </Text>
        {isGiving && <Text style="CPartyDrawerOnline-TabBtn-Bottom-Text">{LANG.contribution}</Text>}
      </View>
      <FlatList
        data={rows ?? NO_ROWS}
        keyExtractor={({ accountId }) => String(accountId)}
        renderItem={drawRow}
        ListEmptyComponent={
          <>
            {isGiving && rows && <Nobody />}
            {failure !== undefined && !rows && <LoadAgain code={failure} retry={load} />}
          </>
        }
        initialNumToRender={IN_SIGHT}
        windowSize={WINDOW}
        contentContainerStyle={{ paddingBottom: du(isGiving ? 200 : 60) + getBottomSpace() }}
      />
      {isGiving && rows && <Own rank={own?.index} value={Number(own?.value ?? 0)} onGive={give} />}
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

function Rules({ panel }: { panel: Dlg }): ReactNode {
  const { party_contribution_list_title, party_contribution_list_illustrate } = G.LANG;
  return (
    <View role="dialog" style={['CPartyDrawerOnline-Container', RULES]}>
      <ButtonShell aria-label={LABELS.close} onPress={() => panel.close()} style={{ alignSelf: 'flex-end' }}>
        <Image source="party_shut" tintColor={GREY_200} style={{ width: du(30), height: du(30) }} />
      </ButtonShell>
      <Text role="heading" style={[text(32, WHITE, '600'), { textAlign: 'center', marginBottom: du(30) }]}>
        {party_contribution_list_title}
      </Text>
      <ScrollView>
        <Text style={{ ...text(27, GREY_200), lineHeight: du(44) }}>{party_contribution_list_illustrate}</Text>
      </ScrollView>
    </View>
  );
}
/** Explains how to rise in the ranking. */
export const ContributionRules = Object.assign(Rules, {
  show({ tray }: { tray?: Tray<Panel> }): Dlg {
    return openDialog(Rules, {}, { tray });
  },
});

export const PeopleDrawer = Object.assign(People, {
  show(props: Props): Drawer {
    return openDrawer(People, props, { tray: props.drawerTray });
  },
});

const RULES = { position: 'absolute', bottom: 0, padding: du(36), paddingBottom: du(36) + getBottomSpace() } as const;
