import dayjs from 'dayjs';
import type { MessageKind } from '../../../data/config/messageKinds';
import { MINUTE_MS } from '../../../data/durations';
import type { Letter } from '../../../data/requests/letters';
import { G, ke } from '../../../framework';
import { isOwnUid } from '../../../model/account/own';
import { isOnOwnHost } from '../../../model/rest/ownHosts';
import { runningGame } from '../../../model/rooms/RunningGame';
import { HIDDEN_FROM, MsgStatus, SendStatus, SystemMsgSubType } from '../../../model/social/chatKinds';
import { isKind, kindOf, messageSummary } from '../vocabulary/kinds';
import { type Content, getGameInfo, recordIn } from '../vocabulary/summary';
import type { Swap } from './answers/finish';

/** A message prepared for rendering. */
export interface Shown {
  id: string;
  isOwn: boolean;
  kind: MessageKind;
  text: string;
  /** The data of a card. */
  record?: object;
  /** For a notice: the original text with its markers. */
  raw?: string;
  /** The address of a picture that replaces the text. */
  picture?: string;
  /** Its later state: a gift was opened, a question answered. */
  mark: string;
  /** For a question: whether the other user's answer follows below, even if the server has not marked it. */
  isAnswered?: boolean;
  /** In ms. */
  time: number;
  status: number;
  /** The date above it, if it is the first message of its day. */
  day?: string;
  /** Whether it continues what the same user has just written. */
  goesOn: boolean;
  state: 'arrived' | 'sending' | 'failed';
  /** It was written by a newer version of the app and can't be shown here. */
  isTooNew: boolean;
}

type MessageRecord = ke.IM.MessageRecord;

const INVITATION = 'RelationInvitation';
/** Measuring a much longer text would stop the app. */
const LONGEST_TEXT = 10_000;

/** System text between the messages. */
export const isNotice = ({ kind }: { kind: string }): boolean => !!kindOf(kind)?.isNotice;

/** Some messages are meant for only one of the users. */
function isVisible(kind: string, value: unknown, isOwn: boolean, { prohibit }: Letter['footer']): boolean {
  if (!value || kindOf(kind)?.contains === 'nothing' || (kind === 'GIFT_SYSTEM' && isOwn)) return false;
  if (prohibit === HIDDEN_FROM.receiver && !isOwn) return kind === 'HIDECHAT_ENTER';
  if (prohibit === HIDDEN_FROM.sender && isOwn) return false;
  // The user who asks to see the other's face sees a notice; the other one has a button for it.
  return !(kind === 'SYSTEM_Msg' && String(value).includes(`APPLY:${G.accCtrl.data.uid}`));
}

function cardIn(kind: string, value: unknown, { ext, footer, sid, rid }: MessageRecord): object | undefined {
  if (kindOf(kind)?.contains !== 'card') return undefined;
  try {
    const record = recordIn(value);
    if (typeof record !== 'object' || !record) return undefined;
    if (kind !== INVITATION) return record;
    // The invitation's data is stored beside its content.
    const { intimacyInviteRecordId = '', intimacyInviteSendAccountId } = (ext ?? {}) as Letter['ext'];
    const { SendAccountId } = (footer ?? {}) as Letter['footer'];
    const other = isOwnUid(rid) ? sid : rid;
    const sendAccountId = intimacyInviteSendAccountId ?? SendAccountId;
    return { ...record, rid: other, intimacyInviteRecordId, sendAccountId };
  } catch {
    return undefined;
  }
}

/** Whether the invitation is to a party with a game that this app knows. */
function leadsSomewhere({ chatRoomId, gameType }: { chatRoomId?: unknown; gameType?: unknown }): boolean {
  // Unknown until the list of games has been loaded.
  return !!chatRoomId && (!runningGame.gameList?.length || !!getGameInfo(gameType));
}

/** Notices contain their own type. */
function isUnknownNotice(kind: string, value: unknown): boolean {
  const [, subType] = (kind === 'SYSTEM_Msg' && /"subType"\s*:\s*"(\w+)"/.exec(String(value))) || [];
  return subType !== undefined && !Object.hasOwn(SystemMsgSubType, subType);
}

const textOf = (contents: readonly Content[], message: object): string =>
  (messageSummary(contents, message) || String(contents[0]?.value)).slice(0, LONGEST_TEXT);

