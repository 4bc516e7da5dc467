import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import {
  CAccountHead_001,
  CBtnShell,
  CCacheImage,
  CSvg,
  transformSize as du,
  getStatusBarHeight,
  TextTicker,
} from '../../../ui';
import { leaveRoom, minimiseRoom } from '../entry/leaveRoom';
import { CParty_mgr } from '../entry/PartyMgr';
import { isOwner } from '../roles';
import { GLASS, SIDE, SOFT, text, WHITE } from './look';
import { showVisitors } from './Visitors';

const END_PARTY = 4018;
const GIVERS = 3;

/** Ending one's own party is asked about: "No" only puts the room away. */
export function askToLeave(room: RoomDetailCtrl): void {
  if (isOwner(room)) ke.MSG.show(END_PARTY, minimiseRoom, leaveRoom);
  else leaveRoom();
}

export function RoomHeader({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['cover', 'name', 'onlineNum', 'audienceNum', 'seats', 'topAccs', 'ownerId']);
  const owner = room.getAccountInfoCtrl(room.ownerId);
  return (
    <View style={ROW}>
      <CBtnShell aria-label={G.LANG.back} onPress={minimiseRoom} style={ROUND}>
        <CSvg source="common_back" size={du(34)} color={WHITE} />
      </CBtnShell>
      <View style={CAPSULE}>
        <CCacheImage source={room.cover || owner?.headImage} resizeMode="cover" style={COVER} />
        <View style={{ width: du(150), marginHorizontal: du(12) }}>
          <TextTicker style={text(25, WHITE, '600')} marqueeDelay={2000}>
            {room.name}
          </TextTicker>
          <Text style={text(18, SOFT)}>ID {room.data.vostaCode}</Text>
        </View>
        <FollowButton room={room} />
      </View>
      <View style={{ flex: 1 }} />
      <CBtnShell
        aria-label={G.LANG.party_contribution_list}
        onPress={() => showVisitors(room, 'contribution')}
        style={{ flexDirection: 'row', gap: du(4) }}
      >
        {(room.topAccs ?? []).slice(0, GIVERS).map((id) => {
          const user = room.getAccountInfoCtrl(id);
          return user && <CAccountHead_001 key={id} data={user} size={48} disableOnPress disShowVoiceRoomState />;
        })}
      </CBtnShell>
      <CBtnShell aria-label={G.LANG.online_users} onPress={() => showVisitors(room, 'online')} style={COUNT}>
        <Text style={text(23, WHITE, '500')}>{room.getOnlineNum()}</Text>
      </CBtnShell>
      {isOwner(room) && (
        <CBtnShell aria-label={G.LANG.room_setting} onPress={() => openSettings(room)} style={ROUND}>
          <CSvg source="mine_set" size={du(30)} color={WHITE} />
        </CBtnShell>
      )}
      <CBtnShell aria-label={G.LANG.quit} onPress={() => askToLeave(room)} style={ROUND}>
        <CSvg source="common_close_white" size={du(26)} />
      </CBtnShell>
    </View>
  );
}

const openSettings = (roomDetailCtrl: RoomDetailCtrl): void =>
  G.moduleMgr.push('PartySetting', { param: { isOpenParty: false, roomDetailCtrl } });

function FollowButton({ room }: { room: RoomDetailCtrl }): ReactNode {
  const [isFollowing, setFollowing] = useState(true);
  useEffect(() => {
    if (!isOwner(room)) setFollowing(!!room.data.personInfo?.followed);
  }, [room]);
  if (isFollowing) return null;
  const follow = () =>
    G.accCtrl.followOwner({ followedUserId: room.ownerId, status: 1, sceneType: 1 }, () => {
      setFollowing(true);
      G.biCommunity.event('chatroom_follow', { follow_entrance: '房间关注按钮', chatroom_id: room.id });
      CParty_mgr.Im.sendFollow(room);
    });
  return (
    <CBtnShell aria-label={G.LANG.follow} onPress={follow} style={FOLLOW}>
      <Text style={text(22, WHITE, '600')}>{G.LANG.follow}</Text>
    </CBtnShell>
  );
}

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  marginTop: getStatusBarHeight() + du(24),
  paddingHorizontal: SIDE,
  gap: du(12),
} as const;
const ROUND = {
  width: du(56),
  height: du(56),
  borderRadius: du(28),
  backgroundColor: GLASS,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const CAPSULE = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(76),
  borderRadius: du(38),
  backgroundColor: GLASS,
  paddingHorizontal: du(8),
} as const;
const COVER = { width: du(60), height: du(60), borderRadius: du(30) };
const FOLLOW = {
  height: du(50),
  paddingHorizontal: du(20),
  marginRight: du(5),
  borderRadius: du(25),
  backgroundColor: '#A26DFE',
  justifyContent: 'center',
} as const;
const COUNT = {
  minWidth: du(64),
  height: du(50),
  paddingHorizontal: du(14),
  borderRadius: du(25),
  backgroundColor: GLASS,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
