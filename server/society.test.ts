import { expect, it, onTestFinished, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { FIRST_TOP_UP } from '../src/data/config/items';
import { SYSTEM_NOTICE } from '../src/data/config/notices';
import { MINUTE_MS } from '../src/data/durations';
import { CFG_ID } from '../src/data/messages';
import { PEOPLE_TO_MEET } from '../src/data/requests/matches';
import { ownRecord } from './community/accountRecords';
import { roomIdOf } from './community/messages';
import { birthdayForOthers } from './community/profiles';
import { speakingTo } from './community/reader';
import { receive, walletTot } from './community/wallet';
import { World } from './community/world';
import { DENIED } from './router';
import { openCommunity } from './testing';

const { community, world, request, post } = openCommunity();

/** The community's answers to that user's app. */
function as(id: number) {
  const token = world.logins.start(world.accounts.get(id) ?? world.guide, 'community');
  return async (path: string, body: object = {}) => {
    const { data, msg } = await post(`/community${path}`, body, { token });
    return msg?.code ?? data;
  };
}
const [mia, leo] = [as(10001), as(10002)];

it('notifies authors once of each action on their posts, until they have read it', async () => {
  await mia('/user/interactive/list', { currentPage: 1 });
  const { id: postId } = await mia('/post/create/v2', { content: 'Fresh bread!' });
  for (const status of [1, 1]) await leo('/post/like/common', { postId, status });
  const comment = await leo('/post/create/post/comment', { postId, content: 'Save me a slice' });
  const answer = await mia('/post/create/post/comment', { postId, content: 'Always', commentId: comment.id });
  const { interactive } = await mia('/user/chat/list');
  expect(interactive).toMatchObject({ unreadNum: 2, status: 3, anotherId: 10002, postId });
  expect((await leo('/user/chat/list')).interactive).toMatchObject({ status: 4, comment: { content: 'Always' } });
  await leo('/post/create/post/comment/common/v2', { postId, id: answer.id, type: 3, content: 'Thanks' });
  const thanks = { content: 'Thanks', replyComment: { content: 'Always' } };
  expect((await mia('/user/chat/list')).interactive).toMatchObject({ status: 4, comment: thanks });

  const likes = await mia('/user/interactive/list', { currentPage: 1, type: 1 });
  expect(likes[0]).toMatchObject({ status: 0, content: 'Fresh bread!' });
  expect((await mia('/user/chat/list')).interactive.unreadNum).toBe(0);
  expect(await as(10004)('/post/delete/recover', { postId })).toBe(DENIED);
  await mia('/post/delete/recover', { postId });
  expect(await leo('/post/checkStatus', { postId })).toBe(2);
});

it('notifies those whom a user mentions when forwarding a post, among their mentions', async () => {
  const { id: postId } = await mia('/post/create/v2', { content: 'Fresh bread!' });
  const inviteAccountInfos = [{ accountId: 10004, nickname: '' }];
  await leo('/post/forwardPost/create/common/v2', { postId, content: 'Who is hungry?', inviteAccountInfos });
  const mentions = await as(10004)('/user/interactive/list', { currentPage: 1, type: 3 });
  expect(mentions[0]).toMatchObject({ anotherId: 10002, content: 'Who is hungry?' });
});

it('tells the language of a post by its own words, not by the name that it mentions', async () => {
  const inviteAccountInfos = [{ accountId: 10004, nickname: '林小满' }];
  const { id: postId } = await mia('/post/create/v2', { content: 'Tea, @林小满?', inviteAccountInfos });
  expect(await leo('/post/detail', { postId })).toMatchObject({ lang: 'en' });
});

it("shows comments with the reader's remark names, their own first, and lets moderators delete them", async () => {
  const zoe = as(10003);
  const { id: postId } = await mia('/post/create/v2', { content: 'Who is awake?' });
  const { id: commentId } = await zoe('/post/create/post/comment', { postId, content: 'Me' });
  await mia('/post/create/post/comment', { postId, content: 'So am I' });
  await mia('/user/nicknameRemark/setNicknameRemark', { accountId: 10003, remarkName: 'Night owl' });
  const { data } = await mia('/post/comment/by/postId', { postId, sort: 2 });
  expect(data.list).toMatchObject([{ content: 'So am I' }, { content: 'Me', remarkName: 'Night owl' }]);
  expect(await mia('/user/userInfo/search', { searchCriteria: 'night OWL' })).toMatchObject([{ accountId: 10003 }]);

  expect(await as(10004)('/post/delete/post/comment', { commentId })).toBe(DENIED);
  expect(await leo('/post/delete/post/comment', { commentId })).not.toBe(DENIED);
  // An answer to it would appear nowhere.
  const answer = { postId, content: 'Good night', commentId };
  expect(await mia('/post/create/post/comment', answer)).toBe(CFG_ID.c_msgCode.POST_COMMENT_NOT_EXIST);
});

it('shows both users who has blocked whom, and keeps deleted messages deleted', async () => {
  await leo('/user/message/shield', { anotherId: 10001, status: 1 });
  expect((await mia('/user/shield/status', { anotherId: 10002 })).shieldStatus).toBe(2);
  expect((await leo('/user/shield/status', { anotherId: 10001 })).shieldStatus).toBe(1);
  const leoHimself = world.accounts.get(10002)!;
  world.bonds.relate(leoHimself, world.guide, 3);
  world.bonds.relate(leoHimself, world.accounts.get(10003)!, 2);
  const { intimacyRelationList } = await mia('/encourage/intimacyRelation/info', { targetAccountId: 10002, type: 1 });
  expect(intimacyRelationList.mapIdList).toEqual([10001]);
  // Leo's phone stays quiet about what she does.
  const leosPost = world.posts.all.find(({ createAccountId }) => createAccountId === 10002);
  await mia('/post/create/post/comment', { postId: leosPost?.id, content: 'Answer me!' });
  expect((await leo('/user/chat/list')).interactive?.comment?.content).not.toBe('Answer me!');
  // Nor are they suggested to each other.
  const suggested = async () => {
    // Two batches contain everybody, and each is full.
    const batches = [await mia('/game/user/playTogether'), await mia('/game/user/playTogether')];
    const people = batches.map(({ userList_play }) => Object.keys(userList_play.accountInfoMap));
    expect(people.map(({ length }) => length)).toEqual([20, 20]);
    const { expandCardLightList } = await mia('/user/expandCardLight/list');
    const { userList, userList_party_play } = await mia('/user/chatPageDrainage');
    const playing = { ...userList.accountInfoMap, ...userList_party_play.accountInfoMap };
    return [people.flat().includes('10002'), 10002 in expandCardLightList.accountInfoMap, 10002 in playing];
  };
  for (const [one, other] of [
    [10001, 10002],
    [10002, 10001],
  ] as const)
    world.follows.set(one, other, true);
  expect(await suggested()).toEqual([false, false, false]);
  await leo('/user/message/shield', { anotherId: 10001, status: 0 });
  expect(await suggested()).toEqual([true, true, true]);

  const peersOf = async () => (await mia('/user/userIm/imInfos')).map(({ rid }: { rid: string }) => rid);
  const [own, rid] = [10001, 10004].map((id) => world.accounts.get(id)?.uid);
  expect(await peersOf()).toContain(rid);
  await mia('/user/userIm/updataImInfo/new', { rid, recAccountId: 10004, status: 0 });
  expect(await peersOf()).not.toContain(rid);
  const again = await mia('/user/userIm/updataImInfo/new', { rid, status: 1 });
  expect(again[`1:${own},${rid}`]).toMatchObject({ recAccountId: 10004, nickname: 'Mika' });
});

it('tells users nothing that comes from somebody whom they have blocked, but what a moderator has done', () => {
  const [reader, blocked] = [world.createAccount({ nickname: 'Mona' }), world.createAccount({ nickname: 'Max' })];
  world.talks.shield(reader.id, blocked.id, false, true);
  const SOMETHING_NEW = 999;
  const heard = [SOMETHING_NEW, SYSTEM_NOTICE.newPostInCircle, SYSTEM_NOTICE.postDeleted].filter((status) => {
    world.notes.add(reader.id, 'sys', { from: blocked.id, status });
    return world.notes.of(reader, 'sys')[0]?.status === status;
  });
  expect(heard).toEqual([SYSTEM_NOTICE.postDeleted]);
});

it('announces a post to the followers who may see it', async () => {
  const [author, fan, blocked] = ['Mona', 'Max', 'Kim'].map((nickname) => world.createAccount({ nickname }));
  if (!author || !fan || !blocked) throw new Error('nobody came');
  for (const { id } of [fan, blocked]) world.follows.set(id, author.id, true);
  world.talks.shield(author.id, blocked.id, false, true);
  const told: number[] = [];
  world.notes.onTell((id, { code }) => code === 'follow_post_notice' && told.push(id));
  world.posts.publish(author, { content: 'Good morning' });
  const seesDot = async (who: typeof fan) => {
    const headers = { token: world.logins.start(who, 'community') };
    return (await (await request('/community/user/friend/gameFriend/circleUpdateRemind', { headers })).json()).data;
  };
  expect([told, await seesDot(fan), await seesDot(blocked)]).toEqual([[fan.id], true, false]);
});

it('begins a conversation with a nudge, once', async () => {
  const player = world.createAccount({ nickname: 'Mona', lang: 'zh' });
  for (const _lostAnswer of [1, 2]) await leo('/user/friend/gameFriend/poke', { accountIdTo: player.id });
  const [talk, ...others] = world.messages.newsFor(player.uid);
  expect([talk?.redCount, others, JSON.stringify(talk)]).toEqual([1, [], expect.stringContaining('戳一戳')]);
});

it('counts nothing as unread in a conversation that its reader has emptied', () => {
  const { messages, talks, guide } = world;
  const reader = world.createAccount({ nickname: 'Mona' });
  const unread = () => messages.newsFor(reader.uid).map(({ redCount }) => redCount);
  for (const text of ['Hi', 'Are you there?']) talks.write(guide, reader, 'TEXT', text);
  const [{ id = '' } = {}] = messages.newsFor(reader.uid);
  messages.delete(reader.uid, id, [], [[1]]);
  const before = unread();
  messages.delete(reader.uid, id, [], [[2]]);
  expect([before, unread()]).toEqual([[2], [0]]);
});

it('tells a phone that comes back only of conversations with something unread, new or changed', () => {
  let now = Date.now();
  const town = new World(() => now++);
  const reader = town.createAccount({ nickname: 'Mona' });
  const friends = ['Quiet', 'Unread', 'Writer', 'Read', 'Emptied', 'Opened'].map((nickname) =>
    town.createAccount({ nickname }),
  );
  const [quiet, unread, writer, read, emptied, opened] = friends.map((friend) => {
    town.talks.write(friend, reader, 'TEXT', 'Hello');
    return roomIdOf(`1:${friend.uid},${reader.uid}`);
  });
  const look = (id = '') => town.messages.enter(reader.uid, id, { phone: id });
  for (const id of [quiet, writer, emptied, opened]) look(id);
  const left = now;
  look(read);
  town.talks.write(reader, friends[2]!, 'TEXT', 'From my other phone');
  town.messages.delete(reader.uid, emptied!, [], [[1]]);
  const [{ id = '' } = {}] = town.messages.history(reader.uid, opened!);
  town.messages.mark(reader.uid, id, { giftStatus: 1 });
  const told = (since?: number) => town.messages.newsFor(reader.uid, since).map((room) => room.id);
  expect([told(left), told(now), told().length]).toEqual([[unread, writer, read, emptied, opened], [unread], 6]);
});

it('publishes a new circle after a review, under a unique name, and lets only its owner change it', () => {
  let time = 0;
  const { circles, guide, accounts, notes } = new World(() => time);
  const other = accounts.get(10002)!;
  expect(() => circles.apply(guide, { nameInfo: [{ language: 'en', name: 'Cloud Watchers' }] })).toThrow('300');
  circles.apply(guide, { nameInfo: [{ language: 'en', name: 'Sky' }], icon: 'kite.png', catalogId: 1 });
  const find = () => circles.circles.find(({ name }) => name === 'Sky');
  expect(() => circles.checkName('Sky', other)).toThrow('300');
  expect(() => circles.checkName('Sky', guide)).not.toThrow();
  time = 30_000;
  const [refused] = circles.applicationsOf(guide);
  expect(refused).toMatchObject({ status: 3 });
  circles.applyAgain(guide, refused?.id, { title: 'Wind and string' });
  circles.review();
  expect(find()).toBeUndefined();
  time = 60_000;
  circles.review();
  const circleId = find()?.circleId;
  expect(notes.newest(guide, 'sys')).toMatchObject({ status: 6, relId: circleId, relName: 'Sky' });
  expect(() => circles.apply(other, { circleId, icon: 'mine.png' })).toThrow();
  circles.apply(guide, { circleId, icon: 'red.png' });
  circles.apply(guide, { circleId, catalogId: 3 });
  circles.apply(guide, { circleId, title: 'Hm' });
  expect(() => circles.apply(guide, { circleId, catalogId: 3 })).toThrow('307');
  time = 120_000;
  circles.review();
  expect(find()).toMatchObject({ icon: 'red.png', catalogId: 3, title: 'Wind and string' });
  expect(notes.newest(guide, 'sys')).toMatchObject({ status: SYSTEM_NOTICE.circleTitleRefused });
  expect(() => circles.apply(guide, { circleId, title: 'Hm' })).toThrow('308');
});

it('founds one circle a month, under decent names, and keeps the latest of several changes', () => {
  let time = 0;
  const { circles, guide } = new World(() => time);
  const named = (name: string) => ({ nameInfo: [{ language: 'en', name }], icon: 'kite.png', catalogId: 1 });
  const pass = (minutes: number) => {
    time += minutes * MINUTE_MS;
    circles.review();
  };
  const faults = [named('Fuck the wind'), { ...named('The wind'), title: 'fuck it' }, named('Cloud Watchers ')];
  for (const [at, error] of ['with 12', 'with 12', '300'].entries()) {
    expect(() => circles.apply(guide, faults[at] ?? {})).toThrow(error);
  }
  circles.apply(guide, named('Sky'));
  pass(1);
  const [refused] = circles.applicationsOf(guide);
  circles.apply(guide, named('Kites and winds '));
  pass(1);
  expect(() => circles.applyAgain(guide, refused?.id, { title: 'Wind and string' })).toThrow('4092');
  const { circleId, name } = circles.circles.at(-1)!;
  for (const title of ['All about kites', 'All about strings']) circles.apply(guide, { circleId, title });
  pass(1);
  expect([name, circles.need(circleId).title]).toEqual(['Kites and winds', 'All about strings']);
});

it('accepts the usual short names in Chinese, and explains a refusal in Chinese', () => {
  let time = 0;
  const { circles, guide, accounts } = new World(() => time);
  const founders = [guide, accounts.get(10002)!];
  for (const [at, name] of ['读书会', '书'].entries()) {
    const founder = Object.assign(founders[at]!, { lang: 'zh' });
    circles.apply(founder, { nameInfo: [{ language: 'zh', name }], icon: 'book.png', catalogId: 1 });
  }
  time = 30_000;
  const results = founders.flatMap((founder) => circles.applicationsOf(founder));
  expect(results).toMatchObject([{ status: 2 }, { status: 3, reason: '请用一句话介绍这个圈子' }]);
});

it("calls a circle by the name that its owner has chosen for the reader's language", async () => {
  let time = 0;
  const { circles, guide } = new World(() => time);
  const named = (...names: string[][]) => names.map(([language = '', name = '']) => ({ language, name }));
  const names = [
    ['en', 'Tea People'],
    ['zh', '茶友会'],
  ];
  circles.apply(guide, { nameInfo: named(...names), icon: 'cup.png', catalogId: 1 });
  time = 30_000;
  circles.review();
  const circle = circles.circles.at(-1)!;
  const shown = ['zh', 'en', 'ru'].map((lang) => speakingTo({ lang }, () => circle.name));
  expect(shown).toEqual(['茶友会', 'Tea People', 'Tea People']);
  const { circleId } = circle;
  circles.apply(guide, { circleId, nameInfo: named(...names, ['de', 'Teefreunde']) });
  circles.apply(guide, { circleId, nameInfo: named(...names, ['fra', 'Les amis du thé']) });

  const own = world.circles.need(3);
  Object.assign(own, { ownerId: 10001, names: named(['en', 'Cat Research Lab'], ['zh', '喵星研究所']) });
  const check = { name: '喵星研究所', language: 'zh' };
  expect([await mia('/post/circle/check', check), await leo('/post/circle/check', check)]).toEqual([{}, 300]);
});

it('mutes users in a room for a while, if a manager requests it', async () => {
  const [room] = await mia('/game/trtc/room/search', { value: 'Study with us' });
  const owner = as(room.createAccountId);
  const ban = { roomId: room.id, forbidAccountId: 10001, forbidTime: '5' };
  expect(await mia('/game/trtc/room/forbidSpeak', ban)).toBe(4090);
  await owner('/game/trtc/room/forbidSpeak', ban);
  expect((await mia('/game/trtc/room/queryForbidSpeak', ban)).isForbid).toBe(1);
  await owner('/game/trtc/room/relieveForbidSpeak', ban);
  expect((await mia('/game/trtc/room/queryForbidSpeak', ban)).isForbid).toBe(0);
});

it('recommends parties only while somebody is there', async () => {
  const rooms: { roomUserNum: number }[] = await mia('/game/trtc/room/recommend/room/list', {});
  expect(rooms.map(({ roomUserNum }) => roomUserNum)).toContain(2);
  expect(rooms.filter(({ roomUserNum }) => !roomUserNum)).toEqual([]);
});

it('shows an avatar frame to everybody until it expires', () => {
  const own = new World();
  const { guide } = own;
  const frame = guide.belongings.find(({ btype }) => btype === 2);
  Object.assign(frame ?? {}, { isUse: 1, endTime: Date.now() + 60_000 });
  expect(own.recordFor(guide, guide).headFrame).toBe(String(frame?.itemId));
  Object.assign(frame ?? {}, { endTime: Date.now() - 1 });
  expect([own.recordFor(guide, guide).headFrame, ownRecord(guide).headFramems]).toEqual(['', undefined]);
});

it('tells others about changes to a user, and the user about rewards', async () => {
  const heard: unknown[][] = [];
  world.notes.onTell((to, { code, data }) => {
    if (to === 10001 || to === 10002) heard.push([to, code, data]);
  });
  const accountId = 10002;
  await leo('/user/info/update/common/new', { nickname: 'Leonard' });
  expect(heard).toEqual([[10001, 'G_CHANGE_NICKNAME', { accountId, nickName: 'Leonard' }]]);

  heard.length = 0;
  const guest = 10003;
  await as(guest)('/game/trtc/room/userLeaveRoom', { roomId: world.parties.withUser(guest)?.id });
  const news = ['G_CHANGE_ROOMBEHAVE', { accountId: guest, voiceRoomBehave: null }];
  expect(heard).toEqual([
    [10001, ...news],
    [10002, ...news],
  ]);

  heard.length = 0;
  world.guide.points += 5000;
  await leo('/user/unFollow', { followedUserId: 10001 });
  expect(heard).toEqual([
    [10001, 'follow_note', { accountId, status: 0 }],
    // The user's other phones hear of it as well.
    [10002, 'follow_note', { accountId: 10001, status: 1, followStatus: 2 }],
    [10001, 'level_up', expect.any(Number)],
    [10001, 'user_info_sysc', undefined],
  ]);

  // Another phone of the user, or another user, may have changed their belongings.
  world.isConnected = (id) => id === 10001;
  world.changes.look();
  heard.length = 0;
  world.guide.wallet.gold -= 5;
  // Any request that may change something.
  await leo('/user/message/shield', { anotherId: 10003, status: 0 });
  const owned = expect.objectContaining({ walletTot: walletTot(world.guide) });
  expect(heard).toEqual([[10001, 'syncDataToClient', owned]]);

  heard.length = 0;
  await mia('/user/info/update/common/new', { signature: 'Written at the desk' });
  const said = { accTot: { data: expect.objectContaining({ signature: 'Written at the desk' }) } };
  expect(heard).toEqual([[10001, 'syncDataToClient', expect.objectContaining(said)]]);

  heard.length = 0;
  world.guide.email = 'guide@example.org';
  world.guide.charm += 100_000;
  world.changes.look();
  const { vostaLvl } = ownRecord(world.guide);
  const bound = { accTot: { data: expect.objectContaining({ email: 'guide@example.org', vostaLvl }) } };
  expect(heard).toEqual([[10001, 'syncDataToClient', expect.objectContaining(bound)]]);

  // A phone that connects again may have missed the last one.
  heard.length = 0;
  const phone = community.notices.accept({ send: () => {} } as unknown as WebSocket);
  phone.hear({ code: 'user_login_deal', token: world.logins.start(world.guide, 'community') });
  phone.leave();
  world.changes.look();
  expect(heard).toEqual([[10001, 'syncDataToClient', expect.objectContaining(bound)]]);
});

it('shows recordings of nobody who has none', async () => {
  const { userList_play } = await mia(PEOPLE_TO_MEET.players.path);
  const people = Object.entries<{ selfiePhotoVideoList: { type: number }[] }>(userList_play.accountInfoMap);
  const heard = people.flatMap(([id, { selfiePhotoVideoList: all }]) => (all.some(({ type }) => type === 3) ? id : []));
  expect(heard).toEqual(people.flatMap(([id]) => (world.accounts.get(Number(id))?.voiceSign ? id : [])));
});

it('tells top givers who has cheered for them, and how many have', async () => {
  for (let press = 0; press < 2; press++) await leo('/mall/ranking/stick', { stickAccountId: 10001, stickType: 0 });
  const { accTot } = await mia('/mall/ranking/list', { type: 1001 });
  expect(accTot.data).toMatchObject({ stickDayCount: 1, stickDayStatus: 0 });
  const { nickname: name } = world.accounts.get(10002)!;
  const { systemListVo } = await mia('/user/chat/list');
  expect(systemListVo).toMatchObject({ unreadNum: 1, status: 55, systemRecordInfo: { name } });
});

it('shows new pictures and a new voice to others only after their review', async () => {
  const voiceSign = { voiceUrl: 'custom/voice/4/2.wav', timeLength: 4 };
  const before = world.guide.headImage;
  const seen = () => {
    const { headImage, background, voiceSign: voice } = world.recordFor(world.guide, world.guide);
    return [headImage, background, voice?.voiceUrl];
  };
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  world.reviewMs = MINUTE_MS;
  onTestFinished(() => {
    world.reviewMs = 0;
    vi.useRealTimers();
  });
  const { accTot } = await mia('/user/info/update/common/new', {
    headImage: 'new.jpg',
    background: 'sea.jpg',
    voiceSign,
  });
  expect(accTot.data).toMatchObject({
    headImage: before,
    newHeadImage: 'new.jpg',
    newBackground: 'sea.jpg',
    newVoiceSign: voiceSign,
  });
  for (const media of ['sea.jpg', voiceSign.voiceUrl]) expect(seen()).not.toContain(media);
  vi.advanceTimersByTime(MINUTE_MS);
  expect(seen()).toEqual(['new.jpg', 'sea.jpg', voiceSign.voiceUrl]);
  expect(ownRecord(world.guide)).toMatchObject({ newHeadImage: '', newBackground: '', newVoiceSign: {} });
  // An unchanged photo needs no review.
  await mia('/user/info/update/common/new', { headImage: 'new.jpg' });
  expect(ownRecord(world.guide)).toMatchObject({ newHeadImage: '' });
  // A removed recording doesn't come back.
  await mia('/user/info/update/common/new', { voiceSign: { ...voiceSign } });
  await mia('/user/info/update/common/new', { voiceSign: { voiceUrl: null } });
  vi.advanceTimersByTime(MINUTE_MS);
  expect(seen()).toEqual(['new.jpg', 'sea.jpg', undefined]);
  // Phones that know it only forget it if the record says so.
  expect(world.recordFor(world.guide, world.guide)).toMatchObject({ voiceSign: {} });
});

it('counts every action that a task needs', async () => {
  const user = world.createAccount({ nickname: 'Nia', sex: 2 });
  const nia = as(user.id);
  const statuses = async () => {
    const { taskTot } = await nia('/encourage/task/userTaskList/daily');
    const { groTaskTot } = await nia('/encourage/task/userTaskList/growth');
    return [...taskTot.list, ...groTaskTot.list].map(({ status }: { status: number }) => status);
  };
  expect(new Set(await statuses())).toEqual(new Set([0]));
  const others = [...world.accounts.values()].filter((account) => account !== user).slice(0, 5);
  const [first] = others;

  const { id: postId } = await nia('/post/create/v2', { content: 'Listen', voice: { url: 'a' } });
  const liked = world.posts.all.find(({ id }) => id !== postId)?.id;
  await nia('/post/like/common', { postId: liked, status: 1 });
  await nia('/post/create/post/comment', { postId: liked, content: 'Hi' });
  await nia('/encourage/intimacyTask/addChatRecord', { otherAccountId: first?.id });
  await nia('/game/trtc/room/create/common', { name: 'Nia sings' });
  const party = world.parties.ownedBy(user.id)!;
  await nia('/game/user/room/browse/time');
  party.openedAt -= 180_000;
  await nia('/game/user/room/browse/time');
  await nia('/mall/sendGift/send', { realId: party.id, target: first?.id, tipGiftId: 10001 });

  const voiceSign = { voiceUrl: 'custom/voice/4/1.wav', timeLength: 4 };
  const words = { birthday: '2001/04/05', city: 'Lisbon', signature: 'Sings' };
  await nia('/user/info/update/common/new', { ...words, voiceSign, userTagIdList: [1, 2, 3] });
  for (const circleId of [1, 2, 3]) world.circles.join(circleId, user);
  for (const other of others)
    for (const pair of [
      [user, other],
      [other, user],
    ] as const)
      world.follow(...pair, true);
  Object.assign(world.cards.put(user, 'Who sings with me?', ''), { status: 1 });
  receive(user, [[FIRST_TOP_UP, 1]], world.now());
  expect(new Set(await statuses())).toEqual(new Set([1]));
  // Together the tasks of a day open all of its boxes.
  expect(new Set(world.tasks.boxes(user.id).map(({ status }) => status))).toEqual(new Set([1]));
});

it('hides the age of users who have chosen so', async () => {
  const ageSeen = async () => (await mia('/user/userInfo/get', { userId: 10002 })).userInfo.showAge;
  expect(await ageSeen()).toBe(1);
  await leo('/user/config/privacy/update', { showAge: 0 });
  expect(await ageSeen()).toBe(0);
});

it.each([
  ['the day before a birthday', '2001/12/31', '2026-12-30', '2002/06/01'],
  ['the birthday itself', '2001-12-30', '2026-12-30', '2001/06/01'],
  ['a reader where it is still New Year’s Eve', '2008/06/01', '2027-01-01', '2008/07/01'],
  ['a minor', '2008/12/31', '2026-12-30', undefined],
])('tells others no birthday, only the age: %s', (_case, birthday, today, told) => {
  expect(birthdayForOthers(birthday, today)).toBe(told);
});

it('highlights the search word without letting names inject markup', async () => {
  await leo('/user/info/update/common/new', { nickname: '<b>Leo' });
  const { userList, isEmpty } = await mia('/post/search/common', { keyword: 'leo', type: 4 });
  expect(userList.data[0].highLightName).toBe('<span>&#60;b&#62;<span style="color:#6256D0">Leo</span></span>');
  expect([isEmpty, userList.totalCount]).toEqual([0, 1]);
  expect((await mia('/post/search/common', { keyword: 'zzz' })).isEmpty).toBe(1);
});

it("translates what simulated users say, and reports what it can't translate", async () => {
  const translated = async (messageContent: string) =>
    mia('/community/common/translate', { messageContent, targetLanguage: 'en' });
  expect(await translated('我也是。')).toMatchObject({ status: 0, data: 'Same here.' });
  expect(await translated('%#0 我也是。@^#0<br>Qapla!')).toMatchObject({ data: '%#0 Same here.@^#0<br>Qapla!' });
  expect(await translated('Qapla!')).toMatchObject({ status: 1 });
});

it('hides users whose account was deleted for good, with their posts, but keeps what others wrote with them', async () => {
  const gone = world.createAccount({ nickname: 'Gone Girl' });
  world.follow(world.guide, gone, true);
  world.talks.write(gone, world.guide, 'TEXT', 'Goodbye');
  const { id: postId } = world.posts.publish(gone, { content: 'My last post' });
  world.follow(gone, world.guide, true);
  const lastFan = async () => (await mia('/user/chat/list')).fan?.anotherId;
  const look = async () => [
    await mia('/user/userInfo/get/common', { userId: gone.id }),
    await mia('/post/detail/common', { postId }),
    (await mia('/post/search/common', { keyword: 'Gone Girl', type: 4 })).userList.totalCount,
    (await mia('/user/find/myFollow')).some(({ userId }: { userId: number }) => userId === gone.id),
    (await mia('/user/userIm/imInfos')).find(({ rid }: { rid: string }) => rid === gone.uid)?.nickname,
  ];
  // Until then it can be restored.
  gone.leavesAt = world.now() + 60_000;
  expect([...(await look()).slice(2), await lastFan()]).toEqual([1, true, 'Gone Girl', gone.id]);
  gone.leavesAt = world.now();
  const left = [101, 601, 0, false, 'Deleted account', expect.not.toBeOneOf([gone.id])];
  expect([...(await look()), await lastFan()]).toEqual(left);
  await mia('/user/userIm/updataImInfo/new', { rid: gone.uid, recAccountId: gone.id, status: 0 });
  expect((await look()).at(-1)).toBeUndefined();
});

it('leads those who follow an invitation to the partner game into the hall of the player who has sent it', async () => {
  const player = 10_020;
  const { key } = await as(player)('/post/postShareCreate', { postId: 'gameroom', type: 2 });
  const page = await (await request(`/pages/share/?${key}`)).text();
  const [, code = ''] = page.match(/'H5JoinGame:([^']+)'/) ?? [];
  expect(JSON.parse(JSON.parse(code).ext)).toEqual({ roomId: world.games.castle.hallOf(player)?.id });
});

it('finds the person who is meant first: by their whole name, then among friends', async () => {
  const strangers = ['Juno Moon', 'Juno Star', 'Juno'].map((nickname) => world.createAccount({ nickname, sex: 2 }));
  const friend = world.createAccount({ nickname: 'Little Juno', sex: 2 });
  world.follows.set(10001, friend.id, true);
  world.follows.set(friend.id, 10001, true);
  const found = await mia('/user/userInfo/search', { searchCriteria: 'juno ', currentPage: 1 });
  const ids = (found as { userId: number }[]).map(({ userId }) => userId);
  expect(ids).toEqual([strangers[2]?.id, friend.id, strangers[0]?.id, strangers[1]?.id]);
});
