/*
 * Checks how posts are written, forwarded, hidden, ranked, pinned and found, mostly through
 * requests of logged-in accounts and partly on the world itself. The tests share one world, so
 * many of them take their posts out again and undo what they hid. Posts are made by a helper that
 * gives them every trait the lists select by, and another helper reads the ids from the different
 * shapes of answers.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { PostType } from '../src/data/config/posts';
import { DAY_MS } from '../src/data/durations';
import { letterOf } from './community/letters';
import type { Post } from './community/posts';
import type { Account, Person } from './community/world';
import { openCommunity } from './testing';

const { world, post } = openCommunity();

const tokens = new Map<Account, string>();
/**
 * Logs an account in at its first request and uses the same token from then on. Only the data of
 * the answer is returned.
 */
async function ask(who: Account, path: string, body: object = {}) {
  const token = tokens.get(who) ?? world.logins.start(who, 'community');
  tokens.set(who, token);
  return (await post(`/community/post/${path}`, body, { token })).data;
}

interface Row {
  id: number;
}
interface Reply {
  postListTot?: { map: Record<string, { list: number[] }> };
  data?: Row[];
  postList?: Row[];
  recommendPostList?: Row[];
}
/**
 * Lists come in several shapes: a bare array, ids under the first key of postListTot, rows in
 * data, or found posts followed by recommended ones. The order is kept, since tests compare it.
 */
function idsIn(reply: Reply | Row[]): number[] {
  if (Array.isArray(reply)) return reply.map(({ id }) => id);
  const { postListTot, data, postList = [], recommendPostList = [] } = reply;
  if (postListTot) return Object.values(postListTot.map)[0]?.list ?? [];
  return (data ?? [...postList, ...recommendPostList]).map(({ id }) => id);
}

const [, author, other, hidden, reader] = [...world.accounts.values()] as [Person, Person, Person, Person, Person];
const GAME = 6;
const BOUQUET = 10003;
const GUIDES = 13;
const TOPIC = 4;
const WORD = 'zebra';
/**
 * Adds a post directly, without a request. Circle, topic, column, place and search word are all
 * set, so one post can turn up in each of the lists below; given replaces single traits.
 */
const write = (by: Account, given: Partial<Post> = {}): Post =>
  world.posts.add(by, {
    content: `One more ${WORD}`,
    circleId: GAME,
    gambitIds: [TOPIC],
    column: { id: GUIDES },
    globalCityAdr: WORD,
    ...given,
  });

it('answers a like with the post as it is now, so that a wrong heart mends itself', async () => {
  const liked = write(author);
  // Two hearts are there, and the reader takes one back with status 0. The answer has to show the
  // one that is left.
  for (const { id } of [other, reader]) liked.likes.add(id);
  const { postListTot } = await ask(reader, 'like/common', { postId: liked.id, status: 0 });
  const [{ map }] = Object.values(postListTot.map) as [{ map: Record<number, object> }];
  expect(map[liked.id]).toMatchObject({ isLike: 0, postLikeCount: 1 });
});

