import { VOICE_ROOM_MESSAGE_TYPE as LINE } from '../../src/data/config/rooms';
import type { PartyMessage } from '../../src/data/requests/partyMessages';
import { ownFile } from './ownFiles';
import type { Party } from './parties';
import { guestFace } from './partyGifts';
import { EVERYBODY } from './reader';
import type { Account, World } from './world';

export const COMMENT = 'VOICECHAT_GROUP_MESSAGE';
/** A guest has come. */
const ARRIVAL = 'VOICECHAT_GROUP_MESSAGE_JOIN';
const SILENCED = 'VOICECHAT_GROUP_BAN_SPEAK_MSG';
const WARNING = 'VOICECHAT_SUPER_WARNING_MESSAGE';
/** What users may send to a party's chat, with the types of lines of each kind. Everything else comes from the server. */
const KINDS: Readonly<Record<string, readonly unknown[]>> = {
  [COMMENT]: [LINE.CHAT_MESSAGE, LINE.FOLLOW_MSG, LINE.DICE_MSG, LINE.SYS_MORA],
  [ARRIVAL]: [LINE.ENTER_ROOM_MESSAGE_V2],
  [SILENCED]: [LINE.BAN_SPEAK_MSG],
  [WARNING]: [LINE.WARNING_MSG],
};
/** Notices that phones send for their user, with words of their own: they are allowed even to those who are silenced. */
const NOTICES: readonly unknown[] = [LINE.ENTER_ROOM_MESSAGE_V2, LINE.FOLLOW_MSG, LINE.BAN_SPEAK_MSG];
const ONCE: readonly unknown[] = [LINE.ENTER_ROOM_MESSAGE_V2, LINE.FOLLOW_MSG];
const LONGEST_TEXT = 1000;
/** Longer texts would push everything else off the screen. */
const MOST_LINES = 5;
const MOST_POINTS = 6;

interface Spoken {
  text?: unknown;
  image?: unknown;
  attach?: unknown;
  /** Set in notices about a new type of party. */
  isChangeGame?: unknown;
  gameType?: unknown;
}
interface Said {
  type?: unknown;
  message?: Spoken | null;
  points?: unknown;
  targetAccountId?: unknown;
}
export interface Line {
  kind: string;
  /** What the user has written. */
  text: string;
  /** Written by the app, not by its user. */
  isNotice: boolean;
  /** Guests cause it once while they are there; others don't get it again. */
  isOnce: boolean;
  content: PartyMessage;
}

/** Undefined for what is no JSON, as changed apps may send it. */
export function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
/** A line arrives as JSON text, or inside a record with its sender and time. */
function saidIn(value: unknown): Said {
  const text = (value as { messageContent?: unknown } | null | undefined)?.messageContent ?? value;
  const said = typeof text === 'string' ? parse(text) : undefined;
  return typeof said === 'object' && said ? said : {};
}

function textOf(given: unknown): string | undefined {
  if (typeof given !== 'string' || !given) return undefined;
  const lines = given.slice(0, LONGEST_TEXT).split(/[\r\n\u2028\u2029]+/);
  return [...lines.slice(0, MOST_LINES - 1), lines.slice(MOST_LINES - 1).join(' ')].filter(Boolean).join('\n');
}
function pictureOf({ image, attach }: Spoken): PartyMessage['message'] {
  const picture = typeof image === 'string' && ownFile(image);
  if (!picture) return {};
  const { width, height } = (attach ?? {}) as { width?: unknown; height?: unknown };
  const size = { width: Number(width) || undefined, height: Number(height) || undefined };
  return { image: picture, attach: { uri: picture, ...size } };
}
/** Only those who can change the party may say so. */
function spoken({ text, isChangeGame, gameType, ...picture }: Spoken, isKeeper: boolean): PartyMessage['message'] {
  const isNewType = isKeeper && isChangeGame === true;
  return {
    ...pictureOf(picture),
    text: textOf(text),
    isChangeGame: isNewType || undefined,
    gameType: (isNewType && Number(gameType)) || undefined,
  };
}

/**
 * What others get of a line that a user has sent: only what the server has checked, under the user's own name. Undefined
 * if the user may not send it there.
 */
export function lineBy(
  world: World,
  author: Account,
  party: Party | undefined,
  { type: kind = '', value }: { type?: string; value?: unknown },
): Line | undefined {
  const { type, message, points, targetAccountId } = saidIn(value);
  const isOwner = party?.ownerId === author.id;
  const isKeeper = isOwner || !!party?.admins.has(author.id);
  const isAllowed = (kind !== SILENCED || isKeeper) && (kind !== WARNING || !!author.isUserAdmin);
  const isSilent = !!party && world.parties.isSilenced(party, author.id) && !NOTICES.includes(type);
  if (!Object.hasOwn(KINDS, kind) || !KINDS[kind]?.includes(type) || !isAllowed || isSilent) return undefined;
  const { uid, nickname, headImage, headFrame, userBageList, sex, birthday } = world.recordFor(EVERYBODY, author);
  const accountId = String(author.id);
  const said = type === LINE.CHAT_MESSAGE ? spoken(message ?? {}, isKeeper) : undefined;
  const isSilencing = type === LINE.BAN_SPEAK_MSG;
  const content: PartyMessage = {
    type: Number(type),
    accountId,
    userInfo: { accountId, uid, nickname, headImage, headFrame, userBageList, sex, birthday },
    chatId: party && world.parties.chatOf(party),
    message: isSilencing ? { isOwner } : said,
    targetAccountId: isSilencing ? String(targetAccountId) : undefined,
    // Who comes later has never seen somebody who has left.
    people: isSilencing ? world.whoOf([Number(targetAccountId)]).map((one) => guestFace(world, one)) : undefined,
    points: Number.isInteger(points) ? Math.min(Math.max(Number(points), 0), MOST_POINTS) : undefined,
  };
  const isNotice = NOTICES.includes(type) || !!said?.isChangeGame;
  return { kind, text: said?.text ?? '', isNotice, isOnce: ONCE.includes(type), content };
}
