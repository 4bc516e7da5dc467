import type { ComponentType } from 'react';
import { AnswerSwapBubble } from './AnswerSwapBubble';
import type { BubbleProps } from './bubble';
import { GiftBubble } from './GiftBubble';
import { GameBubble, PartyBubble, RoomBubble } from './InvitationBubbles';
import { PictureBubble, VideoBubble } from './MediaBubbles';
import { Entrance, PickedUpLine, StarCard, SystemLine } from './Notices';
import { PostBubble } from './PostBubble';
import { RelationBubble } from './RelationBubble';

type Kinds = Readonly<Record<string, ComponentType<BubbleProps> | undefined>>;

/** The component for each kind of message with an avatar; all other kinds are shown as text. */
export const BUBBLES: Kinds = {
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
};
/** The components for notices across the conversation, which have no sender. */
export const NOTICES: Kinds = {
  SYSTEM_Msg: SystemLine,
  GIFT_SYSTEM: PickedUpLine,
  STAR_MSG: StarCard,
  HIDECHAT_ENTER: Entrance,
};
