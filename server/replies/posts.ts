import { CFG_ID } from '../../src/data/messages';
import type { SyncData } from '../../src/data/records';
import type { Named, Said } from '../community/comments';
import { isOfKind } from '../community/gameCircle';
import type { Post } from '../community/posts';
import { isRude } from '../community/words';
import type { World } from '../community/world';
import type { Id } from '../ids';
import { type Call, found, Refusal, type Router } from '../router';

export interface Filter {
  currentPage?: number;
  pageSize?: number;
  accountId?: Id;
  createAccountId?: Id;
  circleId?: Id;
  gambitId?: Id;
  postId?: Id;
  categoryId?: Id;
  /** The reader came for it: it stands above the first page. */
  topPostId?: Id;
  globalCityAdr?: string;
  /** Of a topic or a place: 0 the hottest first, 1 the newest. */
  catalogType?: number;
  /** Of a circle: the same, and 2 for the chosen ones. */
  type?: number;
  /** 2: what was talked about last comes first. */
  orderType?: number;
}
const HOTTEST = 0;
export const BY_REPLY = 2;
const CHOSEN = 2;

/** The feeds by their numbers: which posts they show, and whether each person, circle or topic has one of its own. */
export const FEEDS: readonly (readonly [
  path: string,
  type: number,
  shows: (post: Post, call: Call<Filter>) => boolean,
  own?: (filter: Filter) => Id | undefined,
])[] = [
  ['/post/plaza/post/list/common2', 1, () => true],
  ['/post/piazza/recommend/common', 2, () => true],
  ['/post/friend/forwardPost/list/common', 3, (post, { world, me }) => world.follows.has(me.id, post.createAccountId)],
  [
    '/post/list/v2/common',
    5,
    (post, call) => isInCircle(post, call) && isOfKind(post, call.body.categoryId),
    ({ categoryId }) => categoryId,
  ],
  [
    '/post/plaza/gambit/post/list/common',
    6,
    (post, { body }) => post.gambitIds.includes(Number(body.gambitId)),
    ({ catalogType }) => catalogType,
  ],
  ['/post/history/list/common', 7, isBy],
  [
    '/post/user/post/list/common',
    8,
    (post, call) => isInCircle(post, call) && (call.body.type !== CHOSEN || !!post.isEssence),
    ({ type }) => type,
  ],
  ['/post/piazza/getCircleRecommend/common', 11, (post, call) => !!post.circleId && isInCircle(post, call)],
  [
    '/post/position/common',
    12,
    (post, { body }) => !body.globalCityAdr || post.globalCityAdr === body.globalCityAdr,
    ({ catalogType }) => catalogType,
  ],
  ['/post/history/list/commonNew', 13, isBy, ({ accountId, createAccountId }) => accountId ?? createAccountId],
];
function isInCircle({ circleId }: Post, { body }: Call<Filter>): boolean {
  return !body.circleId || circleId === Number(body.circleId);
}
function isBy(post: Post, { me, body }: Call<Filter>): boolean {
  return post.createAccountId === Number(body.accountId ?? body.createAccountId ?? me.id);
}

const { SENSITIVE_WORD: RUDE, POST_COMMENT_NOT_EXIST: NO_SUCH_COMMENT } = CFG_ID.c_msgCode;

interface Passing {
  postId?: Id;
  content?: string;
  photo?: string;
  inviteAccountInfos?: readonly Named[];
}
interface SaidBody extends Passing {
  /** What is answered: the post itself, or a comment. */
  id?: Id;
  /** 1 speaks of the post, 2 answers a comment, 3 an answer. */
  type?: number;
}
/** Answers stand below the comment that began the thread. */
function saidOf({ postId, id, type = 1, content = '', photo, inviteAccountInfos }: SaidBody, world: World): Said {
  if (isRude(content)) throw new Refusal(RUDE);
  const answered = type > 1 ? found(world.posts.comments.find(id), NO_SUCH_COMMENT) : undefined;
  const parentId = answered?.parentId ?? answered?.id;
  const replyId = answered?.parentId ? answered.id : undefined;
  return { postId, content, photo: photo ?? '', parentId, replyId, inviteAccountInfos };
}

