import type { ReactNode } from 'react';
import { ITEM_TYPE } from '../../../../data/config/items';
import type { ChatGift } from '../../../../data/requests/letters';
import { G, ke } from '../../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../../framework/rx';
import { isWorn } from '../../../../model/account/own';
import { ButtonShell, du, fiveDigits, HeadImage } from '../../../../ui';
import { disc } from '../../../../ui/layout';
import { conversationInFront } from '../current';
import { giveGift } from '../giveGift';
import { giftIn, isFrame, openGift, pagPre, SENDGIFT_TYPE, takeOffAvatar } from '../openGift';
import { type BubbleProps, holding } from './bubble';
import { excerptOf } from './postText';

const UNOPENED = '0';
const ONE_OPENING_MS = 2000;
/** The largest size that fits into an avatar frame. */
const FACE = 77;
const WRAPPED = ['#8C82F0', '#D58BE8'];
const BUTTONS = {
  open: ['rgba(255,255,255,0.38)', 'rgba(255,255,255,0.38)'],
  wear: ['#4FB35E', '#2BA886'],
  takeOff: ['#8593A8', '#78839C'],
  giveBack: ['#F0913A', '#EE6A4B'],
} as const;

const Pill = ({
  look,
  title,
  onPress,
}: {
  look: keyof typeof BUTTONS;
  title: string;
  onPress?: () => void;
}): ReactNode => {
  const face = (
    <LinearGradient angle={90} colors={BUTTONS[look]} style="CContent_Open_Return_Content">
      {look === 'giveBack' && <Image source="gift_return" tintColor="#FFF" style={{ width: du(28), height: du(28) }} />}
      <Text style="CContent_Open_Return_Text">{title}</Text>
    </LinearGradient>
  );
  if (!onPress) return face;
  return (
    <ButtonShell interval={ONE_OPENING_MS} hitSlop={du(12)} onPress={onPress}>
      {face}
    </ButtonShell>
  );
};

/** The gift's picture; an avatar frame is shown around the receiver's avatar. */
function Artwork({ gift }: { gift: ChatGift }): ReactNode {
  const { itemId, icon, itemType, recipientUsersArr } = gift;
  const id = fiveDigits((itemType === ITEM_TYPE.giftRoll && icon) || itemId);
  if (!isFrame(gift)) {
    return <Image source={`dy/animation/gift/${id}.png`} resizeMode="contain" style="CGift_Content_Image" />;
  }
  const [receiver = {}] = recipientUsersArr ?? [];
  return (
    <View style="CBubble_Gift_Chat_Avatar_Root">
      <HeadImage isBare defaultStyle={1} data={receiver} blur={receiver.isStranger} size={FACE} />
      <Image source={`dy/animation/avatar/${id}.png`} style="CBubble_Gift_Chat_Avatar" />
    </View>
  );
}

function giveBack(): void {
  const chat = conversationInFront();
  if (chat) void giveGift(chat);
}

function Actions({ gift, isReadOnly }: { gift: ChatGift; isReadOnly: boolean }): ReactNode {
  useData(G.accCtrl, ['headFrame']);
  const { LANG } = G;
  const isOn = isWorn(gift.itemId);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: du(10), marginTop: du(14) }}>
      {isFrame(gift) && gift.sendGiftType !== SENDGIFT_TYPE.TIP_POST && (
        <Pill
          look={isOn ? 'takeOff' : 'wear'}
          title={isOn ? LANG.take_off : LANG.party_btn_wear}
          onPress={() => (isOn ? takeOffAvatar(gift) : void pagPre('WEAR_AVATAR', gift))}
        />
      )}
      {!isReadOnly && <Pill look="giveBack" title={LANG.chat_gift_information_btn_giftback} onPress={giveBack} />}
    </View>
  );
}

/** Text and picture are ordered towards the sender's side. */
const PICTURE_FIRST = { flexDirection: 'row-reverse', gap: du(20) } as const;

