import { CFG_ID } from '../../src/data/messages';
import { CHAT_PAGES } from '../../src/data/requests/chats';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import { STARRY_SKY } from '../../src/data/requests/stars';
import { kindOf, SUSPICIOUS } from '../community/letters';
import { ANONYMOUS, PRIVATE, roomIdOf } from '../community/messages';
import { tagsOf } from '../community/profiles';
import { languageRead } from '../community/reader';
import type { Talk } from '../community/talks';
import { isRude, isSuspicious } from '../community/words';
import type { Account } from '../community/world';
import { later } from '../failures';
import type { Id } from '../ids';
import type { Call, Reader, Router } from '../router';
import { personRecord } from './friends';

/** The ids by which phones know a conversation. */
interface Named {
  recAccountId?: Id;
  rid?: Id;
  chatType?: Id;
}
interface Blocked {
  anotherId?: Id;
  isHide?: number;
}

/** Entries of the list that stand for notifications and for the anonymous chats. */
const FIXED_ROWS = ['100', '101', '102', '103', '104', '105', '106'];
const { SENSITIVE_WORD } = CFG_ID.c_msgCode;
const REJECTED = 0;
const PASSED = 1;
const IN_REVIEW = 4;
const VIDEO = 3;
const REVIEW_MS = 800;
function verdictOn(text = ''): number {
  if (isRude(text)) return REJECTED;
  return isSuspicious(text) ? SUSPICIOUS : PASSED;
}
/** What receivers may change about a message: they have opened a gift, or answered a question. */
const MARKS: Readonly<Record<string, readonly [mark: string, value: number | string] | undefined>> = {
  GIFT: ['giftStatus', 1],
  ANSWER_SWAP: ['otherStatus', '101'],
};

/** In an anonymous chat neither user knows who the other is. */
const personIn = (account: Account, call: Reader, isAnonymous: boolean) => {
  if (isAnonymous) return call.world.recordFor(call.me, account, true);
  const userTags = tagsOf(account);
  const sameUserTags = userTags.filter(({ id }) => call.me.tagIds.includes(Number(id)));
  return {
    ...personRecord(account, call),
    lastLoginTime: call.world.lastSeen(account, call.me),
    userTags,
    sameUserTags,
  };
};
/** The user with one of these ids; in anonymous chats only the ids that belong there count. */
const find = ({ world, me }: Reader, isAnonymous: boolean, ...ids: unknown[]): Account | undefined => {
  const named = (id: unknown) =>
    isAnonymous ? world.masks.find(me, id) : (world.findByUid(id) ?? world.accounts.get(Number(id)));
  return ids.map(named).find((account) => account);
};
const peerOf = (call: Call<Named>): Account | undefined =>
  find(call, typeOf(call.body) === ANONYMOUS, call.body.recAccountId, call.body.rid);
const typeOf = ({ chatType }: { chatType?: Id }): number => Number(chatType) || PRIVATE;
const isByName = ({ roomId }: Talk): boolean => roomId.startsWith(`${PRIVATE}:`);
const row = ({ roomId, peer, chatSource, isTop, blocked }: Talk, call: Reader) => {
  const chatType = Number(roomId.split(':')[0]);
  const isAnonymous = chatType === ANONYMOUS;
  const person = { ...personIn(peer, call, isAnonymous), ...blocked };
  const { nickname, headImage, headFrame, accountType, followed, remarkName, intimacyType } = person;
  return {
    // Deleted accounts have none for others, but it names the conversation.
    rid: person.uid || peer.uid,
    roomId: call.world.masks.hide(call.me, roomId),
    recAccountId: person.accountId,
    accountId: call.me.id,
    sex: peer.sex,
    rheadImg: headImage,
    headImg: headImage,
    headFrame,
    accountType,
    nickname,
    remarkName,
    intimacyType,
    followed,
    chatSource,
    isTop,
    ...(!isAnonymous && {
      ...call.world.whereabouts(peer.id, call.me),
      isOnline: Number(call.world.isOnline(peer.id, call.me)),
    }),
    chatType,
  };
};
/** The other user's latest message. */
function lastWords({ world, me }: Reader, { uid }: Account, isAnonymous: boolean): string | undefined {
  const room = roomIdOf(`${isAnonymous ? ANONYMOUS : PRIVATE}:${me.uid},${uid}`);
  const theirs = world.messages.history(me.uid, room).filter(({ from }) => from === uid);
  const texts = theirs.flatMap(
    ({ data }) => (data as { contents?: { type: string; value: unknown }[] }).contents ?? [],
  );
  return texts.findLast(({ type }) => type === 'TEXT')?.value as string | undefined;
}
/** The language in which a user writes to the reader; nothing is offered for translation before. */
function languageWith(peer: Account, call: Reader, isAnonymous: boolean): string | undefined {
  const words = lastWords(call, peer, isAnonymous);
  return words === undefined ? call.me.lang : languageRead(words, peer);
}
const profile = (account: Account | undefined, call: Reader, isAnonymous: boolean) => {
  if (!account || !call.world.isHere(account)) return [];
  const talk = call.world.talks.of(call.me).find((one) => one.peer === account && isByName(one));
  return {
    ...personIn(account, call, isAnonymous && !call.world.talks.isRevealed(call.me.id, account.id)),
    ...(isAnonymous ? call.world.talks.revealStatus(call.me.id, account.id) : talk?.blocked),
    lang: languageWith(account, call, isAnonymous),
    isBlockedUser: call.world.bans.of(account).isBanUser,
    // Sent only to users who have hidden the pair's floating ball.
    ...(!isAnonymous && !!talk?.isBallHidden && { ballShow: talk.isBallHidden }),
  };
};
const shieldStatus = (call: Call<Blocked>, other = find(call, !!call.body.isHide, call.body.anotherId)) =>
  other ? call.world.talks.shieldStatus(call.me.id, other.id, !!call.body.isHide) : 0;

