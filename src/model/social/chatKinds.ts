import { ke } from '../../framework';

/** The client's types of conversations, and further ones that exist only in the list. */
const { TALK } = ke.IM;
export const IMChatType = {
  System: 0,
  Private: TALK.private,
  Group: TALK.party,
  Hide: TALK.anonymous,
  Entrance: 9,
} as const;

/** The delivery state of a message; it selects the text below the bubble. */
export const SendStatus = {
  Rejceted: 0,
  Passed: 1,
  ChatLimited: 2,
  Sensitive: 3,
  InReview: 4,
  Start: 5,
  Expanded: 6,
  Tip: 7,
  RelationInvitationAgree: 8,
} as const;
/** The results of moderating a message before it is sent. */
export const MediaAuditRes = { Rejceted: 0, Passed: 1, ChatLimited: 2, Sensitive: 3, InReview: 4 } as const;
export const Sensitive = { Passed: '0', Rejceted: '1', NoNotify: '2' } as const;
/** Some messages are shown to only one of the two. */
export const HIDDEN_FROM = { nobody: 0, sender: 1, receiver: 2 } as const;

export const MsgStatus = {
  notStatus: '0',
  AnswerLocked: '100',
  AnswerSwapped: '101',
  InviteWaitConfirm: '102',
  InviteAgree: '103',
  InviteRefuse: '104',
  InviteExpired: '105',
  needUp: '200',
} as const;
/** Whether a conversation began with a card on the wall, and for which side. */
export const ChatSource = { Other: 0, ExpandeSender: 1, ExpandeRec: 2 } as const;
export const InviteMsgType = {
  CP: '1',
  soulmate: '2',
  intimacy_brother: '3',
  intimacy_girlfriend: '4',
} as const;
export const SystemMsgSubType = {
  INTIMACY_UPGRADE: 'INTIMACY_UPGRADE',
  INTIMACY_DOWN: 'INTIMACY_DOWN',
  INTIMACY_BG_UPGRADE: 'INTIMACY_BG_UPGRADE',
  INTIMACY_RELATION_UPDATE: 'INTIMACY_RELATION_UPDATE',
} as const;
/** How a conversation was opened; HISTORY is read-only. */
export const ChatRouteType = { HISTORY: 'HISTORY', PUBLIC: 'PUBLIC', STAR: 'STAR' } as const;

/** The id of the row for all anonymous conversations. */
export const ANONYMOUSE_ENTRANCE = 106;

export { HELLO } from '../../data/config/greeting';