it('keeps long posts as they were written, without pictures from elsewhere, and takes nothing out of other texts', async () => {
  const publish = async (type: PostType, content: string) => {
    await ask(author, 'create/v2', { type, title: 'A day', content });
    // New posts stand at the front, so the one just published is the first. The cleanups with
    // splice(0, n) rely on this as well.
    return world.posts.all[0]?.content;
  };
  const divider = (host: string) => `<div><img class="split_line" src="${host}resource/ui/4f.png"></div><br>`;
  const rest =
    '<b>Hi [xhua]</b> <a href="https://a.org/?q=1&amp;r">there</a><img style="width: 100%; height: 9px;" src="custom/a.png"><br>';
  // The address of the own server is cut from the picture, which leaves a path that works on any
  // host. Everything else, even the escaped ampersand and the style, must come back unchanged.
  expect(await publish(PostType.long, divider('http://localhost:4173/') + rest)).toBe(divider('') + rest);
  // Each sample writes a picture in an unusual way: a bracket inside a quoted value, a slash or
  // tab where none is expected, a path that climbs out of its folder, or a tag within a tag, whose
  // removal could put the outer one together.
  for (const strange of [
    '<img alt=">" src="https://b.org/c.png">',
    '<img/src=https://b.org/c.png>',
    '<img src="\thttps://b.org/c.png">',
    '<img src="https://b.org/files/../c.png">',
    '<img src="custom/../../test/sms/live?1">',
    '<img src="custom/%2e%2e/c.png">',
    '<<img src=//b.org>img src="https://b.org/c.png">',
  ]) {
    // A soft check goes on after a failure, so one run names all samples that get through.
    expect.soft(await publish(PostType.question, `Look${strange}`)).not.toMatch(/<img[^<>]*\ssrc/);
  }
  // A short post is plain text, so what looks like a tag belongs to the words.
  const plain = 'Write <img src="https://a.org/b.png"> there';
  expect(await publish(PostType.short, plain)).toBe(plain);
  // One long post, seven questions and one short post make nine.
  world.posts.all.splice(0, 9);
});

it('keeps the last notes of a post that was forwarded again and again, and refuses endless ones', async () => {
  let post = write(author);
  // Each round forwards the result of the one before, so a single chain of 14 notes grows, not 14
  // copies of the first post.
  for (let count = 1; count < 15; count++) post = world.posts.forward(other, post.id, { content: `No. ${count}` });
  // Ten notes remain, the newest first: No. 14 down to No. 5.
  expect(post.forwardList?.map(({ content }) => content)).toEqual(
    Array.from({ length: 10 }, (_, at) => `No. ${14 - at}`),
  );
  // That is 120,000 characters, too many for a short post but accepted for a long one. The refusal
  // is swallowed below, and the check then looks at what was stored.
  const stickers = '[xhua]'.repeat(20_000);
  for (const type of [PostType.short, PostType.long])
    await ask(author, 'create/v2', { type, title: 'Hi', content: stickers }).catch(() => {});
  expect(world.posts.all.filter(({ content }) => content === stickers).map(({ type }) => type)).toEqual([
    PostType.long,
  ]);
  world.posts.all.splice(0, 16);
});

// Each case has a way to hide the original, a way to undo it, and the notes still seen afterwards.
// A circle hides just the one post, so its author's own note stays; in the other cases the author
// is out of sight and the note Mine goes too.
it.each<[string, (original: Post) => void, (original: Post) => void, seen: string[]]>([
  ['is hidden by its circle', (post) => (post.isSunk = 1), () => {}, ['Look', 'Mine']],
  [
    'is by somebody whose posts the reader hides',
    () => world.posts.hide(reader.id, author.id, true),
    () => world.posts.hide(reader.id, author.id, false),
    ['Look'],
  ],
  [
    'is by somebody whom the reader has blocked in a chat',
    () => world.talks.shield(reader.id, author.id, false, true),
    () => world.talks.shield(reader.id, author.id, false, false),
    ['Look'],
  ],
  [
    'is by somebody who has blocked the reader',
    () => world.talks.shield(author.id, reader.id, false, true),
    () => world.talks.shield(author.id, reader.id, false, false),
    ['Look'],
  ],
])('passes nothing on of a post that %s', async (_case, hide, show, seen) => {
  // Builds a chain of three: the original, its author's forward with Mine, and a friend's forward
  // with Look, which is the one the reader opens.
  const original = write(author);
  const own = world.posts.forward(author, original.id, { content: 'Mine' });
  const { id } = world.posts.forward(other, own.id, { content: 'Look' });
  const sharing = { contents: [{ type: 'SHARE_POST', value: { id: original.id } }] };
  // Collects the three ways by which the original could reach the reader: inside the forwarding
  // post, as a card in a chat message, and through the notes of the chain.
  const read = async () => {
    const { originPost, forwardList } = await ask(reader, 'detail', { postId: id });
    const message = letterOf({ world, from: other, to: reader, chatType: 1 }, sharing, false);
    const card = JSON.parse(String(message?.contents[0]?.value));
    return [originPost.content, card.content, forwardList.map((note: { content: string }) => note.content)];
  };
  expect(await read()).toEqual([original.content, original.content, ['Look', 'Mine']]);
  hide(original);
  expect(await read()).toEqual([undefined, undefined, seen]);
  // Hiding must not destroy anything, and the next case needs the same accounts without any block.
  show(original);
  world.posts.all.splice(0, 3);
});

