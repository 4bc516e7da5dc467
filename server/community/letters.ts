import { ITEMS } from '../../src/data/config/items';
import { LIMITS } from '../../src/data/config/limits';
import type { MessageKind } from '../../src/data/config/messageKinds';
import { inAllLanguages } from '../../src/data/lang/wording';
import type { ChatGift, Letter } from '../../src/data/requests/letters';
import { isSame } from '../ids';
import type { Gift } from './gifts';
import { PRIVATE } from './messages';
import { ownFile, withOwnFiles } from './ownFiles';
import { parse } from './partyLines';
import { isSuspicious } from './words';
import type { Account, World } from './world';

/** The states of a question: it waits for the other's answer, or this is the answer. */
const ASKED = ['100', '101'];
const LONGEST_CARD = 60_000;
const OPENED = 'PICK_UP_GIFT';
/** The state of a text with which the receiver's app warns of swindlers. */
export const SUSPICIOUS = 3;
/** The highest numbers that a phone may use for the state of its message, and for those who must not see it. */
const HIGHEST = { SendStatus: 7, prohibit: 2 } as const;

/** What a phone sends. */
export interface Written {
  contents?: readonly { type?: string; value?: unknown }[];
  ext?: { chatSource?: unknown };
  param?: { otherStatus?: unknown } | null;
  footer?: { SendStatus?: unknown; prohibit?: unknown };
}
export const kindOf = (data: object): string | undefined => (data as Written).contents?.[0]?.type;

interface Pair {
  world: World;
  from: Account;
  to: Account;
  chatType: number;
}

/** A card arrives as a record or as its JSON text, and stays what it was. */
function cardOf(value: unknown): unknown {
  const text = typeof value === 'string' ? value : (JSON.stringify(value) ?? '');
  if (text.length > LONGEST_CARD) return undefined;
  const card: unknown = JSON.parse(text);
  if (typeof card !== 'object' || !card) return undefined;
  return value === text ? JSON.stringify(withOwnFiles(card)) : withOwnFiles(card);
}

/** Fields that depend on the reader. */
const OF_THE_READER = ['isLike', 'isCollection', 'isFollow', 'distance', 'circleAuthorityVo'];
const postCard = (post: object): string =>
  JSON.stringify(post, (field, each) => (OF_THE_READER.includes(field) ? undefined : each));
interface SharedPost {
  id?: unknown;
  createAccountId?: unknown;
  showText?: unknown;
}
/** Long posts are larger than other cards. */
const sharedPostIn = (value: unknown): SharedPost =>
  ((typeof value === 'string' ? parse(value) : value) as SharedPost | null | undefined) ?? {};
/** A shared post, as it is here: the sender's app only says which one. */
function postOf(value: unknown, { world, from, to }: Pair): unknown {
  const { id, showText } = sharedPostIn(value);
  const post = world.posts.find(id);
  if (!post || !world.posts.isOpenTo(from, post)) return undefined;
  // The receiver may have blocked its author, or the author them: the card then only leads to the page that says so.
  const shown = world.posts.isFor(to, post)
    ? { ...world.posts.withAuthor(post, to), showText: typeof showText === 'string' ? showText : undefined }
    : { id: post.id, ...world.posts.passedOn(post.id, to) };
  return postCard(shown);
}
/** Where a card is empty for its receiver, its sender still sees the post, and learns nothing of what the other hides. */
export function withOwnPost(reader: Account, data: object, { posts }: World): object {
  const { contents: [content] = [], ext } = data as Partial<Letter>;
  if (content?.type !== 'SHARE_POST' || !isSame(ext?.sid, reader.uid)) return data;
  const { id, createAccountId } = sharedPostIn(content.value);
  const post = createAccountId ? undefined : posts.find(id);
  if (!post || !posts.isFor(reader, post)) return data;
  return { ...data, contents: [{ ...content, value: postCard(posts.withAuthor(post, reader)) }] };
}

/** The few notices that apps write for their users. */
function noticeOf(value: unknown, { world, from, to }: Pair): unknown {
  const [, step, whom] = /^(APPLY|REJECTED):(\w+)$/.exec(String(value)) ?? [];
  if (step) return world.masks.find(from, whom) === to ? `${step}:${to.uid}` : undefined;
  return inAllLanguages('chat_party_share_entered').includes(String(value)) ? String(value) : undefined;
}

