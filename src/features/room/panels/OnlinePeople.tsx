import { memo, type ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isPartyManager } from '../../../model/rooms/roles';
import { Button, ButtonShell, du, FramedAvatar, type ShownUser, UserBadges } from '../../../ui';
import { NIGHT } from '../../../ui/colours';
import { nameOf } from '../../../ui/people/user';
import { shortenText } from '../../../ui/texts/shorten';
import { text, WHITE } from '../screen/look';
import type { Row } from './peopleRows';
import { Sex } from './Sex';

const RANKS = [
  ['#ffd738', '#333029'],
  ['#aac8ff', '#2e3137'],
  ['#af948d', '#31292a'],
] as const;
const LONGEST_NAME = 6;
const LAST_RANK = 100;

interface PersonProps {
  row: Row;
  room: RoomDetailCtrl;
  onPress: (user: AccountInfoCtrl) => void;
  isGiving: boolean;
  rankings: typeof G.rankingMgr;
}
function Anybody({ row, room, onPress, isGiving, rankings }: PersonProps): ReactNode {
  const { accountId, rank, value } = row;
  // The room may know only those whom it shows.
  const user = room.getAccountInfoCtrl(accountId) ?? rankings.getAccountInfoCtrl(accountId);
  useData(user, ['nickname', 'remarkName', 'signature', 'sex']);
  if (!user) return null;
  const [color = WHITE, from = NIGHT] = (isGiving && RANKS[rank - 1]) || [];
  const name = nameOf(user);
  const open = () => onPress(user);
  return (
    <LinearGradient
      angle={90}
      colors={[from, NIGHT]}
      style={['CPartyDrawerOnline-List-CPartyDrawerOnlineItem_002', row.hasLeft && { opacity: 0.4 }]}
    >
      {isGiving && <Text style={[RANK, { color }]}>{rank}</Text>}
      <View style={[RING, { borderColor: (isGiving && rank <= RANKS.length && color) || 'transparent' }]}>
        <FramedAvatar data={user} size={72} disShowVoiceRoomState onPress={open} />
      </View>
      <ButtonShell role="none" focusable={false} onPress={open} style={BESIDE_FACE}>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
          <Text numberOfLines={1} style={['CPartyDrawerOnline-List-Item-Nickname', { color }]}>
            {shortenText(name, LONGEST_NAME)}
          </Text>
          <Sex sex={user.sex} />
          <UserBadges data={user as ShownUser} isDrawerOnLine style={{ marginLeft: 0 }} />
          {!isGiving && <Role room={room} row={row} />}
        </View>
        {!!user.signature && (
          <Text numberOfLines={1} style="CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-SignatureText02">
            {user.signature}
          </Text>
        )}
      </ButtonShell>
      {isGiving && (
        <Text style={['CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-ValueText', { color }]}>
          {G.StringUtil.convertNum(value)}
        </Text>
      )}
    </LinearGradient>
  );
}

/** As high as the face, or a finger would miss a single line. */
const BESIDE_FACE = { flex: 1, alignSelf: 'stretch', justifyContent: 'center', marginHorizontal: du(20) } as const;

/** A user in the list, with the value of their gifts or their seat. In a full party somebody comes every moment. */
export const Person = memo(Anybody);

function Role({ room, row: { accountId, role } }: { room: RoomDetailCtrl; row: Row }): ReactNode {
  useData(room, ['admins']);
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

/** The viewer's own position, and how to improve it. */
export function Own({ rank = 0, value, onGive }: { rank?: number; value: number; onGive: () => void }): ReactNode {
  const { accCtrl, LANG } = G;
  const [color = WHITE] = RANKS[rank - 1] ?? [];
  const place = rank > LAST_RANK ? `${LAST_RANK}+` : rank || '--';
  return (
    <View style="CPartyDrawerOnline_list_OwnItem-Container">
      <View style="CPartyDrawerOnline_list_OwnItem-Item">
        <Text style={[RANK, { color }]}>{place}</Text>
        <View style={[RING, { borderColor: rank && rank <= RANKS.length ? color : 'transparent' }]}>
          <FramedAvatar data={accCtrl as ShownUser} size={72} disableOnPress disShowVoiceRoomState />
        </View>
        <View style={{ flex: 1, marginHorizontal: du(20) }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
            <Text numberOfLines={1} style={[text(28, color, '500'), { flexShrink: 1 }]}>
              {accCtrl.data.nickname}
            </Text>
            <Sex sex={accCtrl.data.sex} />
            <UserBadges data={accCtrl as ShownUser} isDrawerOnLine style={{ marginLeft: 0 }} />
          </View>
          <Text numberOfLines={1} style="CPartyDrawerOnline-List-CPartyDrawerOnlineItem_001-SignatureText02">
            {ke.STR.placeholder(LANG.give_contribution, { num: G.StringUtil.convertNum(value) })}
          </Text>
        </View>
        <Button title={LANG.go_give_gift} style="CPartyDrawerOnline-List-CLGBtn_001" onPress={onGive} />
      </View>
    </View>
  );
}

const RANK = { ...text(32, WHITE, '600'), fontStyle: 'italic', width: du(84), textAlign: 'center' } as const;
const RING = { borderWidth: du(3), borderRadius: du(42), padding: du(1) } as const;
const LABEL = { height: du(30), borderRadius: du(8), paddingHorizontal: du(10), justifyContent: 'center' } as const;
