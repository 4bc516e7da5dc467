import { type ReactNode, useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type Drawer, Text, useData, useHear, View } from '../../../framework/rx';
import type { AccountInfoCtrl, PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import type { RoomUserFollowCtrl } from '../../../model/rooms/details';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, FramedAvatar, getBottomSpace, Icon, LevelCards } from '../../../ui';
import { GREY_550, GREY_850, VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { RechargeBadge } from '../../../ui/people/RechargeBadge';
import { CardSexAndAge } from '../../../ui/people/SexAndAge';
import { nameOf } from '../../../ui/people/user';
import { shortenText } from '../../../ui/texts/shorten';
import { usePartyPanel } from '../panels/ActionSheet';
import type { RoomOper } from '../roomOper';
import { text, WHITE } from '../screen/look';
import { CardActions } from './CardActions';
import { CardGifts } from './CardGifts';
import { FollowPill } from './FollowPill';
import { Pill } from './Pill';

interface PartyUserProps {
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
const MOST_ADMINS = 10;
const { ADMINSET_FAIL } = CFG_ID.c_msgCode;
const LONGEST_NAME = 10;
const BADGE = { width: du(40), height: du(40) };

/** A member's card, with everything that can be done from here. */
function Card({ drawer, ...props }: CardProps): ReactNode {
  const { accountInfoCtrl: user, roomDetailCtrl: room, roomOperCtrl: oper, roomSeatCtrl: seat } = props;
  useData(user, ['nickname', 'remarkName', 'headImage', 'headFrame', 'signature', 'userBageList']);
  const close = () => drawer.close();
  usePartyPanel(close);
  useHear({ ON_PartyUserInfo_Close: () => close() });
  const { accountId } = user;
  useEffect(() => {
    const chat_id = isOwner(room) ? '房主' : seat ? '麦位' : '观众';
    G.biCommunity.event('chatroom_seeavatar', { chat_id, is_oneself: isOwner(room) });
    // What the party tells of its members may lack both.
    const take = ({ accountInfoCtrl: { remarkName = '', signature = '' } }: PersonalInfoCtrl) =>
      user.setData({ remarkName, signature });
    if (accountId !== undefined) G.accCtrl.getUserInfo(Number(accountId), 'normal', take, ke.quietly);
  }, [room, seat, user, accountId]);
  const isMe = isOwnId(accountId);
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
            <ButtonShell aria-label={LANG.backpack} onPress={openBag} hitSlop={du(16)}>
              <Text style={text(27, VIOLET_TEXT, '500')}>{LANG.backpack}</Text>
            </ButtonShell>
          ) : (
            <ButtonShell aria-label={LANG.more} onPress={props.onMorePress} hitSlop={du(20)}>
              <Icon source="common_more" size={du(40)} color={GREY_550} />
            </ButtonShell>
          )}
        </View>
        <View style={{ ...row, gap: du(12), marginTop: du(14) }}>
          <Text style={text(34, GREY_850, '600')}>{shortenText(nameOf(user), LONGEST_NAME)}</Text>
          <CardSexAndAge accountInfoCtrl={user} />
          <RechargeBadge accoutInfoCtrl={user} iconStyle={BADGE} />
          {!isMe && <FollowPill {...props} />}
        </View>
        {!!user.signature && (
          <Text numberOfLines={1} style={{ ...text(24, GREY_550), marginTop: du(12), paddingHorizontal: du(60) }}>
            {user.signature}
          </Text>
        )}
        <LevelCards
          accountInfoCtrl={user}
          isUserInfoCard
          onPress_Item={close}
          style={{ marginTop: du(24), paddingHorizontal: du(32), alignSelf: 'stretch' }}
        />
        <CardGifts accountId={accountId} />
        <View style={BUTTONS}>
          {!isMe && <Pill title={LANG.party_private_chat} onPress={then(props.onChatPress)} />}
          <Pill title={LANG.party_private_gift} picture="party_gift_ic" onPress={give} />
        </View>
        <CardActions
          roomDetailCtrl={room}
          accountInfoCtrl={user}
          roomOperCtrl={oper}
          onLeaveSeatPress={then(props.onLeaveSeatPress)}
          onMutePress={(isLocked) => {
            props.onMutePress(isLocked);
            close();
          }}
          onMention={(member) => drawer.close(() => props.onPartyMention(member))}
          onSetOrRemoveAdminPress={(isSet) => {
            if (!isSet || (room.admins?.length ?? 0) < MOST_ADMINS) return props.onSetOrRemoveAdminPress(isSet);
            ke.MSG.show(ADMINSET_FAIL);
            close();
          }}
        />
      </View>
      <View style={FACE}>
        <View style={[RING, !!user.headFrame && { backgroundColor: 'transparent' }]}>
          <FramedAvatar data={user} size={156} disShowVoiceRoomState onPress={then(props.onHeadPress)} />
        </View>
      </View>
    </View>
  );
}

export const PartyUserModal = Object.assign(Card, {
  show(props: PartyUserProps): Drawer {
    return openDrawer(Card, props, { bgColor: 'rgba(0,0,0,0.2)', aniDuration: 240, isOnce: true });
  },
});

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
const BUTTONS = {
  flexDirection: 'row',
  alignSelf: 'stretch',
  gap: du(18),
  marginTop: du(26),
  paddingHorizontal: du(32),
} as const;
