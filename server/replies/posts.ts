import { BY_REPLY, PostListType } from '../../src/data/config/posts';
import { HOUR_MS } from '../../src/data/durations';
import { CFG_ID } from '../../src/data/messages';
import { AUTHORS, COMMENT_LIST, FEEDS, POSTS, type PostFilter, type Saying } from '../../src/data/requests/posts';
import type { Said } from '../community/comments';
import { isOfKind } from '../community/gameCircle';
import type { Post } from '../community/posts';
import { isRude } from '../community/words';
import type { World } from '../community/world';
import type { Id } from '../ids';
import { type Call, found, Refusal, type Router } from '../router';
import type { Arrived } from '../rowTypes';
import { pageOf } from './lists';

export type Filter = Arrived<PostFilter>;
/** The list of single posts. */
const SINGLE = 'common_9';
const HOTTEST = 0;
const CHOSEN = 2;

/** The feeds by number: which posts they show, and whether each user, circle or topic has its own. */
export const FEED_RULES: readonly (readonly [
  request: typeof FEEDS.newest,
  type: number,
  shows: (post: Post, call: Call<Filter>) => boolean,
  own?: (filter: Filter) => Id | undefined,
])[] = [
  [FEEDS.newest, PostListType.Newest, () => true],
  [FEEDS.recommended, PostListType.Square, () => true],
  [FEEDS.followed, PostListType.Friend, (post, { world, me }) => world.follows.has(me.id, post.createAccountId)],
  [
    FEEDS.circle,
    PostListType.Circle,
    (post, call) => isInCircle(post, call) && isOfKind(post, call.body.categoryId),
    ({ categoryId }) => categoryId,
  ],
  [
    FEEDS.topic,
    PostListType.Topic,
    (post, { body }) => post.gambitIds.includes(Number(body.gambitId)),
    ({ catalogType }) => catalogType,
  ],
  [FEEDS.history, PostListType.Person, isBy],
  [
    FEEDS.ofUserInCircle,
    PostListType.Circle_User,
    (post, call) => isInCircle(post, call) && (call.body.type !== CHOSEN || !!post.isEssence),
    ({ type }) => type,
  ],
  [FEEDS.circleRecommended, PostListType.Circle_Recommed, (post, call) => !!post.circleId && isInCircle(post, call)],
  [
    FEEDS.city,
    PostListType.Position,
    (post, { body }) => !body.globalCityAdr || post.globalCityAdr === body.globalCityAdr,
    ({ catalogType }) => catalogType,
  ],
  [FEEDS.profile, PostListType.PersonPage, isBy, ({ accountId, createAccountId }) => accountId ?? createAccountId],
];
function isInCircle({ circleId }: Post, { body }: Call<Filter>): boolean {
  return !body.circleId || circleId === Number(body.circleId);
}
function isBy(post: Post, { me, body }: Call<Filter>): boolean {
  return post.createAccountId === Number(body.accountId ?? body.createAccountId ?? me.id);
}

/** Moves some posts to the top. */
const ledBy = (posts: readonly Post[], isFirst: (post: Post) => boolean): Post[] => [
  ...posts.filter(isFirst),
  ...posts.filter((post) => !isFirst(post)),
];
/** The highest first. */
const byHighest = (posts: readonly Post[], rankOf: (post: Post) => number): Post[] =>
  posts
    .map((post) => [rankOf(post), post] as const)
    .sort(([one], [other]) => other - one)
    .map(([, post]) => post);

/** Gifts of this call value lift a post like one more like. */
const CALL_PER_LIKE = 100;
/** With gifts of this call value, recommended posts grow old half as fast. */
const CALL_PER_AGE = 1000;

function inOrder(posts: Post[], { world, me, body }: Call<Filter>, feed?: number): Post[] {
  const { catalogType, type, orderType } = body;
  const heatOf = ({ id, likes }: Post): number => likes.size + world.gifts.callValueOf(id) / CALL_PER_LIKE;
  if (feed === PostListType.Square) {
    const ageOf = ({ id, createTime }: Post): number =>
      (world.now() - createTime) / (1 + world.gifts.callValueOf(id) / CALL_PER_AGE);
    return byHighest(posts, (post) => -ageOf(post));
  }
  if (feed === PostListType.Circle_Recommed) {
    // Authors look for their new post where they have written it.
    const isNews = ({ createAccountId, createTime }: Post): boolean =>
      createAccountId === me.id && world.now() - createTime < HOUR_MS;
    return ledBy(
      byHighest(posts, heatOf).sort((one, other) => other.isRecommend - one.isRecommend),
      isNews,
    );
  }
  if ((catalogType ?? type) === HOTTEST) return byHighest(posts, heatOf);
  return orderType === BY_REPLY ? byHighest(posts, (post) => world.posts.lastWordOn(post)) : posts;
}
/** One page of a feed. The post that the reader came for is at the top. */
export function pageOfFeed(call: Call<Filter>, shows: (post: Post, call: Call<Filter>) => boolean, feed?: number) {
  const { me, world, body } = call;
  const posts = inOrder(
    world.posts.all.filter((post) => shows(post, call)),
    call,
    feed,
  );
  const topId = Number(body.topPostId);
  const shown = topId ? ledBy(posts, ({ id }) => id === topId) : posts;
  return pageOf(
    call,
    shown,
    ({ id }) => id,
    undefined,
    // Only asked for the posts of this page: it takes long for all.
    (post) => (body.circleId ? world.posts.isInCircleFor(me, post) : world.posts.isFor(me, post)),
  );
}

