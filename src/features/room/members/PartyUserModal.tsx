import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { type Drawer, Image, ScrollView, Text, useData, useEvents, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { GiftWallCtrl } from '../../../model/gifts/walls';
import { isSame } from '../../../model/ids';
import type { RoomUserFollowCtrl } from '../../../model/rooms/details';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import {
  CAccountHead_002,
  CBtnShell,
  CLevelView,
  CSvg,
  transformSize as du,
  GradientBtn,
  getBottomSpace,
  giftPicture,
  type ShownUser,
} from '../../../ui';
import { DUSK, FAINT, LINE, MUTED } from '../../../ui/colours';
import { centred, row } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { CParty_mgr } from '../entry/PartyMgr';
import { usePartyPanel } from '../panels/ActionSheet';
import { isOwner, isPartyManager } from '../roles';
import type { RoomOper } from '../roomOper';
import { text, WHITE } from '../screen/look';

export interface PartyUserProps {
  roomDetailCtrl: RoomDetailCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  roomSeatCtrl?: RoomSeatCtrl;
  roomOperCtrl: RoomOper;
  roomUserFollowCtrl: RoomUserFollowCtrl;
  onHeadPress: () => void;
  onChatPress: () => void;
  onGiftPress: (tab?: number) => void;
  onBackPackPress: () => void;
  onMorePress: () => void;
  onLeaveSeatPress: () => void;
  onMutePress: (isLocked: boolean) => void;
  onSetOrRemoveAdminPress: (isSet: boolean) => void;
  onPartyMention: (user: AccountInfoCtrl) => void;
}
interface CardProps extends PartyUserProps {
  drawer: Drawer;
}
interface Action {
  title: string;
  onPress: () => void;
}

const MOST_ADMINS = 10;
const TOO_MANY_ADMINS = 4069;
const SHOWN_GIFTS = 10;
const LONGEST_NAME = 10;
const BADGE = 3005;

/** Somebody in the room: who they are, and what can be done from here. */
function Card({ drawer, ...props }: CardProps): ReactNode {
  const { accountInfoCtrl: user, roomDetailCtrl: room, roomOperCtrl: oper, roomSeatCtrl: seat } = props;
  useData(user, ['nickname', 'remarkName', 'headImage', 'headFrame', 'signature']);
  const close = () => drawer.close();
  usePartyPanel(close, ['ON_PartyUserInfo_Close']);
  const { accountId } = user;
  useEffect(() => {
    ke.emitter.emit('CPartyDrawerOnline_Close');
    const chat_id = isOwner(room) ? '房主' : seat ? '麦位' : '观众';
    G.biCommunity.event('chatroom_seeavatar', { chat_id, is_oneself: isOwner(room) });
    const take = ({ data }: { data: object }) =>
      user.setData({ remarkName: String(ke.OBJ.getValue(data, 'remarkName') ?? '') });
    if (accountId !== undefined) G.accCtrl.getUserInfo(Number(accountId), 'normal', take, () => {});
  }, [room, seat, user, accountId]);
  const isMe = isSame(accountId, G.accCtrl.id);
  const then = (action: () => void) => () => drawer.close(action);
  const { LANG } = G;
  const give = () => {
    G.biCommunity.event('chatroom_click', { click_type: '资料卡送礼', is_creator: !!oper.data.isOwner });
    drawer.close(() => props.onGiftPress());
  };
  const openBag = () => {
    G.biCommunity.event('backpack_click', { entrance: '个人资料卡' });
    props.onBackPackPress();
  };
  return (
    <View role="dialog" style={{ paddingTop: HEAD / 2 }}>
      <View style={SHEET}>
        <View style={TOP}>
          {isMe ? (
            <CBtnShell aria-label={LANG.backpack} onPress={openBag} hitSlop={du(16)}>
              <Text style={text(27, VIOLET, '500')}>{LANG.backpack}</Text>
            </CBtnShell>
          ) : (
            <CBtnShell aria-label={LANG.more} onPress={props.onMorePress} hitSlop={du(20)}>
              <CSvg source="common_more" size={du(40)} color={FAINT} />
            </CBtnShell>
          )}
        </View>
        <View style={{ ...row, gap: du(12), marginTop: du(14) }}>
          <Text style={text(34, DUSK, '600')}>
            {G.shortenText(user.remarkName || user.nickname || '', LONGEST_NAME)}
          </Text>
          <G.UsrHeader_SexAndAge_SVG accountInfoCtrl={user} />
          <Badge user={user} />
        </View>
        <Text numberOfLines={1} style={{ ...text(24, FAINT), marginTop: du(12), paddingHorizontal: du(60) }}>
          {user.signature || `ID ${accountId}`}
        </Text>
        <CLevelView
          accountInfoCtrl={user as ShownUser}
          isUserInfoCard
          onPress_Item={close}
          style={{ marginTop: du(24), paddingHorizontal: du(32), alignSelf: 'stretch' }}
        />
        <Gifts accountId={accountId} />
        <View style={BUTTONS}>
          {!isMe && <Follow {...props} />}
          {!isMe && <Pill title={LANG.party_private_chat} onPress={then(props.onChatPress)} />}
          <Pill title={LANG.party_private_gift} picture="party_gift_ic" onPress={give} />
        </View>
        <CPartyUserInfoActionView
          {...{ roomDetailCtrl: room, accountInfoCtrl: user, roomOperCtrl: oper }}
          onLeaveSeatPress={then(props.onLeaveSeatPress)}
          onMutePress={(isLocked) => {
            props.onMutePress(isLocked);
            close();
          }}
          onMention={(member) => drawer.close(() => props.onPartyMention(member))}
          onSetOrRemoveAdminPress={(isSet) => {
            if (!isSet || (room.admins?.length ?? 0) < MOST_ADMINS) return props.onSetOrRemoveAdminPress(isSet);
            ke.MSG.show(TOO_MANY_ADMINS);
            close();
          }}
        />
      </View>
      <View style={FACE}>
        <View style={[RING, !!user.headFrame && { backgroundColor: 'transparent' }]}>
          <CAccountHead_002 data={user} size={156} disShowVoiceRoomState onPress={then(props.onHeadPress)} />
        </View>
      </View>
    </View>
  );
}

/** Follows with one touch; the room hears of a new follower of its owner. */
function Follow({ accountInfoCtrl: { accountId = '' }, roomDetailCtrl: room, ...props }: PartyUserProps): ReactNode {
  const { roomUserFollowCtrl } = props;
  const [isFollowing, setFollowing] = useState(roomUserFollowCtrl.followStatus === 1);
  const isOfRoom = isOwner(room, accountId);
  const tell = (status: number) => isOfRoom && ke.emitter.emit('FOLLOW_OWNER_CHANGES', status);
  const given = (status: number) => ({ followedUserId: accountId, sceneType: 1, status });
  const follow = () =>
    G.accCtrl.followOwner(given(1), () => {
      setFollowing(true);
      tell(1);
      if (isOfRoom) CParty_mgr.Im.send_follow_owner_msg(room);
      const { roomId: chatroom_id } = roomUserFollowCtrl.data;
      G.biCommunity.event('chatroom_follow', { follow_entrance: '语音房头像详情', chatroom_id });
    });
  const unfollow = () =>
    G.unFollowOwnerWrapper(given(0), () => {
      setFollowing(false);
      tell(0);
      ke.MSG.show(G.LANG.unfollow);
    });
  return (
    <Pill
      title={isFollowing ? G.LANG.followed : G.LANG.follow}
      isMain={!isFollowing}
      onPress={isFollowing ? unfollow : follow}
    />
  );
}

function Badge({ user }: { user: AccountInfoCtrl }): ReactNode {
  const hasIt = (user.userBageList ?? []).some((badge) => isSame((badge as { itemId?: number }).itemId, BADGE));
  if (!hasIt) return null;
  const explain = () => {
    const { des } = ke.D.get<{ des?: string }>('c_item', BADGE) ?? {};
    if (des) ke.MSG.show(des);
  };
  return (
    <CBtnShell aria-label={G.LANG.medal} onPress={explain}>
      <Image source="dy/item/03005.png" resizeMode="contain" style={{ width: du(40), height: du(40) }} />
    </CBtnShell>
  );
}

/** The finest gifts that they ever got; some room is kept for the next ones. */
function Gifts({ accountId }: { accountId?: number | string }): ReactNode {
  const [gifts, setGifts] = useState<readonly GiftWallCtrl['data'][]>([]);
  useEffect(() => {
    let isOpen = true;
    const take = () => isOpen && setGifts(G.giftWallMgr.getSortMbs().map(({ data }) => data));
    G.giftWallMgr.receiveList({ userId: accountId, count: SHOWN_GIFTS }, take, () => {});
    return () => {
      isOpen = false;
    };
  }, [accountId]);
  const free = Array.from({ length: Math.max(0, 3 - gifts.length) }, (_none, place) => place);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={STRIP} contentContainerStyle={GIFTS}>
      {gifts.map(({ id, itemType, name = '', count = 0 }) => (
        <View key={id} style={CELL}>
          <Image source={giftPicture(id, itemType !== G.GIFT_TYPE.GIFT)} resizeMode="contain" style={PICTURE} />
          <Text numberOfLines={1} style={text(20, MUTED)}>
            {`${name}x${count}`.replaceAll(' ', '')}
          </Text>
        </View>
      ))}
      {free.map((place) => (
        <View key={place} style={CELL}>
          <CSvg source="party_gift_wall" size={du(72)} />
          <Text style={text(20, '#B7B7C8')}>{G.LANG.leave_a_seat_vacant}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

interface ActionViewProps {
  roomDetailCtrl: RoomDetailCtrl;
  accountInfoCtrl: AccountInfoCtrl;
  roomOperCtrl: RoomOper;
  onLeaveSeatPress: () => void;
  onMutePress: (isLocked: boolean) => void;
  onSetOrRemoveAdminPress: (isSet: boolean) => void;
  onMention: (user: AccountInfoCtrl) => void;
}
/** What the viewer may do about the member's place in the room. */
export function CPartyUserInfoActionView(props: ActionViewProps): ReactNode {
  const { roomDetailCtrl: room, accountInfoCtrl: user, roomOperCtrl } = props;
  useData(room, ['admins']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  const { accountId } = user;
  const { LANG } = G;
  const isMe = isSame(accountId, G.accCtrl.id);
  const seat = room.getSeatInfoCtr(accountId);
  const isLocked = !!seat?.micDisabledByOwner;
  const isAdmin = isPartyManager(room, accountId);
  const isOwnRoom = !!roomOperCtrl.data.isOwner;
  const stand = { title: LANG.party_mic_close1, onPress: props.onLeaveSeatPress };
  const mute = {
    title: isLocked ? LANG.party_mic_ban_relieve : LANG.party_mic_ban,
    onPress: () => props.onMutePress(!isLocked),
  };
  const admin = {
    title: isAdmin ? LANG.remove_admin : LANG.set_admin,
    onPress: () => props.onSetOrRemoveAdminPress(!isAdmin),
  };
  const mention = { title: LANG.party_mentioned, onPress: () => props.onMention(user) };
  const mayMove = isPartyManager(room) && !isAdmin && !isOwner(room, accountId);
  function actions(): Action[] {
    if (isMe) return seat && !isOwnRoom ? [{ ...stand, title: LANG.party_mic_close }] : [];
    if (isOwnRoom) return seat ? [stand, mute, admin, mention] : [admin, mention];
    return seat && mayMove ? [stand, mute, mention] : [mention];
  }
  const shown = actions();
  if (!shown.length) return <View style="CPartyUserInfoActionView-Empty" />;
  return (
    <View style={ACTIONS}>
      {shown.map(({ title, onPress }, index) => (
        <CBtnShell
          key={title}
          aria-label={title}
          onPress={onPress}
          style={['CPartyUserInfoActionView-Text-Contain', index > 0 && DIVIDED]}
        >
          <Text numberOfLines={1} style="CPartyUserInfoActionView-Text">
            {title}
          </Text>
        </CBtnShell>
      ))}
    </View>
  );
}

const Pill = ({ title, picture, isMain, onPress }: Action & { picture?: string; isMain?: boolean }): ReactNode =>
  isMain ? (
    <GradientBtn title={title} titleStyle={text(27, WHITE, '600')} style={PILL} onPress={onPress} />
  ) : (
    <CBtnShell aria-label={title} onPress={onPress} style={[PILL, { backgroundColor: '#F0EFFD' }]}>
      {picture && (
        <Image source={picture} resizeMode="contain" tintColor={VIOLET} style={{ width: du(32), height: du(32) }} />
      )}
      <Text style={text(27, VIOLET, '500')}>{title}</Text>
    </CBtnShell>
  );

export const PartyUserModal = Object.assign(Card, {
  show(props: PartyUserProps): Drawer {
    return openDrawer(Card, props, { bgColor: 'rgba(0,0,0,0.2)', aniDuration: 240 });
  },
});

const VIOLET = '#7374FF';
const HEAD = du(166);
const SHEET = {
  backgroundColor: WHITE,
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  alignItems: 'center',
  paddingTop: du(24),
  paddingBottom: getBottomSpace() + du(8),
} as const;
const TOP = {
  height: HEAD / 2 - du(24),
  alignSelf: 'stretch',
  alignItems: 'flex-end',
  paddingHorizontal: du(32),
} as const;
const FACE = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  alignItems: 'center',
  pointerEvents: 'box-none',
} as const;
const RING = { padding: du(5), borderRadius: HEAD, backgroundColor: WHITE } as const;
const STRIP = { marginTop: du(20), alignSelf: 'stretch', flexGrow: 0 } as const;
const GIFTS = { minWidth: '100%', justifyContent: 'center', paddingHorizontal: du(32), gap: du(16) } as const;
const CELL = {
  width: du(152),
  height: du(140),
  borderRadius: du(24),
  backgroundColor: '#F8F8FD',
  ...centred,
  gap: du(8),
  paddingHorizontal: du(8),
} as const;
const PICTURE = { width: du(78), height: du(78) };
const BUTTONS = {
  flexDirection: 'row',
  alignSelf: 'stretch',
  gap: du(18),
  marginTop: du(26),
  paddingHorizontal: du(32),
} as const;
const PILL = {
  flexGrow: 1,
  height: du(80),
  paddingHorizontal: du(24),
  borderRadius: du(40),
  ...row,
  justifyContent: 'center',
  gap: du(8),
} as const;
const ACTIONS = { flexDirection: 'row', alignSelf: 'stretch', height: du(88), marginTop: du(16) } as const;
const DIVIDED = { borderLeftWidth: 1, borderColor: LINE } as const;
