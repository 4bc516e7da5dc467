import { type ReactNode, useEffect, useState } from 'react';
import { ITEM_TYPE } from '../../../data/config/items';
import { placeName } from '../../../data/locale/cities';
import { G, ke } from '../../../framework';
import { CTray, type Dlg, Image, type Panel, Text, Tray, useHear, View } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model';
import { Avatar, Button, ButtonShell, du, Icon, LevelCards, type ShownUser, starSignName } from '../../../ui';
import { GREY_700, GREY_850, PALE_BLUE, PINK } from '../../../ui/colours';
import { reportNewChat } from '../../../ui/community/reportNewChat';
import { centred } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import { modal } from '../../../ui/panels/modal';
import { PaleSexAndAge } from '../../../ui/people/SexAndAge';
import { nameOf } from '../../../ui/people/user';

interface Person {
  accountId?: number | string;
  uid?: string;
  nickname?: string;
  remarkName?: string;
  constellation?: string;
  ipCity?: string;
  /** Whether the two users follow each other. */
  followed?: number;
  userFollow?: number;
}
interface Props {
  /** The player's id in the game. */
  userId: string;
  param: Person;
}

const [FOLLOWED, UNFOLLOWED] = [4031, 4032];
const FROM_GAME = 23;
const MUTUAL = 11;
const FOLLOWING = 1;

/** Two digits: the player follows the user, and the user the player. */
const statusOf = ({ followed }: Person, isFollowing: boolean): number =>
  Number(`${followed ? 1 : ''}${Number(isFollowing)}`);

/** Opens the conversation above the game. */
function chat({ accountId, uid = '' }: Person, tray: Tray<Panel>, userId: string): void {
  reportNewChat('game', accountId, uid);
  const open = (param: object) => {
    if (!tray.panels.length) G.SessionDrawer.show({ tray, userId, param });
  };
  G.openChat(uid, { from: '', cb: open });
}

/** Gifts from within the game are also sent as a message. */
function reportGift({ accountId, uid = '' }: Person, gift: { itemType?: number }, receiptUser: object): void {
  const isFrame = gift.itemType === ITEM_TYPE.avatarFrame;
  if (!isFrame) modal.show('pagPre', { actionType: 'SHOWPRE', giftItem: gift });
  const room = G.conversationWith(uid, ke.IM.TALK.private);
  if (!room || accountId === undefined) return;
  const msgValue = JSON.stringify({ ...gift, isOpenGift: Number(isFrame), isPlayPag: 0, receiptUser });
  G.writeToRoom(room, { rec: { accountId, uid }, msgType: 'GIFT', msgValue }).catch((error) =>
    G.APIClient.errorLog({ errorMsg: `CDraProfileCard_gift_chat:${error}` }).catch(ke.quietly),
  );
}

