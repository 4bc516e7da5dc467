import type { ReactNode } from 'react';
import { G, ke } from '../../../../framework';
import { Image, LinearGradient, Text, View } from '../../../../framework/rx';
import { exactPattern } from '../../../../model/exactPattern';
import { ChatRouteType } from '../../../../model/social/chatKinds';
import { rowOf } from '../../../../model/tables';
import { Avatar, ButtonShell, du, ParsedText, Translated } from '../../../../ui';
import { openChat } from '../../messaging/openChat';
import { parseRelationNotice } from '../../vocabulary/systemTexts';
import { ACCENT, GROUND } from '../look';
import type { BubbleProps } from './bubble';

export function SystemLine({ message: { text, raw = '', isTooNew } }: BubbleProps): ReactNode {
  const { parse } = parseRelationNotice(raw);
  return (
    <ParsedText parse={parse} style={['CBubble_SystemNormal_Text', isTooNew && { color: '#8A5200' }]}>
      {text}
    </ParsedText>
  );
}

const PICKED_UP = 'PICK_UP_GIFT';
/** The receiver has opened the user's gift. */
export function PickedUpLine({ message }: BubbleProps): ReactNode {
  const { text = '', giftName = '' } = message.record as { text?: string; giftName?: string | number };
  const name = rowOf('c_item', giftName)?.name ?? String(giftName);
  const words = text === PICKED_UP ? ke.STR.placeholder(G.LANG.pick_up_gift, { giftName: name }) : `${text}${name}`;
  const parse = name ? [{ pattern: exactPattern(name), style: { color: ACCENT } }] : [];
  return (
    <ParsedText parse={parse} style="CBubble_SystemNormal_Text">
      {words}
    </ParsedText>
  );
}

/** The star with which two strangers began their conversation. */
export function StarCard({ message: { text, isOwn }, chat }: BubbleProps): ReactNode {
  // The star was added by the user who caught it, but its text belongs to the other one.
  const author = isOwn ? chat.user : G.accCtrl.data;
  const { sex } = author;
  const theirs = chat.isReadOnly ? chat.user.nickname : G.LANG.star_mystery_man;
  return (
    <View style="CBubble_System_StarMsg_Root_Msg">
      <LinearGradient angle={160} colors={['#EFECFF', '#F9F1FF']} style="CChat_StarryMsgContent_Container">
        <View style="CChat_StarryMsgContent_Content_Container">
          <Avatar disableOnPress size={48} blur={isOwn && !chat.isReadOnly} data={{ ...author, sex }} />
          <Text style="CChat_StarryMsgContent_Content_Name">{isOwn ? theirs : G.LANG.star_mine}</Text>
        </View>
        <Translated
          text={text}
          place="星光内容"
          isOff={!isOwn || G.appInfo.isCN || !chat.needsTranslation}
          style="CChat_StarryMsgContent_Content_Text"
        />
        <View style={FOLD} />
      </LinearGradient>
      <Image source="message_star_xing" style={STAR} />
    </View>
  );
}
/** The lower corner of the card is turned over. */
const FOLD = {
  position: 'absolute',
  right: 0,
  bottom: 0,
  borderWidth: du(24),
  borderTopColor: '#D3CBFF',
  borderLeftColor: '#D3CBFF',
  borderRightColor: GROUND,
  borderBottomColor: GROUND,
  borderTopLeftRadius: du(14),
} as const;
/** Reaches beyond the card. */
const STAR = { position: 'absolute', top: -du(14), right: du(20), width: du(120), height: du(85) } as const;

/** A link to the earlier anonymous conversation of the two users. */
export function AnonymousEntrance({ text }: { text: string }): ReactNode {
  const open = () => openChat(text, { from: 'ChatRoom', routeType: ChatRouteType.HISTORY });
  return (
    <ButtonShell aria-label={G.LANG.chat_message_anonymous} onPress={open}>
      <LinearGradient angle={110} colors={['#7C74E8', '#C58BE8']} style="CChat_AnonymousChatEntry_Container">
        <View style={{ flex: 1, gap: du(6) }}>
          <Text style={{ color: '#FFF', fontSize: du(30), fontWeight: '600' }}>{G.LANG.stars_ecret_make_friends}</Text>
          <Text style={{ color: '#FFF', fontSize: du(24) }}>{G.LANG.chat_message_anonymous} ›</Text>
        </View>
        <Image source="message_star_anonymous" style={{ width: du(80), height: du(80) }} />
      </LinearGradient>
    </ButtonShell>
  );
}
export const Entrance = ({ message }: BubbleProps): ReactNode => <AnonymousEntrance text={message.raw ?? ''} />;