it('keeps a shared post in the chat of its sender, whose friend has hidden its author', () => {
  const { id, content } = write(author);
  const sharing = { contents: [{ type: 'SHARE_POST', value: { id } }] };
  world.posts.hide(reader.id, author.id, true);
  const message = letterOf({ world, from: other, to: reader, chatType: 1 }, sharing, false)!;
  const cardFor = (one: Account) => {
    // The letter is made with the receiver in mind and so lacks the hidden text, as the test above
    // shows. It is the view for one account that gives the sender the whole card again.
    const { contents } = world.masks.contentFor(one, `1:${other.uid},${reader.uid}:1`, message) as typeof message;
    return JSON.parse(String(contents[0]?.value));
  };
  expect([cardFor(other).content, cardFor(reader).content]).toEqual([content, undefined]);
  world.posts.hide(reader.id, author.id, false);
  world.posts.all.splice(0, 1);
});

it('quotes no post to those whom it mentions and who have hidden its author', () => {
  world.posts.hide(reader.id, author.id, true);
  const { id } = world.posts.publish(
    author,
    { content: 'You two!' },
    [reader, other].map((one) => ({ accountId: one.id })),
  );
  // Looks for a note about this very post, since the shared world may hold others.
  const isTold = (one: Account) => world.notes.of(one, 'interaction').some(({ postId }) => postId === id);
  expect([reader, other].map(isTold)).toEqual([false, true]);
  world.posts.hide(reader.id, author.id, false);
  world.posts.all.splice(0, 1);
});

/** All lists of the community that can contain these posts. */
const LISTS: Readonly<Record<string, readonly [path: string, wish?: object]>> = {
  'the newest': ['plaza/post/list/common2'],
  'the square': ['piazza/recommend/common'],
  'whom one follows': ['friend/forwardPost/list/common'],
  'a circle, by replies': ['list/v2/common', { circleId: GAME, orderType: 2 }],
  'what a circle recommends': ['piazza/getCircleRecommend/common', { circleId: GAME }],
  'the hottest of a circle': ['user/post/list/common', { circleId: GAME, type: 0 }],
  'the hottest of a topic': ['plaza/gambit/post/list/common', { gambitId: TOPIC, catalogType: 0 }],
  'a place': ['position/common', { globalCityAdr: WORD, catalogType: 1 }],
  'a column': ['circle/column/customList', { circleId: GAME, columnId: GUIDES, orderType: 2 }],
  'a page without the data model': ['list/v2', { circleId: GAME }],
  'a search': ['search/common', { keyword: WORD, type: 1 }],
  'a search for everything': ['search/common', { keyword: WORD, type: 0 }],
};

it.each(['the square', 'what a circle recommends', 'the hottest of a circle'])(
  'gifts lift a post in %s',
  async (list) => {
    const [path, wish] = LISTS[list]!;
    const [old, recent] = [write(author), write(author)];
    // The older post is two days old and without likes, the other one day old with a like, so the
    // first order is certain. Only the gifts can turn it round.
    old.createTime -= 2 * DAY_MS;
    recent.createTime -= DAY_MS;
    recent.likes.add(other.id);
    // Other posts may be in the list, so just these two are compared.
    const order = async () =>
      idsIn(await ask(reader, path, { ...wish, pageSize: 99 })).filter((id) => [old.id, recent.id].includes(id));
    expect(await order()).toEqual([recent.id, old.id]);
    // The post id ties the gifts to the old post; both posts have the same author.
    world.gifts.remember(other, author, BOUQUET, 99, 0, { postId: old.id });
    expect(await order()).toEqual([old.id, recent.id]);
    world.posts.all.splice(0, 2);
  },
);

