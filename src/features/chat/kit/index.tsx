import { type ComponentProps, type ComponentType, type ReactNode, useState } from 'react';
import { Pressable } from 'react-native';
import type { ke } from '../../../framework';
import { type StyleInput, View } from '../../../framework/rx';
import { isOwnUid } from '../../../model/account/own';
import type { ChatUser } from '../messaging/chatParams';
import type { BubbleProps } from '../session/bubbles/bubble';
import { GiftBubble } from '../session/bubbles/GiftBubble';
import { componentFor } from '../session/bubbles/kinds';
import { PictureBubble, VideoBubble } from '../session/bubbles/MediaBubbles';
import { MessageRow } from '../session/bubbles/MessageRow';
import { PostBubble } from '../session/bubbles/PostBubble';
import { Tip } from '../session/bubbles/Tip';
import { Conversation, type Held } from '../session/Conversation';
import { isNotice, shownMessages } from '../session/shown';
import { DayLine } from './Day';
import { RoomCard } from './RoomInvitation';
import { messageOf, type ViewRecord } from './records';

export { Actions } from './Actions';
export { Composer } from './Composer';
export type { ViewRecord };

type Draw = (props: PieceProps) => ReactNode;
type Side = 'left' | 'right';
type SideStyles = Partial<Record<Side, StyleInput>>;

interface PieceProps {
  currentMessage?: ViewRecord;
  /** The message above it, to detect the start of a new day. */
  previousMessage?: ViewRecord;
  targetUser: ChatUser;
  roomCtrl: ke.IM.RoomCtrl;
  routeType?: string;
  /** By default the user's own messages are on the right. */
  position?: Side;
  /** Shows an avatar beside the user's own messages also where they stand on the left. */
  showUserAvatar?: boolean;
  /** Adds space between the rows of a list that starts at the top. */
  inverted?: boolean;
  containerStyle?: SideStyles;
  /** Styles of the bubble only. */
  wrapperStyle?: SideStyles;
  touchableProps?: ComponentProps<typeof Pressable>;
  /** For the picture of a picture message. */
  imageProps?: object;
  imageStyle?: StyleInput;
  onMessageLayout?: ComponentProps<typeof View>['onLayout'];
  /** For bubbles without an action of their own. */
  onPress?: (message: ViewRecord | undefined) => void;
  onLongPress?: (message: ViewRecord | undefined, place: Held['place']) => void;
  onResend?: (message: ViewRecord | undefined) => void;
  /** Functions that replace parts of a row or the content of a bubble. */
  renderDay?: Draw;
  renderBubble?: Draw;
  renderSystemMessage?: Draw;
  renderMessageText?: Draw;
  renderMessageImage?: Draw;
  renderMessageVideo?: Draw;
  renderMessageAudio?: Draw;
  renderMessageGift?: Draw;
  /** Shown below the content of other users' messages. */
  renderCustomView?: Draw;
}

/** A conversation whose list handles events itself. */
class HostedChat extends Conversation {
  static override __className = 'G.HostedChat';
  constructor(public props: PieceProps) {
    const { targetUser, roomCtrl, routeType } = props;
    super({ ...targetUser, roomCtrl, routeType });
    Object.assign(this.outbox, {
      resend: () => {
        const { currentMessage, onResend } = this.props;
        if (currentMessage?.isFail) currentMessage.reUpload?.();
        else onResend?.(currentMessage);
      },
      sizeOf: () => {
        const { width, height } = this.props.currentMessage ?? {};
        return width && height ? { width, height } : undefined;
      },
    });
  }
  override hold(_message: unknown, place: Held['place']): void {
    this.props.onLongPress?.(this.props.currentMessage, place);
  }
}

