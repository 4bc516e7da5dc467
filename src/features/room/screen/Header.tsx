import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, type Panel, Text, type Tray, useData, useHear, View } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomTopAccCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { Avatar, Button, ButtonShell, du, getStatusBarHeight, Icon, TextTicker, ThumbnailImage } from '../../../ui';
import { centred, row } from '../../../ui/layout';
import { partyMgr } from '../entry/PartyMgr';
import { PeopleDrawer } from '../panels/PeopleDrawer';
import type { RoomOper } from '../roomOper';
import { GLASS, SOFT, text, WHITE } from './look';
import { ownerFollow } from './ownerFollow';
import { putAway } from './putAway';

interface HeaderProps {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  drawerTray?: Tray<Panel>;
  tray?: Tray<Panel>;
}

/** The room's name, its users, and the buttons to minimise or leave it. */
export function Header({ data: room, roomOperCtrl, drawerTray, tray }: HeaderProps): ReactNode {
  useData(room, ['topAccs']);
  const openPeople = (position: number) => () => {
    G.biCommunity.event('chatroom_contribute', { party_type: room.type === 1 ? '聊天房' : '玩法房' });
    PeopleDrawer.show({ position, roomDetailCtrl: room, roomOperCtrl, drawerTray, tray });
  };
  return (
    <View style={ROW}>
      <ButtonShell aria-label={G.LANG.back} hitSlop={{ ...AROUND, left: EDGE }} onPress={() => putAway()} style={ICON}>
        <Icon source="common_back" size={du(36)} color={WHITE} />
      </ButtonShell>
      <Name room={room} />
      <View style={{ flexGrow: 1 }} />
      {!!room.topAccs?.length && (
        <ButtonShell aria-label={G.LANG.party_contribution_list} onPress={openPeople(0)}>
          <TopGivers data={room} />
        </ButtonShell>
      )}
      <PeopleCount room={room} onPress={openPeople(1)} />
      <ButtonShell
        aria-label={G.LANG.more}
        hitSlop={{ ...AROUND, right: EDGE }}
        onPress={() => roomOperCtrl.setData({ moreViewOpened: true })}
        style={ICON}
      >
        <Image source="party_more_focus" resizeMode="contain" tintColor="#D5D3DB" style={MORE} />
      </ButtonShell>
    </View>
  );
}

/** In a lively party somebody comes or goes all the time: that draws nothing else anew. */
function PeopleCount({ room, onPress }: { room: RoomDetailCtrl; onPress: () => void }): ReactNode {
  useData(room, ['onlineNum', 'audienceNum', 'seats']);
  const people = G.StringUtil.convertNum(room.peopleHere);
  return (
    <ButtonShell aria-label={G.LANG.online_users} aria-valuetext={people} onPress={onPress} style={COUNT}>
      <Text style={text(24, WHITE, '500')}>{people}</Text>
    </ButtonShell>
  );
}

function Name({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['cover', 'name', 'ownerId', 'vostaCode']);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  const { name = '' } = room;
  return (
    <View style={CAPSULE}>
      <ThumbnailImage source={room.cover || owner?.headImage} resizeMode="cover" style={COVER} />
      <View style={{ flexShrink: 1, minWidth: du(90), marginHorizontal: du(16) }}>
        <TextTicker style={text(24, WHITE, '600')} duration={5000} marqueeDelay={2000} repeatSpacer={du(50)}>
          {name}
        </TextTicker>
        <Text style={text(17, SOFT)}>ID {room.data.vostaCode}</Text>
      </View>
      <FollowButton data={room} />
    </View>
  );
}

/** Asks visitors to follow the owner, until they do. */
export function FollowButton({ data: room }: { data: RoomDetailCtrl }): ReactNode {
  useData(ownerFollow, ['followStatic']);
  // The user may also follow on the owner's page or card.
  useHear({
    FOLLOW_CHANGED: ({ accountId, isFollowed }) => {
      if (isFollowed !== undefined && isSame(accountId, room.ownerId)) ownerFollow.take(Number(isFollowed));
    },
  });
  if (ownerFollow.data.followStatic !== 0) return null;
  return (
    <Button
      title={G.LANG.follow}
      look="vivid"
      style={{ minWidth: du(84), height: du(50), paddingHorizontal: du(14) }}
      onPress={() => ownerFollow.follow(room, () => partyMgr.Im.send_follow_owner_msg(room))}
    />
  );
}

const PLACES = ['#FFC948', '#90B1C9', '#977D78'] as const;
const GIVERS = PLACES.length;

/** The party's top givers, the first on the left. */
export function TopGivers({ data: room }: { data: RoomDetailCtrl }): ReactNode {
  useData(room, ['topAccs']);
  const givers = (room.topAccs ?? []).slice(0, GIVERS);
  return (
    <View style={{ flexDirection: 'row', gap: du(3) }}>
      {givers.map((id, place) => {
        const user = room.getAccountInfoCtrl(id);
        if (!user) return null;
        const color = PLACES[place];
        return (
          <View key={id} style={['CPartyContributionList-Item-Container', { borderColor: color }]}>
            <Avatar data={user} size={52} isBare disableOnPress disShowVoiceRoomState />
            <Image source="party_contribution" tintColor={color} style={BADGE} />
            <Score giver={room.getTopAccCtrl(id)} color={color} />
          </View>
        );
      })}
    </View>
  );
}
function Score({ giver, color }: { giver?: RoomTopAccCtrl; color?: string }): ReactNode {
  useData(giver, ['score']);
  return (
    <View style={SCORE}>
      <View style={['CPartyContributionList-Item-Score-Container', { backgroundColor: color }]}>
        <Text numberOfLines={1} style="CPartyContributionList-Item-Score-Text">
          {G.StringUtil.convertNum(Number(giver?.score ?? 0))}
        </Text>
      </View>
    </View>
  );
}

/** Phones make nothing wider than what it lies in, and long scores are wider than the picture. */
const SCORE = { position: 'absolute', top: 0, bottom: 0, left: -du(12), right: -du(12) } as const;
const EDGE = du(18);
const ROW = {
  ...row,
  marginTop: getStatusBarHeight() + du(24),
  paddingHorizontal: EDGE,
  gap: du(8),
} as const;
const ICON = { width: du(42), height: du(60), ...centred } as const;
/** Thumbs often miss the small icons at the edge. */
const AROUND = { top: du(24), bottom: du(24), left: du(8), right: du(8) };
const MORE = { width: du(38), height: du(38) };
const CAPSULE = {
  // For visitors there is a follow button beside them.
  flexShrink: 1,
  ...row,
  height: du(76),
  borderRadius: du(38),
  backgroundColor: GLASS,
  paddingHorizontal: du(8),
} as const;
const COVER = { width: du(60), height: du(60), borderRadius: du(30) };
const BADGE = { position: 'absolute', top: -du(6), right: -du(6), width: du(22), height: du(22) } as const;
const COUNT = {
  minWidth: du(66),
  height: du(54),
  paddingHorizontal: du(14),
  borderRadius: du(27),
  backgroundColor: GLASS,
  ...centred,
} as const;