const { SENSITIVE_WORD: RUDE, POST_COMMENT_NOT_EXIST: NO_SUCH_COMMENT } = CFG_ID.c_msgCode;

/** Shared outside of the app, not with a friend. */
const OUTSIDE = 1;

export const ANSWER = 2;
/** Answers belong to the comment that started the thread. */
export function saidOf(
  { postId, id, type = 1, content = '', photo, inviteAccountInfos }: Arrived<Saying>,
  world: World,
): Said {
  if (isRude(content)) throw new Refusal(RUDE);
  const answered = type >= ANSWER ? found(world.posts.comments.find(id), NO_SUCH_COMMENT) : undefined;
  const parentId = answered?.parentId ?? answered?.id;
  const replyId = answered?.parentId ? answered.id : undefined;
  return { postId, content, photo: photo ?? '', parentId, replyId, inviteAccountInfos };
}

/** Feeds, posts and comments, for the data model. */
export function posts(router: Router): void {
  const { on, reads } = router.community();

  for (const [request, type, shows, own] of FEED_RULES) {
    reads(request, (call) => {
      const name = ['common', type, own?.(call.body)].filter((part) => part !== undefined).join('_');
      return call.world.posts.list(name, pageOfFeed(call, shows, type), call.me, call.body.topPostId);
    });
  }
  reads(FEEDS.single, ({ world, me, body }) => world.posts.list(SINGLE, [world.posts.need(body.postId, me)], me));

  on(POSTS.postLike, ({ world, me, body }) => {
    const { postId, commentId, status } = body;
    const { posts } = world;
    const comment = commentId ? found(posts.comments.find(commentId), NO_SUCH_COMMENT) : undefined;
    const post = posts.need(comment?.postId ?? postId, me);
    posts.like(comment ?? post, me, status === undefined ? undefined : status === 1);
    return posts.list(SINGLE, [post], me);
  });
  reads(COMMENT_LIST, ({ world, me, body }) => ({
    postCommentsTot: world.posts.comments.list(body.postId ?? 0, me),
  }));
  on(POSTS.createPostComment, ({ world, me, body }) => {
    world.bans.checkWords(me);
    world.posts.comments.publish(me, saidOf(body, world));
    return { postCommentsTot: world.posts.comments.list(body.postId ?? 0, me) };
  });
  on(POSTS.deletePostComment, ({ world, me, body }) => {
    world.posts.comments.delete(body.commentId ?? body.id, me);
    return {};
  });
  on(POSTS.createForwardPost, ({ world, me, body }) => {
    const { postId, content, photo, inviteAccountInfos: mentions } = body;
    if (isRude(content)) throw new Refusal(RUDE);
    world.bans.checkWords(me);
    world.posts.forward(me, postId, { content, photo, mentions });
    return {};
  });
  on(POSTS.createSharePost, ({ world, me, body }) => {
    world.bans.checkWords(me);
    const post = body.postId ? world.posts.need(body.postId, me) : undefined;
    if (post && body.type === OUTSIDE) post.shares = (post.shares ?? 0) + 1;
    return {};
  });
  const mark = (request: typeof POSTS.postTop, field: 'isTop' | 'isEssence' | 'isSunk') =>
    on(request, ({ world, me, body }) => {
      world.posts.mark(body.postId, me, field, !!Number(body.status));
      return {};
    });
  mark(POSTS.postTop, 'isTop');
  mark(POSTS.postEssence, 'isEssence');
  mark(POSTS.sinkPost, 'isSunk');
  for (const [request, isHidden] of [
    [AUTHORS.hide, true],
    [AUTHORS.show, false],
  ] as const) {
    on(request, ({ world, me, body }) => {
      const other = Number(body.hiddenAccountId);
      world.posts.hide(me.id, other, isHidden);
      // The profile calls it the blocklist, so they may write again, too.
      if (!isHidden) world.talks.shield(me.id, other, false, false);
      return {};
    });
  }
}
