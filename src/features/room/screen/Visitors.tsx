import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Drawer, Image, ScrollView, screen, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_002, CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';
import { giveGifts } from '../gifts';
import { isOwner, isPartyManager } from '../roles';
import { SOFT, text, WHITE } from './look';
import { MemberCard } from './MemberCard';

/** Types of the two lists in the rankings. */
const LISTS = { contribution: 900, online: 800 } as const;
type List = keyof typeof LISTS;

interface Row {
  user: AccountInfoCtrl;
  rank: number;
  value: number;
}

const MEDALS = ['#FFC948', '#A9C4DA', '#C99A85'];

function rowsOf(room: RoomDetailCtrl, list: List): Row[] {
  const rows = G.rankingMgr.getMbByType(LISTS[list])?.getItemCtrlList() ?? [];
  return rows.flatMap(({ accountId, index = 0, value = 0 }) => {
    const user = room.getAccountInfoCtrl(accountId) ?? G.rankingMgr.getAccountInfoCtrl(accountId);
    return user ? [{ user, rank: index, value: Number(value) }] : [];
  });
}

/** Who is in the room, and who has given most to it. */
function Visitors({ room, first, drawer }: { room: RoomDetailCtrl; first: List; drawer: Drawer }): ReactNode {
  const [list, setList] = useState(first);
  const [rows, setRows] = useState<Row[]>();
  useEffect(() => {
    let isShown = true;
    const show = (found: Row[]) => isShown && setRows(found);
    // Both change by the minute here.
    G.rankingMgr.dropRoomLists();
    const query = { type: LISTS[list], realId: room.id, roomId: room.id };
    G.rankingMgr.sync(
      query,
      () => show(rowsOf(room, list)),
      () => show([]),
    );
    return () => {
      isShown = false;
    };
  }, [room, list]);
  const { party_contribution_list, online_users, party_size } = G.LANG;
  const open = (user: AccountInfoCtrl) => () => drawer.close(() => MemberCard.show(room, user));
  return (
    <View style={SHEET}>
      <View
        style={{ flexDirection: 'row', justifyContent: 'center', gap: du(56), height: du(96), alignItems: 'center' }}
      >
        {(
          [
            ['contribution', party_contribution_list],
            ['online', online_users],
          ] as const
        ).map(([name, title]) => (
          <CBtnShell
            key={name}
            role="tab"
            aria-selected={name === list}
            aria-label={title}
            onPress={() => setList(name)}
          >
            <Text style={text(28, name === list ? WHITE : SOFT, name === list ? '600' : '400')}>{title}</Text>
          </CBtnShell>
        ))}
      </View>
      {list === 'online' && (
        <Text style={{ ...text(23, SOFT), paddingHorizontal: du(30) }}>
          {ke.STR.placeholder(party_size, { num: room.getOnlineNum() })}
        </Text>
      )}
      <ScrollView contentContainerStyle={{ paddingBottom: du(30) }}>
        {rows?.map(({ user, rank, value }) => (
          <CBtnShell key={user.accountId} aria-label={user.nickname} onPress={open(user)} style={ROW}>
            {list === 'contribution' && (
              <Text style={{ ...text(30, MEDALS[rank - 1] ?? SOFT, '600'), width: du(56) }}>{rank}</Text>
            )}
            <CAccountHead_002 data={user} size={76} disableOnPress disShowVoiceRoomState />
            <Text numberOfLines={1} style={{ ...text(27), flex: 1, marginLeft: du(20) }}>
              {user.remarkName || user.nickname}
            </Text>
            <Text style={text(24, SOFT)}>{list === 'contribution' ? value : roleOf(room, user)}</Text>
          </CBtnShell>
        ))}
        {rows && !rows.length && (
          <View style={{ alignItems: 'center', marginTop: du(70), gap: du(20), paddingHorizontal: du(60) }}>
            <Image source="hp_null" resizeMode="contain" style={{ width: du(240), height: du(200) }} />
            <Text style={{ ...text(25, SOFT), textAlign: 'center' }}>{G.LANG.gift_star_anyone_yet}</Text>
          </View>
        )}
      </ScrollView>
      {list === 'contribution' && (
        <CBtnShell aria-label={G.LANG.go_give_gift} onPress={() => drawer.close(() => giveGifts(room))} style={GIVE}>
          <Text style={text(28, WHITE, '600')}>{G.LANG.go_give_gift}</Text>
        </CBtnShell>
      )}
    </View>
  );
}

function roleOf(room: RoomDetailCtrl, { accountId }: AccountInfoCtrl): string {
  if (isOwner(room, accountId)) return G.LANG.party_owner;
  if (isPartyManager(room, accountId)) return G.LANG.party_admin_label;
  return room.seats?.some((id) => isSame(id, accountId)) ? G.LANG.mic_online : '';
}

export function showVisitors(room: RoomDetailCtrl, first: List): void {
  const drawer = new Drawer();
  Object.assign(drawer, { Comp: Visitors, props: { room, first } });
  drawer.show();
}

const SHEET = {
  height: screen.height * 0.6,
  backgroundColor: '#1B1733',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  paddingBottom: du(20) + getBottomSpace(),
} as const;
const ROW = { flexDirection: 'row', alignItems: 'center', height: du(116), paddingHorizontal: du(30) } as const;
const GIVE = {
  height: du(80),
  marginHorizontal: du(30),
  borderRadius: du(40),
  backgroundColor: '#8B7CF6',
  alignItems: 'center',
  justifyContent: 'center',
} as const;