describe('reading page after page', () => {
  let visible: number[];
  let unseen: number[];
  beforeEach(() => {
    world.posts.all.splice(0);
    world.posts.hide(reader.id, hidden.id, true);
    // Without following both authors, the list of followed people would have nothing to show.
    for (const account of [author, other]) world.follows.set(reader.id, account.id, true);
    // Seven of sixty are invisible: the first one, one at the end of a page, several in a row.
    const unseenAt = new Map<number, [Account, Partial<Post>]>([
      [0, [hidden, {}]],
      [9, [author, { isBlocked: 1 }]],
      [10, [author, { isSunk: 1 }]],
      [11, [hidden, {}]],
      [30, [author, { isBlocked: 1 }]],
      [31, [author, { isSunk: 1 }]],
      [59, [hidden, {}]],
    ]);
    [visible, unseen] = [[], []];
    // Written backwards, so that the post at 0 is the newest and stands first in a list by time.
    // The visible ids are thus collected from the oldest to the newest: 53 of them, or six pages
    // with three posts on the last.
    for (let at = 59; at >= 0; at--) {
      const [by, given] = unseenAt.get(at) ?? [at % 2 ? author : other, {}];
      (unseenAt.has(at) ? unseen : visible).push(write(by, given).id);
    }
  });

  it.each(Object.entries(LISTS))('shows each post once in %s', async (_name, [path, wish]) => {
    const seen: number[] = [];
    // Eight pages are more than enough; the loop normally ends at the first page that is not full.
    for (let currentPage = 1; currentPage < 9; currentPage++) {
      const page = idsIn(await ask(reader, path, { ...wish, time: 1, currentPage, pageSize: 10 }));
      seen.push(...page);
      if (page.length < 10) break;
      // Meanwhile a new post appears, an old one gets likes and comments, and one that was already read is deleted.
      write(author);
      // Picks one of the oldest posts, which a list by time has yet to show. Its new likes and
      // comment would lift it in lists by heat or replies, onto pages already read, and it would
      // be missed if the order were worked out anew.
      const late = world.posts.find(visible[currentPage])!;
      for (let by = 0; by < 50; by++) late.likes.add(by);
      world.posts.comments.add(other, { postId: late.id, content: 'Still true.' });
      // Taking out a post that was read moves later ones up by one, so pages counted from the
      // start of the current list would skip a post.
      if (currentPage === 2)
        world.posts.delete(seen[0], world.accounts.get(world.posts.find(seen[0])!.createAccountId)!);
    }
    // Lists differ in their order, so ids are sorted before comparing. Posts written during the
    // reading may appear or not and are left out here, but the next check allows no repeats among
    // them either.
    expect(seen.filter((id) => visible.includes(id)).sort((a, b) => a - b)).toEqual(visible);
    expect([new Set(seen).size, seen.filter((id) => unseen.includes(id))]).toEqual([seen.length, []]);
  });
});

