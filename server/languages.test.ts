/*
 * Runs requests against one opened community and checks which language the answers, notices,
 * translations and search results come in, and finally how names are tidied and rude words
 * recognised. The helper below logs an account in and posts as an app in a given language, so one
 * account can ask the same thing as several readers. The tests share one world and its accounts,
 * parties and posts, so what a test switches on or opens for a moment it puts back at its end.
 */
import { expect, it } from 'vitest';
import { asName, isRude } from './community/words';
import { openCommunity } from './testing';

const { world, post } = openCommunity();

/** The answer for a user whose app is in that language. */
async function read(lang: string, path: string, body: object = {}, id = 10001) {
  // Each call starts a new login, and an id without an account falls back to the guide. The
  // language travels with the request, not with the token.
  const token = world.logins.start(world.accounts.get(id) ?? world.guide, 'community');
  return (await post(`/community${path}`, body, { token, lang, packagechannelname: 'web' })).data;
}

/** Names of users are not translated, identifiers of topic types neither, and cities only by the app. */
const NAMES = /"(\w*(nick|user|creator|reply|owner)\w*name|gambitTypeName|singerName|ipCity)":"[^"]*"/gi;
/**
 * Takes the whole text between two quotes around a Chinese character, so that a failing test shows
 * the full sentence.
 */
const CHINESE = /[^"]*[\u4e00-\u9fff][^"]*/g;

it.each<[path: string, body?: object]>([
  ['/post/plaza/topSearch/list'],
  ['/post/plaza/gambit/category/list'],
  ['/post/piazza/recommendCircleList', { pageSize: 20 }],
  ['/post/circle/hot/list'],
  ['/post/catalog/list'],
  ['/post/circle/column/list', { circleId: 6 }],
  ['/post/guard/list', { roleCategoryId: 1 }],
  ['/post/search/common', { type: 1, pageSize: 99 }],
  ['/user/expandWall/list'],
  ['/user/teenager/selection/list', { currentPage: 1, pageSize: 20 }],
  ['/game/starrySky/starList', { starType: 0 }],
  ['/game/trtc/room/list', { pageSize: 20 }],
  ['/game/user/playTogether'],
  ['/user/userIm/imInfos'],
])('%s uses the language of the reader, not of an earlier one', async (path, body = {}) => {
  // The Chinese reader has to come first: a text kept from that answer would then turn up in the
  // English one.
  const chinese = JSON.stringify(await read('zh', path, body));
  const english = JSON.stringify(await read('en', path, body));
  const strangers = english.replace(NAMES, '').match(CHINESE) ?? [];
  expect(strangers).toEqual([]);
  // Without this, an answer with no texts at all would pass the check above.
  if (path !== '/user/userIm/imInfos') expect(chinese.replace(NAMES, '')).toMatch(CHINESE);
});

it('finds parties whose hosts speak the language that the user has chosen abroad', async () => {
  const { guide } = world;
  guide.packageName = 'com.example';
  const page = { type: 'NEW_STYLE', classificationId: '', currentPage: 1, pageSize: 12 };
  const languages = async (searchLang: string, own = 'en') => {
    const { roomDetailTot } = await read(own, '/game/trtc/room/list/pageRefresh/common', { ...page, searchLang });
    return Object.values<{ lang: string }>(roomDetailTot.map).map(({ lang }) => lang);
  };
  // The list for "spa" must hold exactly one party. For "zh" the number doesn't matter, but there
  // must be at least one, as an empty set would differ.
  expect([await languages('spa'), new Set(await languages('zh'))]).toEqual([['spa'], new Set(['zh'])]);
  // Whose language nobody speaks gets English.
  expect(new Set(await languages('ja', 'ja'))).toEqual(new Set(['en']));
  // Later tests use the same guide and expect to find it without a package name.
  guide.packageName = undefined;
});

it('tells readers of a game only where their app has it', () => {
  const { guide, posts } = world;
  const isRead = () => /castle is open/.test(JSON.stringify(posts.for(guide).map(({ content }) => content)));
  // Has to be asked before the package name changes, since the posts are chosen anew at each call.
  const here = isRead();
  guide.packageName = 'com.example';
  expect([here, isRead()]).toEqual([true, false]);
  guide.packageName = undefined;
});

