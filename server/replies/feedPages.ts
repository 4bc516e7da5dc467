import { PostType } from '../../src/data/config/posts';
import { PARTS } from '../community/gameCircle';
import type { Post } from '../community/posts';
import type { Id } from '../ids';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { FEEDS, type Filter, pageOfFeed } from './posts';

const STATE = { coming: 0, on: 1, over: 2 } as const;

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
  const { reads } = router.under<Filter & { columnId?: Id; childCategoryId?: Id | null }>('/post/');
  const all = (path: string, shows: (post: Post, call: Call<Filter>) => boolean, feed?: number) =>
    reads(path, (call) => signed(call, pageOfFeed(call, shows, feed)));

  // The same lists as for the data model, mostly at the same path without its last word.
  const OTHER_NAMES: Readonly<Record<string, readonly string[]>> = {
    'piazza/recommend': ['piazza/recommend/new', 'piazza/hot-post-list', 'recommend/list'],
    'user/post/list': ['user/post/list/v2'],
    position: [],
    'history/list/commonNew': [],
  };
  for (const [common, feed, shows] of FEEDS) {
    const name = common.replace(/^\/post\/|\/common2?$/g, '');
    for (const path of OTHER_NAMES[name] ?? [name]) all(path, shows, feed);
  }

  reads('top/list', (call) =>
    signed(call, call.world.posts.onTopOf(call.body.circleId, call.world.posts.for(call.me))),
  );
  all('userCollection/list', ({ collectors }, { me }) => collectors.has(me.id));
  reads('piazza/recommendVideoList', (call) => {
    const videos = call.world.posts.for(call.me).filter(({ type }) => type === PostType.video);
    return { postListVoList: postPage(call, videos), startTime: call.world.now() };
  });
  reads('voiceList', ({ world, me }) =>
    world.posts.for(me).flatMap(({ id, type, voice, createAccountId }) => {
      const { nickname, headImage } = world.accounts.get(createAccountId) ?? world.guide;
      return type === PostType.voice
        ? [{ ...(voice as object), postId: id, createAccountId, nickname, headImage }]
        : [];
    }),
  );
  reads('circle/rangkingList', () => []);

  // The columns of a circle

  reads('circle/column/getChildCategories', ({ query }) =>
    PARTS.filter(({ categoryId }) => categoryId === Number(query.get('categoryId'))),
  );
  reads('circle/column/customList', (call) => {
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
