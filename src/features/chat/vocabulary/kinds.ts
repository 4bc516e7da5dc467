import { G } from '../../../framework';
import { MsgStatus } from './enums';
import type { Content, Message } from './summary';
import * as summary from './summary';

const { marked, plainText } = summary;

/** All about a kind of private message but its bubble, which `session/bubbles/kinds.ts` lists. */
interface Kind {
  number: number;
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

/** The names are the kinds in messages. */
export const KINDS = {
  TEXT: { number: 0, contains: 'text', summary: plainText, push: String },
  IMAGE: { number: 1, contains: 'picture', summary: () => marked(G.LANG.image), push: 0 },
  SM_GIF: { number: 2, contains: 'picture', summary: () => G.LANG.emoji_placeholder, push: 3 },
  VIDEO: { number: 3, contains: 'card', summary: () => marked(G.LANG.video), push: 1 },
  VOICE_ROOM_INVITE: { number: 4, contains: 'card', summary: summary.partyDescription },
  GIFT: { number: 5, contains: 'card', summary: summary.givenGift, push: 2 },
  GIFT_SYSTEM: { number: 6, contains: 'card', isNotice: true, summary: summary.openedGift },
  SHARE_POST: { number: 7, contains: 'card', summary: summary.sharedPost },
  GAME_ROOM_INVITE: { number: 8, contains: 'card', summary: summary.gameInvitation },
  SYSTEM_Msg: { number: 9, contains: 'text', isNotice: true, summary: summary.systemText },
  STAR_MSG: { number: 10, contains: 'text', isNotice: true, summary: plainText },
  HIDECHAT_ENTER: { number: 11, contains: 'text', isNotice: true, summary: () => G.LANG.stars_ecret_make_friends },
  VOICECHAT_UPDATE_MUSIC_BGM: { number: 12, contains: 'nothing', summary: () => '' },
  VOICE_GAME_ROOM_INVITE: { number: 13, contains: 'card', summary: summary.partyInvitation, push: null },
  ANSWER_SWAP: {
    number: 14,
    contains: 'card',
    summary: summary.answerSwap,
    push: (_value, mark) =>
      mark === MsgStatus.AnswerLocked ? G.LANG.exchange_answers_message_copy_3 : G.LANG.exchange_answers_message_copy_2,
  },
  ENTER_PARTY_ROOM: { number: 15, contains: 'text', summary: () => '' },
  QUICK_HELLO: {
    number: 16,
    contains: 'picture',
    summary: () => marked(G.LANG.emoji_shlo),
    push: () => marked(G.LANG.emoji_shlo),
  },
  RelationInvitation: { number: 17, contains: 'card', summary: summary.invitation },
} as const satisfies Readonly<Record<string, Kind>>;

export type MessageKind = keyof typeof KINDS;
type With<Part> = { [Name in MessageKind]: (typeof KINDS)[Name] extends Part ? Name : never }[MessageKind];
export type NoticeKind = With<{ isNotice: true }>;
/** What isn't shown as text. */
export type BubbleKind = Exclude<With<{ contains: 'picture' | 'card' }>, NoticeKind>;
/** What users write in conversations, so that the other one is notified of it. */
export type WrittenKind = With<{ push: unknown }>;

/** False for the kinds of newer apps. Senders choose the kind, also "constructor". */
export const isKind = (type: string): type is MessageKind => Object.hasOwn(KINDS, type);
export const kindOf = (type: string): Kind | undefined => (isKind(type) ? KINDS[type] : undefined);

/** For code outside this repository. */
export const currentMsgType = Object.fromEntries(Object.entries(KINDS).map(([name, { number }]) => [name, number])) as {
  readonly [Name in MessageKind]: (typeof KINDS)[Name]['number'];
};

/** A message in one line, as lists show it; empty if its kind is unknown or its content unreadable. */
export function messageSummary(contents: readonly Content[] = [], message: Message = {}): string {
  const [{ type = '', value = '' } = {}] = contents;
  try {
    return kindOf(type)?.summary(value, message) ?? '';
  } catch {
    return '';
  }
}
