/*
 * Checks who may see, change or learn what, mostly through the same requests that an app sends.
 * Each test creates its own people in one shared world, prepares a situation through requests or
 * directly in that world, and then compares the answers for different users. Where something must
 * stay hidden, a test often shows first or afterwards that it is visible to somebody, so that an
 * empty answer can't pass for a hidden one.
 */
import { expect, it } from 'vitest';
import { POST_STATUS } from '../src/data/config/posts';
import { CFG_ID } from '../src/data/messages';
import { GAME_CIRCLE } from './community/gameCircle';
import type { Account } from './community/world';
import { DENIED } from './router';
import { openCommunity } from './testing';

/**
 * All tests of this file share this world, so what one of them publishes is still there for the
 * next.
 */
const { world, post } = openCommunity();

const person = (nickname: string): Account => world.createAccount({ nickname, sex: 1 });
/** The community's answer to that user's app, or the error code. */
async function ask(who: Account, path: string, body: object = {}) {
  // Each request starts a new login, so the tests needn't keep tokens. A message with a code takes
  // precedence over the data, which is why a refusal shows up as a code and a success usually as
  // an object.
  const { data, msg } = await post(`/community${path}`, body, { token: world.logins.start(who, 'community') });
  return msg?.code ?? data;
}

it('a blocked post is visible only to its author and to those who can unblock it, by whatever request', async () => {
  const [author, reader, fan] = [person('Ann'), person('Ben'), person('Cleo')];
  const circle = world.circles.need(GAME_CIRCLE);
  const owner = world.accounts.get(circle.ownerId) ?? fan;
  const { id: postId } = await ask(author, '/post/create/v2', {
    content: 'Buy my zeppelin',
    circleId: GAME_CIRCLE,
  });
  // The forward and the comment are made before the post is blocked. They give the text two more
  // ways out: through the history of the fan and through the reader's own comments.
  await ask(fan, '/post/forwardPost/create/common/v2', { postId, content: 'Look' });
  world.posts.comments.publish(reader, { postId, content: 'I want one' });
  // A user who neither wrote the post nor owns the circle can't block it; the owner of the circle
  // can.
  expect(await ask(fan, '/post/shield', { postId, status: 1 })).toBe(DENIED);
  await ask(owner, '/post/shield', { postId, status: 1 });
  // The word "zeppelin" stands only in the blocked post, not in the forward or the comment, so
  // finding it in an answer means that the post itself has got through.
  const asked = [
    ['/post/detail', { postId }],
    ['/post/detail/common', { postId }],
    ['/post/search/common', { keyword: 'zeppelin' }],
    ['/post/history/list', { accountId: author.id }],
    ['/post/recommend/list', { pageSize: 99 }],
    ['/post/piazza/recommend/common', { pageSize: 99 }],
    ['/post/plaza/post/list/common2', { pageSize: 99 }],
    ['/post/history/list/common', { accountId: fan.id }],
    ['/post/own/comment/list', {}],
  ] as const;
  // An error code passes as well as a list without the post. The path is given to `expect` so that
  // a failure names the request.
  for (const [path, body] of asked) expect(JSON.stringify(await ask(reader, path, body)), path).not.toMatch('zeppelin');
  expect(JSON.stringify(await ask(author, '/post/detail', { postId }))).toMatch('zeppelin');
  // Who has said or given something there.
  const about = ['/post/comment/by/postId', '/post/comment/by/postId/common', '/mall/tip/postList/v2'];
  // The reader gets the same code as for a post that doesn't exist, while the author still gets
  // the lists.
  for (const path of [...about, '/mall/tip/postList/common']) {
    expect(await ask(reader, path, { postId }), path).toBe(CFG_ID.c_msgCode.POST_NOT_EXIST);
    expect(await ask(author, path, { postId }), path).toBeTypeOf('object');
  }
  const statusFor = (who: Account) => ask(who, '/post/checkStatus', { postId });
  const { open, blocked } = POST_STATUS;
  expect(await Promise.all([author, owner, reader].map(statusFor))).toEqual([open, open, blocked]);
  // They can't tell which posts were deleted and which authors have blocked them.
  await ask(owner, '/post/shield', { postId, status: 0 });
  // The author now blocks the reader. The post itself is open again, so the status below can only
  // come from this.
  world.talks.shield(author.id, reader.id, false, true);
  expect(await statusFor(reader)).toBe(POST_STATUS.deleted);
  // The refusal is measured by the number of posts, whatever the request answers.
  const before = world.posts.all.length;
  await ask(reader, '/post/forwardPost/create/common/v2', { postId, content: 'Look' });
  expect(world.posts.all).toHaveLength(before);
});

