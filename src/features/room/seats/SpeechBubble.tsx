import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { useListener, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { du } from '../../../ui';
import type { Line } from '../messages/ChatMgr';
import { processPartyMentionMessage } from '../messages/mentions';
import { seatWidth } from './seat';

interface Props {
  data: RoomDetailCtrl;
  roomSeatCtrl: RoomSeatCtrl;
  index: number;
}

const SHOWN_MS = 3000;
/** Older lines, from before the user came, only appear in the chat. */
const OLD_MS = 10_000;
const MOST_STICKERS = 2;
/** Nobody sits beside the owner. */
const LONG = du(500);
/** Breaks Chinese at spaces and punctuation where it can. Supported by browsers only. */
const WHOLE_NAMES = { wordBreak: 'keep-all', overflowWrap: 'anywhere' } as object;
const SPOKEN = 'VOICECHAT_GROUP_MESSAGE';

/** Shortens a message to the space below a head: text is preferred to stickers, of which at most two are shown. */
function briefly(text: string): string {
  const pieces = G.splitStickers(text);
  if (pieces.every((piece) => 'Content' in piece)) return text;
  const words = pieces.find((piece) => 'Content' in piece && piece.Content.trim());
  if (words && 'Content' in words) return words.Content;
  return (text.match(/\[[^[\]]+\]/g) ?? []).slice(0, MOST_STICKERS).join('');
}

/** Briefly shows the latest message of a user below their name. */
export function SpeechBubble({ data: room, roomSeatCtrl: seat, index }: Props): ReactNode {
  const user = room.getAccountInfoCtrl(index === 0 ? room.ownerId : seat.accountId);
  const [said, setSaid] = useState('');
  const timer = useRef<ke.Timer>(undefined);
  useEffect(() => () => ke.clearTimeout(timer.current), []);
  useListener(G.chatMgr0.getMb(room.chatId), [`ON_ACC_MSG_${user?.uid ?? 0}`], (line: ke.Emitter<Line>) => {
    const { type, msgContent, ms = 0 } = line.data;
    const { text, isChangeGame } = msgContent?.message ?? {};
    if (type !== SPOKEN || !text || isChangeGame || ke.DATE.now() - ms > OLD_MS) return;
    // Up to two users may be mentioned.
    setSaid(processPartyMentionMessage(processPartyMentionMessage(text, room), room));
    ke.clearTimeout(timer.current);
    timer.current = ke.setTimeout(() => setSaid(''), SHOWN_MS);
  });
  if (!user || !said) return null;
  return (
    <View
      aria-hidden
      style={['party_chat_bubble_Content', { maxWidth: index === 0 ? LONG : seatWidth(false) - du(4) }]}
    >
      <View style="party_chat_bubble_Tip" />
      <G.CommentRichText content={briefly(said)} numberOfLines={2} style={['partyBubblesText', WHOLE_NAMES]} />
    </View>
  );
}