const dayOf = (time: number): string => new Date(time).toDateString();

type Plain = Omit<Shown, 'day' | 'goesOn'>;
/** Prepares a single message; undefined if this user must not see it. */
function shownOf(record: MessageRecord, isSending: boolean): Plain | undefined {
  const contents = (Array.isArray(record.contents) ? record.contents : []) as Content[];
  const [{ type: kind = 'TEXT', value } = {}] = contents;
  const footer = (record.footer ?? {}) as Letter['footer'];
  const isOwn = isOwnUid(record.sid);
  if (!isVisible(kind, value, isOwn, footer)) return undefined;
  const card = cardIn(kind, value, record);
  if (kind === 'VOICE_GAME_ROOM_INVITE' && card && !leadsSomewhere(card)) return undefined;
  const { contains, isNotice } = kindOf(kind) ?? {};
  const isTooNew = !contains || (contains === 'card' && !card) || isUnknownNotice(kind, value);
  const waits = isSending ? 'sending' : 'failed';
  const isPicture = contains === 'picture';
  // The other user chooses the address; a picture from elsewhere is only named.
  const isElsewhere = isPicture && !isOwn && !isOnOwnHost(String(value));
  return {
    id: record.id,
    isOwn,
    time: record.sms ?? record.cms ?? 0,
    isTooNew,
    kind: !isKind(kind) || isElsewhere || (isTooNew && !isNotice) ? 'TEXT' : kind,
    text: isTooNew
      ? G.LANG.new_edition_restart_experience_app
      : isElsewhere
        ? String(value).slice(0, LONGEST_TEXT)
        : textOf(contents, record),
    ...(card && { record: card }),
    ...(isNotice && { raw: String(value) }),
    ...(isPicture && !isElsewhere && { picture: String(value) }),
    mark: String(Object.values((record.param ?? {}) as object)[0] ?? ''),
    status: footer.SendStatus ?? SendStatus.Passed,
    state: record.idx ? 'arrived' : waits,
  };
}

const questionIn = ({ kind, record }: Plain): string | undefined =>
  kind === 'ANSWER_SWAP' ? (record as Swap | undefined)?.Quesstion : undefined;

function isAnswered(question: Plain, at: number, messages: readonly Plain[]): boolean {
  const words = questionIn(question);
  if (!words || question.mark !== MsgStatus.AnswerLocked) return false;
  const answers = messages
    .slice(at + 1)
    .filter((each) => each.mark === MsgStatus.AnswerSwapped && questionIn(each) === words);
  return answers.some(({ isOwn, state }) => isOwn !== question.isOwn && state === 'arrived');
}

/** After a longer pause a message stands apart. */
const PAUSE_MS = 10 * MINUTE_MS;
/** Notices and explanations between two messages also separate them. */
const goesOn = (before: Plain, message: Plain): boolean =>
  before.isOwn === message.isOwn &&
  before.status === SendStatus.Passed &&
  message.time - before.time < PAUSE_MS &&
  !isNotice(before) &&
  !isNotice(message);

/** Oldest first, like the client's list. */
export function shownMessages(records: readonly MessageRecord[], isSending: (id: string) => boolean): Shown[] {
  const messages = records.flatMap((record) => {
    try {
      return shownOf(record, isSending(record.id)) ?? [];
    } catch (error) {
      G.log.error('A message could not be read', error);
      return [];
    }
  });
  return messages.map((message, at) => {
    const before = messages[at - 1];
    const startsDay = !before || dayOf(before.time) !== dayOf(message.time);
    return {
      ...message,
      ...(isAnswered(message, at, messages) && { isAnswered: true }),
      ...(startsDay && message.time > 0 && { day: dayLabel(message.time) }),
      goesOn: !startsDay && goesOn(before, message),
    };
  });
}

/** The date above a day's first message, relative to now. */
export function dayLabel(time: number, now = ke.DATE.now()): string {
  const [date, today] = [dayjs(time), dayjs(now)];
  if (date.isSame(today, 'day')) return date.format('HH:mm');
  if (date.isSame(today.subtract(1, 'day'), 'day')) return `${G.LANG.gift_star_yesterday} ${date.format('HH:mm')}`;
  return date.format(date.isSame(today, 'year') ? 'M/D HH:mm' : 'YYYY/M/D HH:mm');
}