it("shows the other parties also to the owner of the only one in the reader's language", async () => {
  const hans = world.createAccount({ nickname: 'Hans', lang: 'de' });
  const count = async (): Promise<number> => {
    const page = { type: 'NEW_STYLE', classificationId: '', currentPage: 1, pageSize: 12, searchLang: 'de' };
    const { roomDetailTot } = await read('de', '/game/trtc/room/list/pageRefresh/common', page, hans.id);
    return Object.keys(roomDetailTot.map).length;
  };
  const before = await count();
  const own = world.parties.open(hans, { name: 'Abendrunde' });
  // The own party comes on top of all those counted before. If it were enough for its owner, the
  // others would vanish and the count would not be one higher.
  expect([own.langs, await count()]).toEqual([['de', 'zh', 'en'], before + 1]);
  // An open party would stay in the lists that later tests read.
  world.parties.end(own);
});

it('finds the games among the parties by the title that they have there', async () => {
  const found = async (lang: string, value: string): Promise<number> =>
    (await read(lang, '/game/trtc/room/search', { value, currentPage: 1, pageSize: 20 })).length;
  // The words are the same both times and only the reader's language differs, so the search has to
  // go by the title as that reader sees it.
  expect([await found('en', 'behind the door'), await found('zh', 'behind the door')]).toEqual([1, 0]);
});

it('never translates what users write, also where it replaces another text', async () => {
  const [room] = world.parties.rooms.values();
  if (!room) throw new Error('there is no party');
  const told: unknown[] = [];
  // A message without a name leaves undefined in the list, which is what the announcement below
  // has to do.
  world.parties.onTell((_room, _kind, content) => told.push((content as { data?: { name?: string } }).data?.name));
  const nameFor = async (lang: string) => (await read(lang, '/game/trtc/room/detail', { roomId: room.id })).name;
  expect([await nameFor('zh'), await nameFor('en')]).toEqual(['深夜电台', 'Late Night Radio']);
  // Messages to everybody must not contain texts in one guest's language.
  world.parties.announceState(room);
  // The owner renames the room, and both the message to everybody and the Chinese reader must get
  // "Ranking" as it was typed.
  await read('zh', '/game/trtc/room/update/common', { roomId: room.id, name: 'Ranking' }, room.ownerId);
  expect([told, await nameFor('zh')]).toEqual([[undefined, 'Ranking'], 'Ranking']);
});

it('notifies users in their own language, whoever caused the notice', async () => {
  const mei = world.createAccount({ nickname: 'Mei', sex: 2, tagIds: [1] });
  // Mei's account is created without a language; this request is what shows that her app uses
  // Chinese.
  await read('zh', '/user/chat/info', {}, mei.id);
  const told: string[] = [];
  world.notes.onTell((id, { data }) => id === mei.id && told.push(JSON.stringify(data)));
  world.isConnected = (id) => id === mei.id;
  await read('en', '/user/info/update');
  await read('en', '/user/info/update');
  // Exactly one notice, although the same update is sent twice, and in Chinese although the
  // request that caused it was English.
  expect(told).toEqual([expect.stringContaining('爵士')]);
});

it("assumes that users write in their app's language, and translates into English if the reader's is missing", async () => {
  const ana = world.createAccount({ nickname: 'Ana', sex: 2 });
  const luna = world.createAccount({ nickname: 'Luna', sex: 2 });
  await read('spa', '/post/create/v2', { type: 1, content: 'Una tarde tranquila' }, ana.id);
  const [post] = world.posts.all.filter(({ createAccountId }) => createAccountId === ana.id);
  if (!post) throw new Error('the post is gone');
  // The request named no language for the post, so "spa" can only come from the app that sent it.
  expect(world.posts.record(post, luna).lang).toBe('spa');

  const translate = (messageContent: string, targetLanguage: string) =>
    read('en', '/community/common/translate', { messageContent, targetLanguage });
  expect((await translate('上夜班的朋友，早上好。', 'spa')).data).toBe('Good morning from the night shift.');
});