/** Makes a part of a conversation usable by lists that have only records. */
const forLists = (Piece: ComponentType<BubbleProps & { given: PieceProps }>) =>
  function ListPiece(props: PieceProps): ReactNode {
    const { currentMessage, previousMessage } = props;
    const [chat] = useState(() => new HostedChat(props));
    chat.props = props;
    const records = [previousMessage, currentMessage].flatMap((record) => (record ? messageOf(record) : []));
    const message = shownMessages(records, () => !!currentMessage?.isLoading).at(-1);
    if (!message || message.id !== String(currentMessage?._id)) return null;
    const isOwn = props.position ? props.position === 'right' : message.isOwn;
    return <Piece message={{ ...message, isOwn }} chat={chat} given={props} />;
  };

const CONTENTS: Readonly<Record<string, keyof PieceProps | undefined>> = {
  TEXT: 'renderMessageText',
  IMAGE: 'renderMessageImage',
  VIDEO: 'renderMessageVideo',
  VOICE: 'renderMessageAudio',
  GIFT: 'renderMessageGift',
};
const Picture = ({ given: { imageProps, imageStyle }, ...props }: BubbleProps & { given: PieceProps }): ReactNode => (
  <PictureBubble {...props} imageProps={{ ...imageProps, style: imageStyle }} />
);
const sideOf = (isOwn: boolean): Side => (isOwn ? 'right' : 'left');
function Content({ given, ...props }: BubbleProps & { given: PieceProps }): ReactNode {
  const { kind, isOwn } = props.message;
  const draw = given[CONTENTS[kind] ?? 'renderBubble'] as Draw | undefined;
  const Comp = kind === 'VOICE_ROOM_INVITE' ? RoomCard : componentFor(kind);
  const content = kind === 'IMAGE' ? <Picture {...props} given={given} /> : <Comp {...props} />;
  return (
    <>
      <View style={given.wrapperStyle?.[sideOf(isOwn)]}>
        <Pressable {...given.touchableProps} onPress={() => given.onPress?.(given.currentMessage)}>
          {draw?.(given) ?? content}
        </Pressable>
      </View>
      {!isOwn && given.renderCustomView?.(given)}
    </>
  );
}

/** A whole row: date, avatar, bubble and delivery state. */
export const Message = forLists(({ given, ...props }) => {
  const { isOwn } = props.message;
  const { containerStyle, currentMessage, inverted = true, showUserAvatar, onMessageLayout } = given;
  const { _id: sender, avatar } = currentMessage?.user ?? {};
  const own = {
    hidesFace: !isOwn && (avatar === null || (isOwnUid(sender) && !showUserAvatar)),
    day: given.renderDay?.(given) ?? <Separator {...props} />,
    notice: given.renderSystemMessage?.(given),
    bubble: given.renderBubble?.(given) ?? <Content {...props} given={given} />,
  };
  return (
    <View onLayout={onMessageLayout} style={[!inverted && { marginBottom: 2 }, containerStyle?.[sideOf(isOwn)]]}>
      <MessageRow {...props} own={own} />
    </View>
  );
});
const Separator = ({ message }: Pick<BubbleProps, 'message'>): ReactNode =>
  !!message.day && <DayLine time={message.time} />;
export const Day = forLists(Separator);
export const Bubble = forLists(Content);
export const SystemMessage = forLists((props) => {
  const Comp = componentFor(props.message.kind);
  return isNotice(props.message) && <Comp {...props} />;
});
export const MessageImage = forLists(Picture);
export const MessageVideo = forLists(VideoBubble);
export const MessageGift = forLists(GiftBubble);
export const SharedPost = forLists(PostBubble);
export const RoomInvitation = forLists(RoomCard);

interface TipProps {
  tipStatus: number;
  msgType?: string;
  accountId?: ChatUser['accountId'];
  isSelf?: boolean;
}
export const MessageTip = ({ tipStatus: status, msgType: kind = 'TEXT', accountId, isSelf = false }: TipProps) => (
  <Tip message={{ status, kind, isOwn: isSelf }} chat={{ user: { accountId }, isAnonymous: false }} />
);
