import { type ComponentRef, type ReactNode, type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useEvents, useHear, useListener, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du } from '../../../ui';
import { VIOLET, VIOLET_TEXT } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { useIsAway } from '../../../ui/lists/keepPlace';
import { partyMgr } from '../entry/PartyMgr';
import type { Line } from '../messages/ChatMgr';
import { type Content, GIFT_KINDS } from '../messages/content';
import { waitingNews } from '../messages/intake';
import { logOperation } from '../messages/operationLog';
import { useNewLines } from '../messages/RoomIM';
import { joinTalk, useMissedMessages } from '../messages/roomChat';
import type { RoomOper } from '../roomOper';
import { SIDE, text } from '../screen/look';
import { ChatLine } from './ChatLine';
import { ChatScroll } from './ChatScroll';
import { fadingEnds } from './fadingEnds';
import type { Held } from './LineMenu';
import { Lines, type Scroller } from './Lines';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  /** Plays the animations of large gifts. */
  pagPlayRef: RefObject<GiftShow | null>;
  /** The line whose menu is open. */
  held?: ke.Emitter<Held>;
}

const FEW = 4;
const MARGIN = 8;
const BROADCAST = 'BLIND_BOX_GIFT_FLOATING_SCREEN';

type GiftShow = ComponentRef<typeof G.GiftShow>;

/** Plays a gift's animation. */
function playGift(show: GiftShow | null, room: RoomDetailCtrl, kind: string, content: Content): void {
  const { itemId, blindBoxGiftId, accountId = '', receiveAccountIds = [], number: giftCount } = content;
  const id = Number(kind === 'VOICECHATROOM_GIFT' ? itemId : blindBoxGiftId);
  if (!ke.D.get('c_item', id)) {
    return logOperation({ type: '礼物信息为空', content: JSON.stringify(content), uid: G.accCtrl.data.uid });
  }
  const known = (who: number | string) => {
    const { nickname, headImage } = room.getAccountInfoCtrl(who)?.data ?? {};
    return { accountId: who, nickname, headImage };
  };
  show?.showPagPlay(
    G.giftOf(id, { giftCount, sendUser: known(accountId), recipientUsersArr: receiveAccountIds.map(known) }),
  );
}

/** The room's chat, with the latest line at the bottom. */
export function PublicChat({ roomDetailCtrl: room, roomOperCtrl, pagPlayRef, held }: Props): ReactNode {
  const { Im } = partyMgr;
  const chat = Im.getChatCtrl();
  const list = useRef<Scroller>(null);
  const [scroll] = useState(() => new ChatScroll(list));
  useData(scroll.hidden, ['isMoreAbove', 'isMoreBelow']);
  const { isMoreAbove = false, isMoreBelow = false } = scroll.hidden.data;
  useEvents(chat, ['ON_LAST_MSG_CTRL']);

  useNewLines(chat, ({ data: { type = '', msgContent } }: ke.Emitter<Line>) => {
    if (!msgContent) return;
    if (GIFT_KINDS.includes(type)) playGift(pagPlayRef.current, room, type, msgContent);
    if (type === BROADCAST && !waitingNews.includes(msgContent)) {
      waitingNews.push(msgContent);
      ke.send('CPartyTopNotice_SHOW', msgContent);
    }
    const isMine = isOwnId(msgContent.accountId);
    const isAway = (chat?.getMsgIdList().length ?? 0) > FEW && scroll.isAway;
    if (isAway && !isMine) scroll.miss();
    else scroll.toNewest();
  });

  useEffect(() => joinTalk(room), [room]);
  useMissedMessages(room);

  useData(held, ['visible']);
  const isAway = useIsAway(isMoreBelow);
  const shown = useRef<readonly string[]>([]);
  // New lines wait until the menu of a line is closed: they would move that line away from it.
  if (!held?.data.visible && !isAway) shown.current = [...(chat?.getMsgIdList() ?? [])];
  const ids = shown.current;
  const note = (content: Content) => Im.addLine(content);
  useHear({
    ON_SEND_SYS_MSG: (said) => note({ type: LINE.SYS_MSG_COVER, message: { text: said } }),
    ON_SEND_LEVEL_MSG: ({ receiveAccountId: accountId, data }) =>
      note({ type: LINE.G_CHANGE_LVL_MINE, accountId, ...data }),
  });
  useListener(partyMgr, ['PARTY_MSG_GAME_PROCESS'], ({ msg }: { msg: unknown }) =>
    note({ type: LINE.SYSTEM_MESSAGE, message: { text: String(msg) } }),
  );

  const drawLine = useCallback(
    (id: string) => {
      const line = chat?.getItemCtrl(id);
      const shared = { roomDetailCtrl: room, roomOperCtrl, onUnfold: scroll.unfold };
      return line ? <ChatLine {...shared} itemCtrl={line} /> : null;
    },
    [chat, room, roomOperCtrl, scroll],
  );

  return (
    <View style={{ flex: 1 }} onLayout={({ nativeEvent }) => scroll.resize(nativeEvent.layout.height)}>
      <Lines
        {...fadingEnds(isMoreAbove, isMoreBelow)}
        ref={list}
        // Screen readers say each new line.
        role="log"
        ids={ids}
        draw={drawLine}
        showsVerticalScrollIndicator={false}
        scrollsToTop={false}
        contentContainerStyle={{ paddingHorizontal: SIDE, paddingBottom: du(MARGIN) }}
        onContentSizeChange={(_width, height) => scroll.resizeLines(height)}
        scrollEventThrottle={16}
        onTouchStart={scroll.touch}
        onScroll={({ nativeEvent }) => scroll.move(nativeEvent)}
      />
      <NewMessagesPill operCtrl={scroll.missed} toNewest={scroll.toNewest} />
    </View>
  );
}

interface TipProps {
  operCtrl: ke.Emitter<{ newMsgCount: number }>;
  toNewest: () => void;
}
/** A button that scrolls to new lines. */
export function NewMessagesPill({ operCtrl, toNewest }: TipProps): ReactNode {
  useData(operCtrl, ['newMsgCount']);
  const { newMsgCount: num = 0 } = operCtrl.data;
  if (num <= 0) return null;
  const { party_information_quantity, party_information_quantity_plural_1 } = G.LANG;
  const words = `${num} ${num === 1 ? party_information_quantity : party_information_quantity_plural_1}`;
  return (
    <ButtonShell aria-label={words} onPress={toNewest} style={PILL}>
      <Text style={text(22, VIOLET_TEXT, '500')}>{words}</Text>
      <Image source="icon_sort_down" tintColor={VIOLET} style={{ width: du(16), height: du(10) }} />
    </ButtonShell>
  );
}
const PILL = {
  position: 'absolute',
  left: SIDE,
  bottom: du(20),
  height: du(52),
  borderRadius: du(26),
  paddingHorizontal: du(22),
  ...row,
  gap: du(10),
  backgroundColor: '#FFF',
} as const;
