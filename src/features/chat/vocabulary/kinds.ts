import type { MessageKind } from '../../../data/config/messageKinds';
import { G } from '../../../framework';
import { MsgStatus } from '../../../model/social/chatKinds';
import type { Content, Message } from './summary';
import * as summary from './summary';

const { marked, plainText } = summary;

/** All about a kind of private message but its bubble, which `session/bubbles/kinds.ts` lists. */
interface Kind {
  /** A card is a record; nothing is shown of a message that contains "nothing". */
  contains: 'text' | 'picture' | 'card' | 'nothing';
  /** It stands across the conversation, without a sender. */
  isNotice?: true;
  /** The message in one line: in the list of conversations, above other bubbles, and as screen readers hear it. */
  summary: (value: unknown, message: Message) => string;
  /**
   * For what users write in a conversation: the words of the push notification, or the number by which the server
   * describes it; null leaves all to the server.
   */
  push?: ((value: unknown, mark?: string) => string) | number | null;
}

export const KINDS = {
  TEXT: { contains: 'text', summary: plainText, push: String },
  IMAGE: { contains: 'picture', summary: () => marked(G.LANG.image), push: 0 },
  SM_GIF: { contains: 'picture', summary: () => G.LANG.emoji_placeholder, push: 3 },
  VIDEO: { contains: 'card', summary: () => marked(G.LANG.video), push: 1 },
  VOICE_ROOM_INVITE: { contains: 'card', summary: summary.partyDescription },
  GIFT: { contains: 'card', summary: summary.givenGift, push: 2 },
  GIFT_SYSTEM: { contains: 'card', isNotice: true, summary: summary.openedGift },
  SHARE_POST: { contains: 'card', summary: summary.sharedPost },
  GAME_ROOM_INVITE: { contains: 'card', summary: summary.gameInvitation },
  SYSTEM_Msg: { contains: 'text', isNotice: true, summary: summary.systemText },
  STAR_MSG: { contains: 'text', isNotice: true, summary: plainText },
  HIDECHAT_ENTER: { contains: 'text', isNotice: true, summary: () => G.LANG.stars_ecret_make_friends },
  VOICECHAT_UPDATE_MUSIC_BGM: { contains: 'nothing', summary: () => '' },
  VOICE_GAME_ROOM_INVITE: { contains: 'card', summary: summary.partyInvitation, push: null },
  ANSWER_SWAP: {
    contains: 'card',
    summary: summary.answerSwap,
    push: (_value, mark) =>
      mark === MsgStatus.AnswerLocked ? G.LANG.exchange_answers_message_copy_3 : G.LANG.exchange_answers_message_copy_2,
  },
  ENTER_PARTY_ROOM: { contains: 'text', summary: () => '' },
  QUICK_HELLO: {
    contains: 'picture',
    summary: () => marked(G.LANG.emoji_shlo),
    push: () => marked(G.LANG.emoji_shlo),
  },
  RelationInvitation: { contains: 'card', summary: summary.invitation },
} as const satisfies Readonly<Record<MessageKind, Kind>>;

type With<Part> = { [Name in MessageKind]: (typeof KINDS)[Name] extends Part ? Name : never }[MessageKind];
export type NoticeKind = With<{ isNotice: true }>;
/** What isn't shown as text. */
export type BubbleKind = Exclude<With<{ contains: 'picture' | 'card' }>, NoticeKind>;
/** What users write in conversations, so that the other one is notified of it. */
export type WrittenKind = With<{ push: unknown }>;

/** False for the kinds of newer apps. Senders choose the kind, also "constructor". */
export const isKind = (type: string): type is MessageKind => Object.hasOwn(KINDS, type);
export const kindOf = (type: string): Kind | undefined => (isKind(type) ? KINDS[type] : undefined);

/** A message in one line, as lists show it; empty if its kind is unknown or its content unreadable. */
export function messageSummary(contents: readonly Content[] = [], message: Message = {}): string {
  const [{ type = '', value = '' } = {}] = contents;
  try {
    return kindOf(type)?.summary(value, message) ?? '';
  } catch {
    return '';
  }
}
