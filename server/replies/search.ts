import { GAME_CIRCLE, GAME_GROUP } from '../community/gameCircle';
import type { Post } from '../community/posts';
import type { Call, Router } from '../router';
import { circleRecord } from './circles';
import { postPage, shownTo } from './feedPages';
import { personRecord } from './friends';
import { highlight, holds, pageOf } from './lists';
import type { Filter } from './posts';
import { topicRecord } from './topics';

interface Body extends Filter {
  keyword?: string;
  /** One of `KINDS`; without it, all of them. */
  type?: number;
  sortType?: number;
  /** The game whose circles are meant; less than 0 for all. */
  circleClassify?: number;
}
const KINDS = { posts: 1, circles: 2, topics: 3, people: 4, suggestions: 5 } as const;
const BY_HEAT = 1;

type Search = Call<Body>;

function foundPosts(call: Search): Post[] {
  const { circleId, circleClassify = -1, sortType } = call.body;
  const isOfGame = (post: Post): boolean => post.circleId === GAME_CIRCLE && circleClassify === GAME_GROUP;
  const posts = shownTo(call, call.world.posts.all)
    .filter(({ title, content }) => holds(`${title} ${content}`, call.body.keyword))
    .filter((post) => !circleId || post.circleId === Number(circleId))
    .filter((post) => circleClassify < 0 || isOfGame(post));
  return sortType === BY_HEAT ? posts.sort((a, b) => b.likes.size - a.likes.size) : posts;
}
function foundCircles(call: Search) {
  const circles = call.world.circles.circles.filter(({ name }) => holds(name, call.body.keyword));
  return marked(
    call,
    circles.map((circle) => circleRecord(circle, call)),
    ({ name }) => name,
  );
}
function foundTopics(call: Search) {
  const topics = call.world.circles.topics.filter(({ gambitName }) => holds(gambitName, call.body.keyword));
  return marked(
    call,
    topics.map((topic) => topicRecord(topic, call)),
    ({ gambitName }) => gambitName,
  );
}
function foundPeople(call: Search) {
  const people = [...call.world.accounts.values()].filter(
    ({ nickname }) => nickname && holds(nickname, call.body.keyword),
  );
  return marked(
    call,
    people.map((one) => ({ ...personRecord(one, call), isLogin: Number(one === call.me) })),
    ({ nickname = '' }) => nickname,
  );
}
/** One page of them, with what was looked for marked in their names. */
function marked<Row extends object>({ body }: Search, rows: readonly Row[], nameOf: (row: Row) => string) {
  const data = pageOf(rows, body).map((row) => ({ ...row, highLightName: highlight(nameOf(row), body.keyword ?? '') }));
  return { totalCount: rows.length, data };
}

const hot = ({ world }: Search) =>
  world.circles.topics.map(({ gambitId: relId, gambitName, gambitTypeName }, index) => ({
    type: 0,
    relId,
    topSearchName: gambitName,
    gambitTypeName,
    hot: 900 - index * 120,
  }));

/** What can be looked for, and what others look for. */
export function search(router: Router): void {
  const on = (path: string, run: (call: Search) => unknown) => router.on<Body>('community', `/post/${path}`, run);

  on('plaza/topSearch/list', hot);
  on('plaza/topSearch/search/list', hot);
  on('search/common', (call) => {
    const { type = 0 } = call.body;
    const wants = (kind: number) => !type || type === kind || (type === KINDS.suggestions && kind !== KINDS.posts);
    const found = {
      ...(wants(KINDS.posts) && { postList: postPage(call, foundPosts(call)) }),
      ...(wants(KINDS.circles) && { circleList: foundCircles(call) }),
      ...(wants(KINDS.topics) && { gambitList: foundTopics(call) }),
      ...(wants(KINDS.people) && { userList: foundPeople(call) }),
    };
    const isEmpty = Object.values(found).every((rows) => !('data' in rows ? rows.data : rows).length);
    const others = isEmpty ? { recommendPostList: postPage(call, call.world.posts.all) } : {};
    return { ...found, ...others, isEmpty: Number(isEmpty) };
  });
}