/** The list of conversations, the data of the other users, and blocking. */
export function conversations(router: Router): void {
  const { on, reads } = router.community();

  reads(CHAT_PAGES.pushImInfos, (call) => {
    const { world, me, body } = call;
    for (const friend of body.needAdd ? (body.friends ?? []) : []) {
      const peer = find(call, typeOf(friend) === ANONYMOUS, friend.rid);
      if (peer && peer !== me) world.talks.open(me, peer, typeOf(friend));
    }
    return [...world.talks.of(me).map((talk) => row(talk, call)), ...FIXED_ROWS.map((rid) => ({ rid }))];
  });
  on(CHAT_PAGES.updateChatlist, (call) => {
    const { world, me, body } = call;
    const peer = peerOf(call);
    if (!peer || peer === me) return 1;
    if (!Number(body.status)) {
      world.talks.close(me, peer, typeOf(body));
      return 1;
    }
    const talk = world.talks.open(me, peer, typeOf(body), Number(body.chatSource) || 0);
    // Answering a star includes the star's message.
    const star = body.message && world.bans.mayChat(me) ? world.stars.answer(me, peer) : undefined;
    if (star) world.masks.keep(me, peer, body.recAccountId);
    if (star) world.talks.write(me, peer, 'STAR_MSG', star.content, ANONYMOUS);
    return { [world.masks.hide(me, talk.roomId)]: row(talk, call) };
  });
  const change = (call: Call<Named>, field: 'isTop' | 'isBallHidden', value: Id | undefined): number => {
    const peer = peerOf(call);
    if (!peer) return 1;
    call.world.talks.open(call.me, peer, typeOf(call.body))[field] = Number(value);
    call.world.talks.announceChange(call.me);
    return 1;
  };
  on(CHAT_PAGES.setChatTop, (call) => change(call, 'isTop', call.body.status));
  on(CHAT_PAGES.updateImInfoBallShow, (call) => change(call, 'isBallHidden', call.body.ballShow));
  on(CHAT_PAGES.openGift, ({ world, me, body: { msgId: given = '', param = {} } }) => {
    const msgId = world.masks.reveal(me, given);
    const message = world.messages.find(msgId);
    const [name, value] = MARKS[message ? (kindOf(message.data) ?? '') : ''] ?? [];
    if (!name || message?.from === me.uid || String(param[name]) !== String(value)) return 0;
    return Number(world.messages.mark(me.uid, msgId, { [name]: value }));
  });
  on(CHAT_PAGES.createImRoom, () => ({}));
  on(CHAT_PAGES.addChatPlayDto, () => ({}));
  reads(CHAT_PAGES.searchChatOrNot, ({ world, me, body }) => {
    const peer = Number((body as { chatUserId?: Id }).chatUserId);
    return Number(world.talks.of(me).some((talk) => talk.peer.id === peer && isByName(talk)));
  });

  for (const request of [CHAT_PAGES.getChatUserInfo, CHAT_PAGES.getUsersInfo]) {
    reads(request, (call) =>
      (call.body.accountIds ?? []).flatMap((id) =>
        profile(find(call, !!call.body.isHide, id), call, !!call.body.isHide),
      ),
    );
  }
  reads(CHAT_PAGES.getUsersInfoByVostaIds, (call) =>
    (call.body.vostaIdList ?? []).flatMap((id) => profile(call.world.accounts.get(Number(id)), call, false)),
  );
  reads(CHAT_PAGES.getUserUid, ({ world, query }) => world.whoOf([Number(query.get('accountId'))])[0]?.uid);

  reads(CHAT_PAGES.shieldUserInfo, (call) => ({ shieldStatus: shieldStatus(call) }));
  on(CHAT_PAGES.shieldUserMsg, (call) => {
    const { world, me, body } = call;
    const isAnonymous = !!body.isHide;
    const other = find(call, isAnonymous, body.anotherId);
    if (!other) return {};
    world.talks.shield(me.id, other.id, isAnonymous, !!Number(body.status));
    return { shieldStatus: shieldStatus(call) };
  });

  on(STARRY_SKY.openRelation, ({ world, me, body }) => {
    const peer = world.masks.find(me, body.anotherId);
    if (peer) world.talks.openUp(me, peer, Number(body.status));
    return {};
  });

  on(CHAT_PAGES.chatMsg, ({ world, me, body }) => {
    if (Number(body.type) !== VIDEO) return verdictOn(body.content);
    // The change has to be reviewed first.
    const callBackId = String(body.callBackId);
    later(REVIEW_MS, () => world.notes.tell(me.id, 'chat_shumei_callback', { callBackId, status: PASSED }));
    return IN_REVIEW;
  });
  reads(COMMUNITY_PAGES.verifySensitiveWord, ({ body }) =>
    isRude(body.content) ? { status: 0, msg: { code: SENSITIVE_WORD } } : { status: 1 },
  );
  on(CHAT_PAGES.pushMsg, () => ({}));
  on(CHAT_PAGES.chatplayDto, () => ({}));
}