/** Feeds, posts and what people say to them. */
export function posts(router: Router): void {
  const on = <Body>(path: string, run: (call: Call<Body>) => SyncData) => router.on<Body>('community', path, run);

  for (const [path, type, shows, own] of FEEDS) {
    on<Filter>(path, (call) => {
      const { currentPage = 1, pageSize = 10 } = call.body;
      const found = call.world.posts.all.filter((post) => shows(post, call));
      const { catalogType, type: ofCircle, orderType } = call.body;
      const { posts } = call.world;
      if (own && (catalogType ?? ofCircle) === HOTTEST) found.sort((a, b) => b.likes.size - a.likes.size);
      else if (orderType === BY_REPLY) found.sort((a, b) => posts.lastWordOn(b) - posts.lastWordOn(a));
      const rows = found.slice((currentPage - 1) * pageSize, currentPage * pageSize);
      const top = found.filter(({ id }) => id === Number(call.body.topPostId));
      const page = [...top, ...rows.filter((post) => !top.includes(post))];
      const name = ['common', type, own?.(call.body)].filter((part) => part !== undefined).join('_');
      return call.world.posts.list(name, page, call.me);
    });
  }
  on<Filter>('/post/detail/common', ({ world, me, body }) =>
    world.posts.list('common_9', [world.posts.need(body.postId)], me),
  );

  on<{ postId?: Id; commentId?: Id; status?: number }>('/post/like/common', ({ world, me, body }) => {
    const { postId, commentId, status } = body;
    const { posts } = world;
    const liked = commentId ? found(posts.comments.find(commentId), NO_SUCH_COMMENT) : posts.need(postId);
    posts.like(liked, me, status === undefined ? undefined : status === 1);
    world.tasks.did(me.id, 'like');
    return {};
  });
  on<Filter>('/post/comment/by/postId/common', ({ world, me, body }) => ({
    postCommentsTot: world.posts.comments.list(body.postId ?? 0, me),
  }));
  on<SaidBody>('/post/create/post/comment/common/v2', ({ world, me, body }) => {
    world.bans.checkWords(me);
    world.posts.comments.publish(me, saidOf(body, world));
    world.tasks.did(me.id, 'comment');
    return { postCommentsTot: world.posts.comments.list(body.postId ?? 0, me) };
  });
  on<{ commentId?: Id; id?: Id }>('/post/delete/post/comment/common', ({ world, me, body }) => {
    world.posts.comments.delete(body.commentId ?? body.id, me);
    return {};
  });
  for (const path of ['create/common/v2', 'share/create/common']) {
    on<Passing>(`/post/forwardPost/${path}`, ({ world, me, body }) => {
      const { postId, content, photo, inviteAccountInfos: mentions } = body;
      if (isRude(content)) throw new Refusal(RUDE);
      world.bans.checkWords(me);
      if (path.startsWith('create')) world.posts.forward(me, postId, { content, photo, mentions });
      else if (postId) world.posts.need(postId);
      return {};
    });
  }
  const mark = (path: string, field: 'isTop' | 'isEssence' | 'isSunk') =>
    on<{ postId?: Id; status?: number }>(path, ({ world, me, body }) => {
      world.posts.managed(body.postId, me)[field] = Number(body.status);
      return {};
    });
  mark('/post/top/common', 'isTop');
  mark('/post/essence/common', 'isEssence');
  mark('/post/sinkPost/common', 'isSunk');
  for (const [path, isHidden] of [
    ['create', true],
    ['remove', false],
  ] as const) {
    on<{ hiddenAccountId?: Id }>(`/post/${path}/hiddenRel${isHidden ? '/common' : ''}`, ({ world, me, body }) => {
      world.posts.hide(me.id, Number(body.hiddenAccountId), isHidden);
      return {};
    });
  }

  on('/post/guard/list/common', () => ({ guardListInfo: {} }));
}