/** What a message says about a gift; in an anonymous chat it names nobody. */
export function aboutGift(
  world: World,
  { itemId, count: giftCount, isAnonymous }: Gift,
  from: Account,
  to: Account,
): ChatGift {
  const { itemType, name } = ITEMS.rows[itemId] ?? {};
  const people: Pick<ChatGift, 'sendUser' | 'recipientUsersArr'> = isAnonymous
    ? {}
    : { sendUser: world.faceFor(to, from), recipientUsersArr: [world.faceFor(from, to)] };
  return { itemId, itemType, name, giftCount, ...people };
}
/** Phones tell of gifts for posts and from games, once each; what was given is known here. */
function giftOf(value: unknown, { world, from, to, chatType }: Pair): unknown {
  const card = cardOf(value);
  // The message names both.
  const gift = card && chatType === PRIVATE ? world.gifts.takeUntold(from, to) : undefined;
  return gift && JSON.stringify({ ...JSON.parse(String(card)), ...aboutGift(world, gift, from, to) });
}

/** The giver learns which of their gifts was opened. */
function openedOf(value: unknown): unknown {
  const giftName = Number((value as { giftName?: unknown } | null)?.giftName);
  return Object.hasOwn(ITEMS.rows, giftName) ? { text: OPENED, giftName, system: true } : undefined;
}

type Read = (value: unknown, pair: Pair) => unknown;
const textOf: Read = (value) => (typeof value === 'string' && value.length <= LIMITS.texts.message ? value : undefined);
const pictureOf: Read = (value) => ownFile(String(value));
const onlyOurs: Read = () => undefined;
/** What a message of each kind contains; undefined if users may not send it. */
const CONTENTS: Readonly<Record<string, Read>> = {
  TEXT: textOf,
  IMAGE: pictureOf,
  SM_GIF: pictureOf,
  QUICK_HELLO: pictureOf,
  VIDEO: cardOf,
  VOICE_ROOM_INVITE: cardOf,
  VOICE_GAME_ROOM_INVITE: cardOf,
  GAME_ROOM_INVITE: cardOf,
  ANSWER_SWAP: cardOf,
  SYSTEM_Msg: noticeOf,
  GIFT: giftOf,
  SHARE_POST: postOf,
  GIFT_SYSTEM: openedOf,
  STAR_MSG: onlyOurs,
  HIDECHAT_ENTER: onlyOurs,
  VOICECHAT_UPDATE_MUSIC_BGM: onlyOurs,
  ENTER_PARTY_ROOM: onlyOurs,
  RelationInvitation: onlyOurs,
} satisfies Record<MessageKind, Read>;

function paramOf(kind: string, { param }: Written): Letter['param'] {
  if (kind === 'GIFT') return { giftStatus: 0 };
  const mark = String(param?.otherStatus);
  return kind === 'ANSWER_SWAP' && ASKED.includes(mark) ? { otherStatus: mark } : {};
}
const upTo = (highest: number, value: unknown, usual: number): number =>
  Number.isInteger(value) && Number(value) >= 0 && Number(value) <= highest ? Number(value) : usual;

/**
 * What the other user gets of a message: only what the server has checked, in the name of its sender. Undefined if users
 * may not send it. A hidden message is shown only to its sender, also with other words of the app.
 */
export function letterOf(pair: Pair, written: Written, isHidden: boolean): Letter | undefined {
  const { from, to, chatType } = pair;
  const [{ type: kind = '', value: given } = {}] = written.contents ?? [];
  const read = Object.hasOwn(CONTENTS, kind) ? CONTENTS[kind] : undefined;
  const value = isHidden && kind === 'SYSTEM_Msg' ? String(given) : read?.(given, pair);
  if (value === undefined) return undefined;
  const { ext, footer } = written;
  // The sender's app asks for this state, but may not pass it on.
  const isWarned = kind === 'TEXT' && isSuspicious(value);
  return {
    contents: [{ type: kind, value }],
    ext: {
      sid: from.uid,
      senAccountId: from.id,
      rid: to.uid,
      recAccountId: to.id,
      sex: from.sex,
      chatType,
      chatSource: Number(ext?.chatSource) || 0,
    },
    param: paramOf(kind, written),
    footer: {
      SendStatus: isWarned ? SUSPICIOUS : upTo(HIGHEST.SendStatus, Number(footer?.SendStatus), 1),
      SendAccountId: from.id,
      prohibit: upTo(HIGHEST.prohibit, footer?.prohibit, 0),
    },
  };
}
