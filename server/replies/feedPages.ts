import { PostType } from '../../src/data/config/posts';
import { FEED_PAGES, FEEDS } from '../../src/data/requests/posts';
import type { Request } from '../../src/data/requests/request';
import type { Post } from '../community/posts';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { FEED_RULES, type Filter, pageOfFeed } from './posts';

const STATE = { coming: 0, on: 1, over: 2 } as const;

/** Requests of pages for the lists that the data model has, too. */
const SAME_LISTS: ReadonlyMap<Request, readonly (typeof FEED_PAGES.topList)[]> = new Map([
  [FEEDS.newest, [FEED_PAGES.plazaNewPostList]],
  [FEEDS.recommended, [FEED_PAGES.plazaRecommendList, FEED_PAGES.piazzaHotPostList, FEED_PAGES.recommendPostList]],
  [FEEDS.followed, [FEED_PAGES.getForwardPost]],
  [FEEDS.circle, [FEED_PAGES.postListV2]],
  [FEEDS.topic, [FEED_PAGES.topicPostList]],
  [FEEDS.history, [FEED_PAGES.historyList]],
  [FEEDS.ofUserInCircle, [FEED_PAGES.userCirclePostListV2]],
  [FEEDS.circleRecommended, [FEED_PAGES.circlePostRecommendList]],
]);

/** Posts including their authors' data. */
const signed = ({ world, me }: Pick<Call, 'world' | 'me'>, posts: readonly Post[]) =>
  posts.map((post) => world.posts.withAuthor(post, me));
/** One page of the posts that the reader may see. */
export const postPage = (call: Call<Filter>, posts: readonly Post[]) =>
  signed(
    call,
    pageOf(call, posts, ({ id }) => id),
  );

/** Lists of posts for pages that don't use the data model. */
export function feedPages(router: Router): void {
  const { reads } = router.community();
  const all = (request: typeof FEED_PAGES.topList, shows: (post: Post, call: Call<Filter>) => boolean, feed?: number) =>
    reads(request, (call) => signed(call, pageOfFeed(call, shows, feed)));

  for (const [request, feed, shows] of FEED_RULES) {
    for (const page of SAME_LISTS.get(request) ?? []) all(page, shows, feed);
  }

  reads(FEED_PAGES.topList, (call) => signed(call, call.world.posts.onTopOf(call.body.circleId, call.me)));
  all(FEED_PAGES.postCollectedList, ({ collectors }, { me }) => collectors.has(me.id));
  reads(FEED_PAGES.piazzaVideoPostList, (call) => {
    const videos = call.world.posts.for(call.me).filter(({ type }) => type === PostType.video);
    return { postListVoList: postPage(call, videos), startTime: call.world.now() };
  });
  reads(FEED_PAGES.voiceList, ({ world, me }) =>
    world.posts.for(me).flatMap(({ id, type, voice, createAccountId, likes }) => {
      const { nickname, headImage } = world.faceFor(me, createAccountId);
      return type === PostType.voice
        ? [{ ...(voice as object), postId: id, createAccountId, nickname, headImage, isLike: Number(likes.has(me.id)) }]
        : [];
    }),
  );
  reads(FEED_PAGES.talentPostList, () => []);
  /** The posts of a column in the circle of a game. */
  reads(FEED_PAGES.customList, (call) => {
    const { circleId, columnId, childCategoryId } = call.body;
    const page = pageOfFeed(
      call,
      ({ circleId: circle, column }) =>
        circle === Number(circleId) &&
        column?.id === Number(columnId) &&
        (!childCategoryId || column.part === Number(childCategoryId)),
    );
    const now = call.world.now();
    const stateOf = ({ from = 0, until = 0 }: NonNullable<Post['column']>) =>
      now < from ? STATE.coming : now < until ? STATE.on : STATE.over;
    return {
      data: page.map((post) => ({
        ...call.world.posts.withAuthor(post, call.me),
        ...(post.column?.until && { activityStatus: stateOf(post.column) }),
      })),
    };
  });
}