/** The card of another player, above the game. */
function Card({ userId, param, panel }: Props & { panel: Dlg }): ReactNode {
  const [user] = useState(() => {
    const person = new AccountInfoCtrl();
    person.setData(param as AccountInfoCtrl['data']);
    return person;
  });
  const [tray] = useState(() => new Tray<Panel>());
  const [status, setStatus] = useState(() => statusOf(param, !!param.userFollow));
  useEffect(() => () => user.destroy(), [user]);
  useHear({ CDraProfileCard_FOLLOW_CHANGE: (digit) => setStatus(statusOf(param, Number(digit) === FOLLOWING)) });
  const { LANG } = G;
  const shown = user as ShownUser;
  const isFollowing = status === MUTUAL || status === FOLLOWING;
  const follow = (): void => {
    const whom = { targetVostaIdList: [userId] };
    const done = (): void => {
      setStatus(Number(G.accCtrl.data.followResult ?? 0));
      ke.MSG.show(isFollowing ? UNFOLLOWED : FOLLOWED);
      if (!isFollowing) G.biCommunity.event('follow', { follow_type: FROM_GAME });
    };
    if (isFollowing) G.accCtrl.unFollowOwnerByVostaId(whom, done);
    else G.accCtrl.followOwnerByVostaId(whom, done);
  };
  const give = (): void =>
    void G.GiftPanel.show({
      ownerSys: G.GIFT_OWNER_SYS.chat,
      visitors: [param],
      isAppointAcc: true,
      biType: '6',
      onGiven: (gift) => reportGift(param, gift, param),
    });
  return (
    <View style="CDraProfileCard">
      <ButtonShell aria-label={LANG.cancel} style="CDraProfileCard_Touchable" onPress={() => panel.close()} />
      <View role="dialog" style="CDraProfileCard_box">
        <View style="CDraProfileCard_UserInfo">
          <View style="CDraProfileCard_HeadImage">
            <Avatar data={shown} size={84} disableOnPress disShowVoiceRoomState />
          </View>
          <View style={{ flex: 1, paddingRight: du(170) }}>
            <View style="CDraProfileCard_Nickname">
              <Text numberOfLines={1} style={NAME}>
                {nameOf(param)}
              </Text>
            </View>
            <View style={FACTS}>
              <PaleSexAndAge accountInfoCtrl={user} customHeight={du(28)} />
              {[starSignName(param.constellation), placeName(param.ipCity ?? '')].map(
                (fact) => !!fact && <Chip key={fact} text={fact} />,
              )}
            </View>
          </View>
        </View>
        <View style={{ marginTop: du(8), paddingHorizontal: du(32) }}>
          <LevelCards
            accountInfoCtrl={shown}
            noExplain
            isUserInfoCard
            style={{ width: '100%', height: du(133), paddingHorizontal: 0 }}
          />
        </View>
        <View style="CDraProfileCard_operBtns">
          <Button
            look="outlined"
            title={LANG.chat_game}
            style="CDraProfileCard_operBtns_btn"
            onPress={() => chat(param, tray, userId)}
          />
          <Button
            look={isFollowing ? 'grey' : 'main'}
            title={status === MUTUAL ? LANG.follow_each : isFollowing ? LANG.followed : LANG.follow}
            style="CDraProfileCard_operBtns_btn"
            onPress={follow}
          />
        </View>
        <Button
          aria-label={LANG.present}
          colors={[PINK]}
          title={LANG.present}
          style="CDraProfileCard_operBtns_btn_gift"
          onPress={give}
        >
          <Image source="party_gift_ic" resizeMode="contain" style="CDraProfileCard_operBtns_btn_gift_icon" />
        </Button>
      </View>
      <ButtonShell aria-label={LANG.quit} style={CLOSE} onPress={() => panel.close()}>
        <Icon source="common_close_white" size={du(32)} />
      </ButtonShell>
      <CTray tray={tray} />
    </View>
  );
}

const Chip = ({ text }: { text: string }): ReactNode => (
  <View style={CHIP}>
    <Text style={{ fontSize: du(20), color: GREY_700 }}>{text}</Text>
  </View>
);

export const ProfileCard = Object.assign(Card, {
  show(props: Props & { tray?: Tray<Panel> }): Dlg {
    return openDialog(Card, props, { tray: props.tray });
  },
});

const NAME = { fontSize: du(32), lineHeight: du(44), fontWeight: '600', color: GREY_850 } as const;
const FACTS = { flexDirection: 'row', gap: du(10), marginTop: du(8), marginLeft: du(26) } as const;
const CHIP = {
  height: du(28),
  justifyContent: 'center',
  paddingHorizontal: du(12),
  borderRadius: du(14),
  backgroundColor: PALE_BLUE,
} as const;
const CLOSE = {
  width: du(64),
  height: du(64),
  marginTop: du(60),
  borderRadius: du(32),
  borderWidth: 1,
  borderColor: 'white',
  ...centred,
} as const;
