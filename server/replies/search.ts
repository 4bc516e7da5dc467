import { Parser } from 'htmlparser2';
import { isLong } from '../../src/data/config/posts';
import { holds } from '../../src/data/locale/finding';
import { SEARCH_PAGES, type Wanted } from '../../src/data/requests/search';
import { GAME_CIRCLE, GAME_GROUP } from '../community/gameCircle';
import type { Post } from '../community/posts';
import { type Id, isSame } from '../ids';
import type { Call, Router } from '../router';
import type { Arrived } from '../rowTypes';
import { circleRecord } from './circles';
import { postPage } from './feedPages';
import { peopleNamed, personRecord } from './friends';
import { highlight, pageOf } from './lists';
import { topicRecord } from './topics';

const KINDS = { posts: 1, circles: 2, topics: 3, people: 4, suggestions: 5 } as const;
const BY_HEAT = 1;

type Search = Call<Arrived<Wanted>>;

/** What readers see of a formatted text. */
function lettersOf(html: string): string {
  const texts: string[] = [];
  new Parser({ ontext: (text) => texts.push(text) }).end(html);
  return texts.join('');
}
const wordsOf = (post: Post): string => `${post.title} ${isLong(post) ? lettersOf(post.content) : post.content}`;

/** Searches texts and topics. */
function foundPosts({ world, me, body }: Search): Post[] {
  const { keyword, circleId, circleClassify = -1, sortType } = body;
  const isOfGame = (post: Post): boolean => post.circleId === GAME_CIRCLE && circleClassify === GAME_GROUP;
  const topics = world.circles.topics.filter(({ gambitName }) => holds(gambitName, keyword));
  const isMeant = (post: Post): boolean =>
    holds(wordsOf(post), keyword) || topics.some(({ gambitId }) => post.gambitIds.includes(gambitId));
  const posts = world.posts
    .for(me)
    .filter(isMeant)
    .filter((post) => !circleId || post.circleId === Number(circleId))
    .filter((post) => circleClassify < 0 || isOfGame(post));
  return sortType === BY_HEAT ? posts.sort((a, b) => b.likes.size - a.likes.size) : posts;
}
/** A search for everything is continued by searching only for posts. */
function postsFor(call: Search) {
  const found = foundPosts(call);
  if (call.body.type) return { isFound: !!found.length, postList: postPage(call, found) };
  const others = call.world.posts
    .for(call.me)
    .filter((post) => !found.includes(post) && post.createAccountId !== call.me.id);
  const page = postPage(call, [...found, ...others]);
  const isMatch = ({ id }: { id?: Id }): boolean => found.some((post) => isSame(post.id, id));
  return {
    isFound: !!found.length,
    postList: page.filter(isMatch),
    recommendPostList: page.filter((post) => !isMatch(post)),
  };
}
function foundCircles(call: Search) {
  const circles = call.world.circles.circles.filter(({ name }) => holds(name, call.body.keyword));
  return marked(
    call,
    circles.map((circle) => ({ ...circleRecord(circle, call), highLightName: circle.name })),
    ({ circleId }) => circleId,
  );
}
function foundTopics(call: Search) {
  const topics = call.world.circles.topics.filter(({ gambitName }) => holds(gambitName, call.body.keyword));
  return marked(
    call,
    topics.map((topic) => ({ ...topicRecord(topic, call), highLightName: topic.gambitName })),
    ({ gambitId }) => gambitId,
  );
}
function foundPeople(call: Search) {
  const people = peopleNamed(call, call.world.whoOf([...call.world.accounts.keys()]), call.body.keyword).map(
    ({ person, name }) => ({ ...personRecord(person, call), isLogin: Number(person === call.me), highLightName: name }),
  );
  return marked(call, people, ({ userId }) => userId);
}
/** One page, with the search text highlighted in the names. */
function marked<Row extends { highLightName: string }>(call: Search, rows: readonly Row[], idOf: (row: Row) => Id) {
  const data = pageOf(call, rows, idOf).map((row) => ({
    ...row,
    highLightName: highlight(row.highLightName, call.body.keyword ?? ''),
  }));
  return { totalCount: rows.length, data };
}

const MOST_POPULAR = 10;
/** The topics with the most posts and readers. */
const popular = ({ world }: Search) =>
  world.circles.topics
    .map(({ gambitId: relId, gambitName: topSearchName, gambitTypeName }) => {
      const posts = world.posts.all.filter(({ gambitIds }) => gambitIds.includes(relId));
      const hot = posts.reduce((sum, { likes }) => sum + 1 + likes.size, 0);
      return { type: 0, relId, topSearchName, gambitTypeName, hot };
    })
    .filter(({ hot }) => hot)
    .sort((a, b) => b.hot - a.hot)
    .slice(0, MOST_POPULAR);

/** Popular search terms: the most active topics and circles. */
function lookedFor(call: Search) {
  const circles = call.world.circles.circles
    .map((circle) => circleRecord(circle, call))
    .filter(({ postCount }) => postCount)
    .map(({ circleId: relId, name: topSearchName, hot }) => ({ type: 0, relId, topSearchName, hot }));
  const all = [...popular(call), ...circles];
  return all.sort((a, b) => b.hot - a.hot).slice(0, MOST_POPULAR);
}

/** Searches and popular search terms. */
export function search(router: Router): void {
  const { reads } = router.community();

  reads(SEARCH_PAGES.getHotSearch, popular);
  reads(SEARCH_PAGES.getHot2Search, lookedFor);
  reads(SEARCH_PAGES.searchCommon, (call) => {
    const { type = 0 } = call.body;
    const wants = (kind: number) => !type || type === kind || (type === KINDS.suggestions && kind !== KINDS.posts);
    /** Each type of result has its own pages. */
    const ask = <Kind>(kind: keyof typeof KINDS, find: (call: Search) => Kind): Kind | undefined =>
      wants(KINDS[kind]) ? find({ ...call, path: `${call.path} ${kind}` }) : undefined;
    const { isFound = false, ...posts } = ask('posts', postsFor) ?? {};
    const others = {
      circleList: ask('circles', foundCircles),
      gambitList: ask('topics', foundTopics),
      userList: ask('people', foundPeople),
    };
    const isEmpty = !isFound && !Object.values(others).some((rows) => rows?.totalCount);
    return { ...posts, ...others, isEmpty: Number(isEmpty) };
  });
}
