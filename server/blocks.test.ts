import { expect, it } from 'vitest';
import { roadsTo } from '../scripts/attack/roads';
import { MODERATOR } from '../src/data/config/accounts';
import { SYSTEM_NOTICE } from '../src/data/config/notices';
import { CFG_ID } from '../src/data/messages';
import { CHAT_PAGES } from '../src/data/requests/chats';
import { CIRCLE_PAGES } from '../src/data/requests/circles';
import { FRIEND_PAGES } from '../src/data/requests/friends';
import { GIFTS } from '../src/data/requests/gifts';
import { RELATIONS } from '../src/data/requests/intimacy';
import { VISITS } from '../src/data/requests/parties';
import { AUTHORS, FEED_PAGES, POST_PAGES, POSTS } from '../src/data/requests/posts';
import { ownProfile } from './community/accountRecords';
import { conversationOf } from './community/parties';
import type { Account } from './community/world';
import { openCommunity } from './testing';

const pathsOf = (requests: readonly { path: string }[]) => requests.map(({ path }) => path);

it('a blocked user neither reaches the other nor learns anything new of them, by any request', async () => {
  const friend = await roadsTo(false);
  const learning = [POST_PAGES.postDetail, FRIEND_PAGES.getFastShareFriends, RELATIONS.refreshIntimacyRelationInfo];
  const reaching = [VISITS.enter, POSTS.createPostComment, POST_PAGES.postCreate, CIRCLE_PAGES.joinCircle];
  expect(friend.learning).toEqual(expect.arrayContaining(pathsOf(learning)));
  expect(friend.reaching).toEqual(expect.arrayContaining(pathsOf([...reaching, GIFTS.tipSave3])));
  expect(await roadsTo(true)).toEqual({ learning: [], reaching: [] });
}, 120_000);

const { world, post } = openCommunity();
const person = (nickname: string): Account => world.createAccount({ nickname, sex: 1 });
const ask = (who: Account, { path }: { path: string }, body: object) =>
  post(`/community${path}`, body, { token: world.logins.start(who, 'community') });

it('a block leaves guests in their party and notices in their place, and unblocking brings all back', () => {
  const [host, guest] = [person('Ann'), person('Ben')];
  const { id: postId } = world.posts.publish(host, { content: 'Good morning' });
  world.posts.comments.publish(guest, { postId, content: 'Ha!' });
  for (const [one, other] of [
    [host, guest],
    [guest, host],
  ] as const)
    world.follow(one, other, true);
  const room = world.parties.open(host, { name: 'At home' });
  world.parties.enter(room.id, guest);
  const seen = () => [
    world.notes.of(host, 'interaction').length,
    world.notes.of(host, 'fan').length,
    world.talks.friendsOf(host.id),
    world.parties.isWelcome(room, guest.id),
  ];
  const before = seen();
  expect(before).toEqual([1, 1, [guest.id], true]);
  world.talks.shield(host.id, guest.id, false, true);
  expect(seen()).toEqual([0, 0, [], true]);
  // A new level would be told in their conversation.
  world.bonds.satTogether(guest.id, [host.id, guest.id]);
  expect(world.bonds.of(host.id, guest.id).points).toBe(0);
  world.parties.leave(guest.id, room);
  expect(seen()).toEqual([0, 0, [], false]);
  world.talks.shield(host.id, guest.id, false, false);
  expect(seen()).toEqual(before);
});

it('a new name of somebody blocked changes nothing in the list of conversations before they are unblocked', async () => {
  const [owner, other] = [person('Ann'), person('Ben')];
  world.talks.write(other, owner, 'TEXT', 'Hello');
  const names = async () => {
    const { data } = await ask(owner, CHAT_PAGES.pushImInfos, {});
    return (data as { nickname?: string }[]).flatMap(({ nickname }) => nickname ?? []);
  };
  world.talks.shield(owner.id, other.id, false, true);
  ownProfile(other).nickname = "I'm outside";
  expect(await names()).toEqual(['Ben']);
  world.talks.shield(owner.id, other.id, false, false);
  expect(await names()).toEqual(["I'm outside"]);
});

it("somebody blocked by a circle's owner neither joins nor writes there, and is only read there, until forgiven", async () => {
  const [owner, member, other] = [person('Ann'), person('Cleo'), person('Ben')];
  const circle = world.circles.need(1);
  circle.ownerId = owner.id;
  const { id: postId } = world.posts.publish(member, { content: 'Hello', circleId: 1 });
  world.posts.publish(other, { content: 'Anybody here?', circleId: 1 });
  world.talks.shield(owner.id, other.id, false, true);
  expect(JSON.stringify(await ask(owner, FEED_PAGES.postListV2, { circleId: 1 }))).toMatch('Anybody here?');
  expect(JSON.stringify(world.posts.for(owner))).not.toMatch('Anybody here?');
  const attempts = [
    [CIRCLE_PAGES.joinCircle, { circleId: 1 }],
    [POST_PAGES.postCreate, { circleId: 1, content: 'Liar!' }],
    [POSTS.createPostComment, { postId, content: 'Liar!' }],
  ] as const;
  for (const [request, body] of attempts)
    expect((await ask(other, request, body)).msg?.code).toBe(CFG_ID.c_msgCode.BLOCKED_BY_RECEIVER);
  // The profile's entry for posts that are hidden.
  await ask(owner, AUTHORS.show, { hiddenAccountId: other.id });
  expect(world.talks.shieldStatus(owner.id, other.id, false)).toBe(0);
});

it("authors delete what others say below their posts, and only a moderator's deletion names the rules", async () => {
  const [author, guest, moderator] = [person('Ann'), person('Ben'), person('Mo')];
  moderator.verified = { accountType: MODERATOR, accountTypeDesc: '' };
  const { id: postId } = world.posts.publish(author, { content: 'Good morning' });
  const isTold = () => world.notes.of(guest, 'sys').some(({ status }) => status === SYSTEM_NOTICE.commentDeleted);
  for (const [by, isAllowed, isRuled] of [
    [person('Cleo'), false, false],
    [author, true, false],
    [moderator, true, true],
  ] as const) {
    const { id: commentId } = world.posts.comments.publish(guest, { postId, content: 'Boo' });
    await ask(by, POST_PAGES.postCommentDelete, { commentId });
    expect([!world.posts.comments.find(commentId), isTold()]).toEqual([isAllowed, isRuled]);
  }
});

it('a report keeps what was said and by whom, though they delete it', async () => {
  const [reader, writer] = [person('Ann'), person('Ben')];
  const { id: postId } = world.posts.publish(writer, { content: 'Liar!' });
  const { id: commentId } = world.posts.comments.publish(writer, { postId, content: 'Thief!' });
  const party = world.parties.open(reader, { name: 'At home' });
  world.parties.enter(party.id, writer);
  const line = { contents: [{ type: 'COMMENT', value: 'Cheat!' }] };
  world.messages.write(writer.uid, `${conversationOf(party)}:1`, line);
  for (const [reportSource, uuId] of [
    ['post', postId],
    ['post_comment', commentId],
    ['voice_room_user', writer.id],
  ]) {
    await ask(reader, POST_PAGES.postReport, { reportSource, uuId, reportType: 0, desc: 'Insults', pics: [] });
  }
  world.posts.comments.delete(commentId, writer);
  world.posts.delete(postId, writer);
  world.parties.end(party);
  expect(world.reports.map(({ said }) => said)).toMatchObject([
    { accountId: writer.id, content: 'Liar!' },
    { accountId: writer.id, content: 'Thief!' },
    { accountId: writer.id, lines: [line] },
  ]);
});