it('messages reach nobody who has blocked the sender, and nobody at all while the sender is banned', async () => {
  const [writer, reader] = [person('Dan'), person('Eve')];
  // Strangers only know each other's mask.
  const mask = world.masks.of(writer, reader);
  // The row names the receiver by the mask, as the writer's app would, and never by the real ids.
  const row = { rid: mask.uid, recAccountId: mask.id, status: 1, chatType: 7 };
  const heard = () => world.messages.of(reader.uid).length;
  await ask(writer, '/user/userIm/updataImInfo/new', { ...row, message: 'Out of the blue', messageType: 'GIFT' });
  expect(heard()).toBe(0);
  world.talks.shield(reader.id, writer.id, false, true);
  world.talks.write(writer, reader, 'TEXT', 'Hello?');
  // The message must neither be delivered nor leave a conversation behind for the reader.
  expect([heard(), world.talks.of(reader)]).toEqual([0, []]);
  expect(await ask(writer, '/encourage/intimacyRelation/add', { targetAccountId: reader.id, type: 2 })).toBe(
    CFG_ID.c_msgCode.INTIMACY_SHIELD_UNCONFIRMED,
  );

  // Answering a star includes the star's message.
  world.stars.emit(reader, 'Who else is awake?');
  const star = world.stars.all.at(-1);
  // Makes the writer the holder of the star directly, instead of depending on who would find it.
  if (star) star.heldBy = writer.id;
  await ask(writer, '/user/userIm/updataImInfo/new', { ...row, message: 'Free words' });
  // The writer sends only "Free words", so the star's text in the reader's messages must have been
  // added by the server.
  expect(JSON.stringify(world.messages.of(reader.uid))).toMatch('Who else is awake?');

  // An infinite end keeps the ban in force however long the test takes.
  writer.mute = { banType: 20, banTime: 0, banEndTimeStamp: Number.POSITIVE_INFINITY };
  expect(() => world.stars.emit(writer, 'Can you hear me?')).toThrow();
  // A successful request would answer with an object, so any other kind of value means a refusal.
  expect(await ask(writer, '/user/expandWall/sendExpandCard', { content: 'Can you hear me?' })).not.toBeTypeOf(
    'object',
  );
});

it('nothing of a deleted profile stays below the comments that its owner has written', async () => {
  const [author, reader] = [world.createAccount({ nickname: 'Jan', signature: 'Off to sea' }), person('Kim')];
  const { id: postId } = world.posts.publish(reader, { content: 'Good morning' });
  world.posts.comments.publish(author, { postId, content: 'Ahoy' });
  const shown = async () => JSON.stringify(await ask(reader, '/post/comment/by/postId/common', { postId }));
  // Shows that the signature normally appears beside the comment; without this, its absence later
  // would prove nothing.
  expect(await shown()).toMatch(/Off to sea/);
  // The time of leaving is set to the present, so the profile counts as deleted from here on. The
  // comment has to stay, without the name and signature.
  author.leavesAt = world.now();
  expect(await shown()).toMatch(/Ahoy/);
  expect(await shown()).not.toMatch(/Jan|Off to sea/);
});

it('an anonymous message names nobody to the other, also if an earlier app has put both into its id', () => {
  const [writer, reader] = [person('Hal'), person('Ida')];
  // An id of the older kind: it holds the real ids of both and also the mask of the second, so
  // hiding just one place would not be enough.
  const id = `7:${writer.uid},${reader.uid}:7${writer.uid}${world.masks.of(writer, reader).uid}x1`;
  for (const [me, other] of [
    [writer, reader],
    [reader, writer],
  ] as const) {
    const shown = world.masks.hide(me, id);
    expect(shown).not.toContain(other.uid);
    // A phone sends back the id that it was shown, so revealing has to restore exactly the stored
    // one.
    expect(world.masks.reveal(me, shown)).toBe(id);
  }
});

it('only users inside a party can change its music, and its game has only two states', async () => {
  const [owner, stranger] = [person('Flo'), person('Gil')];
  const room = world.parties.open(owner, { name: 'Flo sings' });
  // The owner's list shows the result for both users, so the stranger's attempt is judged by its
  // effect and not by its answer.
  const songs = async () => (await ask(owner, '/game/trtc/music/collect/list/common', { roomId: room.id })).music.count;
  await ask(stranger, '/game/trtc/music/collect/common', { roomId: room.id, musicId: 'm1' });
  expect(await songs()).toBe(0);
  await ask(owner, '/game/trtc/music/collect/common', { roomId: room.id, musicId: 'm1' });
  expect(await songs()).toBe(1);
  // The value 7 is neither of the two states, and is refused even to the owner.
  expect(await ask(owner, '/game/sud/startGame', { roomId: room.id, gameTypeStatus: 7 })).toBe(DENIED);
});

it('a new password ends all other logins, whatever phone they name', async () => {
  const user = person('Dora');
  user.password = world.seal('b2xk');
  // Both logins name the same phone, so the phone can't tell them apart; only the token can.
  const [own, other] = ['mine', 'mine'].map((phone) => world.logins.start(user, 'community', phone));
  const change = { username: user.username, oldPassword: 'b2xk', newPassword: 'bmV3' };
  await post('/account/user/password/update', change, { token: own ?? '', deviceid: 'mine' });
  // The login that made the change survives, and the other token no longer belongs to anybody.
  expect([own, other].map((token) => world.logins.whoHas(token, 'community'))).toEqual([user, undefined]);
});
