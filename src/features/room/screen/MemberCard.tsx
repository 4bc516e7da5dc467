import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Drawer, Text, useData, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CAccountHead_002, CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';
import { CParty_mgr } from '../entry/PartyMgr';
import { giveGifts } from '../gifts';
import { isOwner, isPartyManager, mayManage } from '../roles';
import { leaveSeat } from '../seats';
import { text } from './look';

const ASK_BLACKLIST = 4023;
const KICKED = 4077;
const MUTED = 4207;
const MUTE_MINUTES = 10;

interface CardProps {
  room: RoomDetailCtrl;
  user: AccountInfoCtrl;
  drawer: Drawer;
}
interface Action {
  title: string;
  onPress: () => void;
}

/** What those who keep the room can do about somebody in it. */
function keeping(room: RoomDetailCtrl, user: AccountInfoCtrl): Action[] {
  const { accountId } = user;
  const { id: own } = G.accCtrl;
  const seat = room.getSeatInfoCtr(accountId);
  const isLocked = !!seat?.micDisabledByOwner;
  const isManager = isPartyManager(room, accountId);
  const { LANG } = G;
  const seated: Action[] = [
    { title: LANG.party_mic_close, onPress: () => leaveSeat(room, accountId) },
    {
      title: isLocked ? LANG.party_mic_ban_relieve : LANG.party_mic_ban,
      onPress: () => room.updateMicDisabledByOwner({ accountId, status: isLocked ? 0 : 1 }),
    },
  ];
  const silence = () =>
    G.roomDetailMgr.forbidSpeak({ roomId: room.id, forbidTime: MUTE_MINUTES, forbidAccountId: accountId }, () => {
      ke.MSG.show(MUTED);
      CParty_mgr.Im.sendSilenced(room, accountId ?? '');
    });
  const remove = () => room.kickOutRoomUser({ accountId: own, targetAccountId: accountId }, () => ke.MSG.show(KICKED));
  const ban = () =>
    ke.MSG.show(ASK_BLACKLIST, { nickname: user.nickname }, () =>
      G.roomBlackListMgr.updateBlackList({ roomId: room.id, targetAccountId: accountId, type: 1 }),
    );
  return [
    ...(seat ? seated : []),
    { title: ke.STR.placeholder(LANG.mute_time, { time: MUTE_MINUTES }), onPress: silence },
    { title: LANG.kick_out_the_party_1, onPress: remove },
    ...(isOwner(room)
      ? [
          {
            title: isManager ? LANG.remove_admin : LANG.set_admin,
            onPress: () => room.setRoomAdmin({ accountId, checkHandle: isManager ? 0 : 1 }),
          },
          { title: LANG.party_blacklist_join, onPress: ban },
        ]
      : []),
  ];
}

/** Somebody in the room: who they are, and what can be done from here. */
function Card({ room, user, drawer }: CardProps): ReactNode {
  const { roomUserFollowCtrl } = G;
  useData(user, ['nickname', 'headImage']);
  useData(roomUserFollowCtrl, ['followStatus']);
  const { accountId } = user;
  useEffect(() => G.roomUserFollowCtrl.initDetail({ targetAccountId: accountId }), [accountId]);
  const isMe = isSame(accountId, G.accCtrl.id);
  const isFollowing = roomUserFollowCtrl.followStatus === 1;
  const follow = () => {
    const status = isFollowing ? 0 : 1;
    roomUserFollowCtrl[isFollowing ? 'unFollowUser' : 'followUser']({
      followedUserId: accountId,
      status,
      sceneType: 1,
    });
  };
  const then = (action: () => void) => () => drawer.close(action);
  const mention = then(() => ke.emitter.emit('ON_MENTION_PARTY_USER', user));
  const rows = isMe
    ? room.getSeatInfoCtr(accountId) && !isOwner(room)
      ? [{ title: G.LANG.party_mic_close, onPress: () => leaveSeat(room) }]
      : []
    : mayManage(room, accountId)
      ? keeping(room, user)
      : [];
  return (
    <View style={SHEET}>
      <View style={{ marginTop: du(-70) }}>
        <CAccountHead_002 data={user} size={140} disShowVoiceRoomState onPressCallback={() => drawer.close()} />
      </View>
      <Text style={{ ...text(34, '#2E2E40', '600'), marginTop: du(18) }}>{user.remarkName || user.nickname}</Text>
      <Text style={{ ...text(24, '#9A9AAD'), marginTop: du(6) }}>ID {accountId}</Text>
      {!isMe && (
        <View style={{ flexDirection: 'row', gap: du(20), marginTop: du(30) }}>
          <Pill title={isFollowing ? G.LANG.followed : G.LANG.follow} isMain={!isFollowing} onPress={follow} />
          <Pill title={G.LANG.have_a_chat} onPress={then(() => G.CIM_GoChatRoom(String(user.uid), { from: '' }))} />
          <Pill title={G.LANG.give_gift} onPress={then(() => giveGifts(room, user))} />
          <Pill title={G.LANG.party_mentioned} onPress={mention} />
        </View>
      )}
      <View style={{ alignSelf: 'stretch', marginTop: du(24) }}>
        {rows.map(({ title, onPress }) => (
          <CBtnShell key={title} aria-label={title} onPress={then(onPress)} style={ROW}>
            <Text style={text(28, '#4A4A5E')}>{title}</Text>
          </CBtnShell>
        ))}
      </View>
    </View>
  );
}

const Pill = ({ title, isMain, onPress }: Action & { isMain?: boolean }): ReactNode => (
  <CBtnShell aria-label={title} onPress={onPress} style={[PILL, isMain && { backgroundColor: '#A29FF0' }]}>
    <Text style={text(27, isMain ? '#FFFFFF' : '#7F76E2', '500')}>{title}</Text>
  </CBtnShell>
);

export const MemberCard = {
  show(room: RoomDetailCtrl, user: AccountInfoCtrl): void {
    const drawer = new Drawer();
    Object.assign(drawer, { Comp: Card, props: { room, user } });
    drawer.show();
  },
};

const SHEET = {
  backgroundColor: '#FFFFFF',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  alignItems: 'center',
  paddingBottom: du(30) + getBottomSpace(),
} as const;
const PILL = {
  minWidth: du(150),
  height: du(72),
  borderRadius: du(36),
  backgroundColor: '#F0EFFD',
  alignItems: 'center',
  justifyContent: 'center',
  paddingHorizontal: du(26),
} as const;
const ROW = {
  height: du(92),
  alignItems: 'center',
  justifyContent: 'center',
  borderTopWidth: 1,
  borderColor: '#F2F2F7',
} as const;
