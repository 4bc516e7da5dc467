import type { ComponentType } from 'react';
import type { MessageKind } from '../../../../data/config/messageKinds';
import type { BubbleKind, NoticeKind } from '../../vocabulary/kinds';
import { AnswerSwapBubble } from './AnswerSwapBubble';
import type { BubbleProps } from './bubble';
import { GiftBubble } from './GiftBubble';
import { GameBubble, PartyBubble, RoomBubble } from './InvitationBubbles';
import { PictureBubble, VideoBubble } from './MediaBubbles';
import { Entrance, PickedUpLine, StarCard, SystemLine } from './Notices';
import { PostBubble } from './PostBubble';
import { RelationBubble } from './RelationBubble';
import { TextBubble } from './TextBubble';

type Component = ComponentType<BubbleProps>;

const COMPONENTS: Readonly<Record<BubbleKind | NoticeKind, Component>> = {
  IMAGE: PictureBubble,
  SM_GIF: PictureBubble,
  QUICK_HELLO: PictureBubble,
  VIDEO: VideoBubble,
  GIFT: GiftBubble,
  SHARE_POST: PostBubble,
  VOICE_ROOM_INVITE: RoomBubble,
  VOICE_GAME_ROOM_INVITE: PartyBubble,
  GAME_ROOM_INVITE: GameBubble,
  ANSWER_SWAP: AnswerSwapBubble,
  RelationInvitation: RelationBubble,
  // Notices stand across the conversation, without a sender.
  SYSTEM_Msg: SystemLine,
  GIFT_SYSTEM: PickedUpLine,
  STAR_MSG: StarCard,
  HIDECHAT_ENTER: Entrance,
};
/** What draws a message of this kind; the others are texts. */
export const componentFor = (kind: MessageKind): Component =>
  (COMPONENTS as Partial<Record<MessageKind, Component>>)[kind] ?? TextBubble;
