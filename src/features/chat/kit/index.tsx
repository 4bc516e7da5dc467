import { type ComponentType, type ReactNode, useState } from 'react';
import type { ke } from '../../../framework';
import type { ChatUser } from '../messaging/chatParams';
import type { BubbleProps } from '../session/bubbles/bubble';
import { GiftBubble } from '../session/bubbles/GiftBubble';
import { RoomBubble } from '../session/bubbles/InvitationBubbles';
import { BUBBLES, NOTICES } from '../session/bubbles/kinds';
import { PictureBubble, VideoBubble } from '../session/bubbles/MediaBubbles';
import { MessageRow } from '../session/bubbles/MessageRow';
import { Line } from '../session/bubbles/Notices';
import { PostBubble } from '../session/bubbles/PostBubble';
import { TextBubble } from '../session/bubbles/TextBubble';
import { Tip } from '../session/bubbles/Tip';
import { Conversation, type Held } from '../session/Conversation';
import { dayLabel, shownMessages } from '../session/shown';
import { messageOf, type ViewRecord } from './records';

export { Actions } from './Actions';
export { Composer } from './Composer';
export type { ViewRecord };

interface PieceProps {
  currentMessage?: ViewRecord;
  /** The one above it: a new day begins between the two. */
  previousMessage?: ViewRecord;
  targetUser: ChatUser;
  roomCtrl: ke.IM.RoomCtrl;
  routeType?: string;
  onLongPress?: (message: ViewRecord | undefined, place: Held['place']) => void;
}

/** The conversation of a list that follows it by itself. */
class HostedChat extends Conversation {
  static override __className = 'G.HostedChat';
  constructor(private readonly props: PieceProps) {
    const { targetUser, roomCtrl, routeType } = props;
    super({ ...targetUser, roomCtrl, routeType });
  }
  override hold(_message: unknown, place: Held['place']): void {
    this.props.onLongPress?.(this.props.currentMessage, place);
  }
}

/** Lets lists that know only records draw a piece of a conversation. */
const forLists = (Piece: ComponentType<BubbleProps>) =>
  function ListPiece(props: PieceProps): ReactNode {
    const { currentMessage, previousMessage } = props;
    const [chat] = useState(() => new HostedChat(props));
    const records = [previousMessage, currentMessage].flatMap((record) => (record ? messageOf(record) : []));
    const message = shownMessages(records, () => !!currentMessage?.isLoading).at(-1);
    return message && message.id === String(currentMessage?._id) ? <Piece message={message} chat={chat} /> : null;
  };

/** A whole row: the day, the face, the bubble, and what became of it. */
export const Message = forLists(MessageRow);
export const Day = forLists(({ message }) => message.startsDay && <Line>{dayLabel(message.time)}</Line>);
export const Bubble = forLists((props) => {
  const Comp = BUBBLES[props.message.kind] ?? TextBubble;
  return <Comp {...props} />;
});
export const SystemMessage = forLists((props) => {
  const Comp = NOTICES[props.message.kind];
  return Comp && <Comp {...props} />;
});
export const MessageImage = forLists(PictureBubble);
export const MessageVideo = forLists(VideoBubble);
export const MessageGift = forLists(GiftBubble);
export const SharedPost = forLists(PostBubble);
export const RoomInvitation = forLists(RoomBubble);

interface TipProps {
  tipStatus: number;
  msgType?: string;
  accountId?: ChatUser['accountId'];
  isSelf?: boolean;
}
export const MessageTip = ({ tipStatus: status, msgType: kind = 'TEXT', accountId, isSelf = false }: TipProps) => (
  <Tip message={{ status, kind, isOwn: isSelf }} chat={{ user: { accountId }, isAnonymous: false }} />
);