/** The text of the card above its buttons. */
function wordsOf(gift: ChatGift, isOwn: boolean, isWrapped: boolean): { title?: string; line?: string } {
  const { LANG } = G;
  const values = { num: gift.giftCount ?? 1, giftname: nameOf(gift) };
  if (gift.sendGiftType === SENDGIFT_TYPE.TIP_POST) {
    const line = isWrapped ? LANG.post_reward_subtitle_default : LANG.post_reward_subtitle;
    return { title: LANG.post_reward_1, line: ke.STR.placeholder(line, values) };
  }
  if (isWrapped) return { title: LANG.chat_gift_information };
  return { line: ke.STR.placeholder(isOwn ? LANG.give_num_gift : LANG.give_you_num_gift, values) };
}
const nameOf = (gift: ChatGift): string => G.giftOf(gift.itemId, {}).name ?? gift.name ?? '';

/** The post for which the gift was given. */
const TippedPost = ({ post, ...props }: BubbleProps & { post: NonNullable<ChatGift['postData']> }): ReactNode => (
  <ButtonShell
    {...holding(props)}
    style="CBubble_Post_Gift_PostContent_Root"
    onPress={() => G.moduleMgr.push('PostDetail', { param: { data: post } })}
  >
    <View style="CBubble_Post_Gift_PostContent_Line" />
    <G.CommentRichText numberOfLines={1} content={excerptOf(post)} style="CBubble_Post_Gift_PostContent_PostRitch" />
  </ButtonShell>
);

/** Two rings of light around the wrapped gift. */
const Glow = (): ReactNode => (
  <>
    <View style={[disc(250), LIGHT, { right: -du(41), top: -du(40) }]} />
    <View style={[disc(180), LIGHT, { right: -du(6), top: -du(5) }]} />
  </>
);
const LIGHT = { position: 'absolute', backgroundColor: 'rgba(255,255,255,0.13)' } as const;

/** A gift, wrapped until the receiver opens it. */
export function GiftBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const { isOwn } = message;
  const gift = giftIn(chat, message);
  const { LANG } = G;
  const isTip = gift.sendGiftType === SENDGIFT_TYPE.TIP_POST;
  const isWrapped = !isOwn && message.mark === UNOPENED;
  const { title, line } = wordsOf(gift, isOwn, isWrapped);
  const white = isWrapped && { color: '#FFF' };
  return (
    <View style="CBubble_Gift_ImageBackground">
      <ButtonShell
        {...holding(props)}
        aria-label={isWrapped ? LANG.chat_gift_information_btn_open : nameOf(gift)}
        interval={ONE_OPENING_MS}
        activeOpacity={0.95}
        onPress={isWrapped ? () => openGift(chat, message) : undefined}
      >
        <LinearGradient
          angle={110}
          colors={isWrapped ? WRAPPED : ['#FFF', '#F4F0FF']}
          style={['CBubble_Gift_Root', isOwn && PICTURE_FIRST]}
        >
          {isWrapped && <Glow />}
          <View style="CGift_Content_Root">
            {!!title && <Text style={['CContent_Open_Title', white]}>{title.trim()}</Text>}
            {!!line && (
              <Text style={[title ? 'CContent_Post_Open_SubTitle' : 'CContent_Open_Title', white]}>{line}</Text>
            )}
            {isWrapped && (
              <View style={{ flexDirection: 'row', marginTop: du(14) }}>
                <Pill look="open" title={LANG.chat_gift_information_btn_open} />
              </View>
            )}
            {isOwn && !isTip && <Text style="CContent_Open_Lucky_Text">{LANG.h5_slogan_1}</Text>}
            {!isOwn && !isWrapped && <Actions gift={gift} isReadOnly={chat.isReadOnly} />}
          </View>
          {isWrapped ? (
            <Image source="gift_box" resizeMode="contain" style="CGift_Content_Image" />
          ) : (
            <Artwork gift={gift} />
          )}
        </LinearGradient>
      </ButtonShell>
      {isTip && gift.postData && <TippedPost {...props} post={gift.postData} />}
    </View>
  );
}