it('pins up to three posts of a circle, the last one first, and tells authors about their posts', async () => {
  const circle = world.circles.need(1);
  const owner = world.accounts.get(circle.ownerId)!;
  // The writer is not the owner, because the notices at the end are about what the owner does to
  // somebody else's posts.
  const writer = [...world.accounts.values()].find((one) => one !== owner && one !== world.guide)!;
  const [first, ...others] = [1, 2, 3, 4].map(() => write(writer, { circleId: 1 }));
  const mark = (path: string, post?: Post, status = 1) => ask(owner, path, { postId: post?.id, status });
  // Three posts fill the places at the top, so the fourth is turned down and its isTop stays 0.
  for (const post of [...others, first]) await mark('top', post);
  const onTop = async () => idsIn(await ask(reader, 'top/list', { circleId: 1 }));
  const pinned = others.map(({ id }) => id).reverse();
  expect([await onTop(), first?.isTop]).toEqual([pinned, 0]);
  // Frees a place, so that only being hidden can keep the next post from the top.
  await mark('top', others[0], 0);
  const sink = (isSunk: number) => Object.assign(first!, { isSunk });
  sink(1);
  await mark('top', first);
  expect(await onTop()).toEqual(pinned.slice(0, 2));
  sink(0);
  await mark('top', first);
  expect(await onTop()).toEqual([first?.id, ...pinned.slice(0, 2)]);

  // Marking, unmarking and marking again must leave one notice, not two. The comparison also fixes
  // the length of the list: the deletion comes first as the newest, and pinning adds nothing.
  for (const status of [1, 0, 1]) await mark('essence', first, status);
  await ask(owner, 'delete/recover', { postId: others[1]?.id });
  expect(world.notes.of(writer, 'sys')).toMatchObject([{ status: 2 }, { status: 1, more: { relId: first?.id } }]);
});

it('shows a post under the tab that its author has chosen', async () => {
  const QUESTIONS = 4;
  const said = { content: 'Who has seen the key?', circleId: GAME };
  // The same text is posted twice, with and without a tab, so the choice of the tab is the only
  // difference.
  const [chosen, other] = [
    await ask(reader, 'create/v2', { ...said, categoryId: QUESTIONS }),
    await ask(reader, 'create/v2', said),
  ];
  const shown = idsIn(await ask(reader, 'list/v2/common', { circleId: GAME, categoryId: QUESTIONS }));
  expect([shown.includes(chosen.id), shown.includes(other.id)]).toEqual([true, false]);
});

it('finds posts by topic and loads more pages; an unknown topic has none', async () => {
  const find = (keyword: string, currentPage = 1) => ask(reader, 'search/common', { keyword, type: 0, currentPage });
  const [post] = [write(author, { content: 'White roofs', gambitIds: [TOPIC] })];
  // The search words are the name of the topic and do not occur in the text, so the post can only
  // be found through its topic. Recommended posts fill the page up to ten.
  const { postList, recommendPostList, isEmpty } = await find('First snow');
  expect([idsIn(postList)[0], postList.length + recommendPostList.length, isEmpty]).toEqual([post.id, 10, 0]);
  expect(await find('no such word')).toMatchObject({ postList: [], isEmpty: 1 });
});

it('searches the text of long posts, not their formatting', async () => {
  // The word hidden is split by a tag and the text has escaped characters, so a search must join
  // and decode them first. The words color and stairs occur only in a style and a file name and
  // must not match.
  const content = '<div style="color: red">A hid<b>den</b>&nbsp;door &amp; a key</div><img src="stairs.jpg">';
  const { id } = write(author, { type: PostType.long, content });
  const finds = async (keyword: string) =>
    idsIn((await ask(reader, 'search/common', { keyword, type: 1 })).postList).includes(id);
  expect(await Promise.all(['hidden door & a key', 'color', 'stairs'].map(finds))).toEqual([true, false, false]);
});

it('opens the same riddle from the banner of a game circle, whatever others write there', async () => {
  world.posts.all.splice(0);
  // The riddle is written before the two posts of the other account, one of which is a question as
  // well. Taking the newest post or the newest question would therefore open the wrong one.
  const riddle = write(author, { type: PostType.question });
  write(other);
  write(other, { type: PostType.question });
  expect(await ask(reader, 'activity/list', { circleId: GAME })).toMatchObject([{ contentId: riddle.id }]);
});