it('offers to translate what real users write only where the phrasebook has it', async () => {
  const [ana, luna] = [world.createAccount({ nickname: 'Ana' }), world.createAccount({ nickname: 'Luna' })];
  const languageSeen = async (value?: string) => {
    const message = { contents: [{ type: 'TEXT', value }] };
    // Without a value nothing is written, which gives the answer for a conversation that is still
    // empty.
    if (value) world.messages.write(luna.uid, `1:${luna.uid},${ana.uid}:${value}`, message);
    return (await read('en', '/user/chat/info', { accountIds: [luna.id] }, ana.id))[0]?.lang;
  };
  await read('zh', '/user/chat/info', {}, luna.id);
  // The reader's own language means that there is nothing to translate. The first sentence of
  // Luna's leaves it at "en", and only the second turns it to "zh".
  expect([
    await languageSeen(),
    await languageSeen('你在哪儿？我迷路了'),
    await languageSeen('火烧云！快看窗外！'),
  ]).toEqual(['en', 'en', 'zh']);
  // One paragraph that the phrasebook has is enough for the whole post to count as Chinese, even
  // beside one that it lacks.
  const content = '<div>我自己写的</div><div>火烧云！快看窗外！</div>';
  const long = world.posts.add(luna, { title: '我的标题', content });
  expect((await read('en', '/post/detail', { postId: long.id }, ana.id)).lang).toBe('zh');
});

it('offers no translation of what simulated users write, as it would stay the same', async () => {
  // An author without a language stands for a simulated user here.
  const post = world.posts.all.find(({ createAccountId }) => !world.accounts.get(createAccountId)?.lang);
  const hans = world.createAccount({ nickname: 'Hans' });
  const languageFor = async (lang: string) => {
    const { postListTot } = await read(lang, '/post/detail/common', { postId: post?.id }, hans.id);
    return postListTot.map.common_9.map[String(post?.id)].lang;
  };
  expect([await languageFor('de'), await languageFor('kor'), await languageFor('cht')]).toEqual(['de', 'kor', 'cht']);
});

it("lists the castle's rooms in the selected language, and those again that a phone already shows", async () => {
  const list = async (choice: object): Promise<number[]> => {
    const { gameYYWZTot } = await read('en', '/game/ma/game/list/common', { currentPage: 1, ...choice });
    return gameYYWZTot.typeMap[1];
  };
  const rooms = await list({ lang: 'en' });
  // With a single room, the slice below would be empty and prove nothing.
  expect(rooms.length).toBeGreaterThan(1);
  expect(await list({ lang: 'spa' })).toEqual(rooms);
  expect(await list({ lang: 'ger' })).toEqual([]);
  // No language is given here, only the rooms to show again, and they come back in the same order.
  expect(await list({ roomIdList: rooms.slice(1) })).toEqual(rooms.slice(1));
});

// Line breaks and runs of spaces become one space, and invisible characters go, even if nothing
// remains. The last names must stay as they are: the joiner dropped from "Leo" holds the astronaut
// emoji together, and Persian needs its non-joiner.
it.each<readonly [entered: string, shown: string]>([
  ['Anna\n\nSystem:   you have won', 'Anna System: you have won'],
  ['Leo\u00ad\u034f\u2800', 'Leo'],
  ['Le\u200do', 'Leo'],
  ['\u3164\u200d', ''],
  ...['👩‍🚀 1️⃣ ❤️ 🏴󠁧󠁢󠁥󠁮󠁧󠁿', 'می‌خواهم', '\u200eمحمد’s Party', 'ณัฐพงษ์'].map((name) => [name, name] as const),
])('the name "%s" is "%s" to others', (entered, shown) => {
  expect(asName(entered)).toBe(shown);
});

it('takes rude words for what they are, whatever stands unseen between their letters', () => {
  // "luck" shares its ending with the others and must still pass.
  expect(['fu\u00adck', 'f\u200du\u3164ck', 'luck'].map(isRude)).toEqual([true, true, false]);
});
