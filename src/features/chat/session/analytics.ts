import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import { isOwnId } from '../../../model/account/own';
import { MsgStatus } from '../../../model/social/chatKinds';
import { SMALL_STICKERS } from '../../../ui/media/stickerNames';
import type { Swap } from './answers/finish';
import type { Conversation } from './Conversation';
import type { Words } from './Outbox';
import { TalkStats } from './stats';

type Earlier = ke.IM.MessageRecord | undefined;

export const wasToday = (time: number): boolean => new Date(time).toDateString() === ke.DATE.today().toDateString();

const tell = (name: string, fields?: Record<string, unknown>): void => void G.biCommunity.event(name, fields);
const SMALL_STICKER = 0;
const BIG_STICKER = 2;

/** All stickers within a text count as one. */
export function reportSmallStickers({ text = '' }: { text?: string }): void {
  const names = G.StickerManagerSmall.getInstance().getAllSmallStickersNameDic();
  if (text.match(SMALL_STICKERS)?.some((token) => token in names)) {
    tell('chat_send_emoji', { emoji_type: SMALL_STICKER });
  }
}

function reportKind({ kind, value, mark }: Words, isAnonymous: boolean): void {
  if (kind === 'TEXT') reportSmallStickers({ text: String(value) });
  if (kind === 'IMAGE' || kind === 'SM_GIF') tell('chat_send_img');
  if (kind === 'SM_GIF') tell('chat_send_emoji', { emoji_type: BIG_STICKER });
  if (kind !== 'ANSWER_SWAP') return;
  tell('exchange_nswers_send', {
    send_type: mark === MsgStatus.AnswerLocked ? '发送方发送答案' : '接收方回答答案',
    topic_copy: (value as Swap).Answer,
    use_scenes: isAnonymous ? '匿名聊天' : '实名聊天',
  });
}

/** Reports a sent message; `before` is the state of the conversation before it. */
export function reportSent({ room, user, isAnonymous }: Conversation, words: Words, before: Earlier): void {
  reportKind(words, isAnonymous);
  const im_room_id = room.roomId;
  const { SendAccountId } = (before?.footer ?? {}) as Letter['footer'];
  const isReply = !!before && !isOwnId(SendAccountId);
  const isToday = !before || wasToday(before.cms ?? before.sms ?? 0);
  if (isReply) tell('chat_reply', { im_room_id, reply_uid: room.rid });
  if (!isToday) tell('begin_chat_today', { im_room_id, chat_receiver: user.accountId });
  else if (isReply) tell('chat_reply_today', { im_room_id, reply_uid: room.rid });
}

/** Where the users met. */
function meetingPlace({ isAnonymous, user }: Conversation): string | undefined {
  const { isMatch, followStatus, chatSource, _biChatFrom } = user;
  if (isMatch && !followStatus) return '聊天匹配';
  if (isAnonymous) return '星空秘密';
  return chatSource && !followStatus ? '扩列卡' : _biChatFrom;
}

/** Reports a visit when the user leaves the conversation. */
export function reportVisit(chat: Conversation): void {
  const { user, room, outbox, records, openedAt } = chat;
  const { accountId: chatAccountId, sex = 0 } = user;
  const visit = new TalkStats();
  for (const record of records) if ((record.sms ?? record.cms ?? 0) >= openedAt) visit.doStat(record);
  if (outbox.count) G.userListPlayCtrl.chatPageDataCollection({ chatAccountId });
  tell('chat_send', {
    chat_receiver: chatAccountId,
    receiver_gender: sex,
    im_room_id: room.roomId,
    chat_send_count: outbox.count,
    chat_conversations: visit.totalStats.conversationCount,
    chat_scene: Number(!!G.isMiniAppOpen),
    meet_from: meetingPlace(chat),
  });
}
