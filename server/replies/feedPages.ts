import { PostType } from '../../src/data/config/posts';
import type { Post } from '../community/posts';
import type { Id } from '../ids';
import type { Call, Router } from '../router';
import { pageOf } from './lists';
import { BY_REPLY, FEEDS, type Filter } from './posts';

const SORTED_COLUMN = 4;
const CHILDREN = ['First steps', 'For masters'].map((name, at) => ({ id: at + 1, categoryId: SORTED_COLUMN, name }));

/** Those whose authors the reader has not hidden. */
export const shownTo = ({ world, me }: Pick<Call, 'world' | 'me'>, posts: readonly Post[]): Post[] =>
  posts.filter(({ createAccountId }) => !world.posts.hides(me.id, createAccountId));
/** One page of posts, each with its author. */
export const postPage = (call: Call<Filter>, posts: readonly Post[]) =>
  pageOf(shownTo(call, posts), call.body).map((post) => call.world.posts.withAuthor(post, call.me));

/** The lists of posts that pages ask for by themselves, without the data model. */
export function feedPages(router: Router): void {
  const on = (path: string, run: (call: Call<Filter & { childCategoryId?: Id | null }>) => unknown) =>
    router.on('community', `/post/${path}`, run);
  const all = (path: string, shows: (post: Post, call: Call<Filter>) => boolean) =>
    on(path, (call) =>
      postPage(
        call,
        call.world.posts.all.filter((post) => shows(post, call)),
      ),
    );

  // The lists that the data model reads have their twins here, without the last word of their path.
  const feeds = new Map(FEEDS.map(([path, , shows]) => [path.replace(/^\/post\/|\/common\w*$/g, ''), shows]));
  const recommended = feeds.get('piazza/recommend') ?? (() => true);
  feeds.delete('piazza/recommend');
  for (const path of ['piazza/recommend/new', 'piazza/hot-post-list', 'recommend/list']) feeds.set(path, recommended);
  feeds.set('user/post/list/v2', feeds.get('user/post/list') ?? recommended);
  for (const path of ['user/post/list', 'position']) feeds.delete(path);
  for (const [path, shows] of feeds) all(path, shows);

  all('top/list', ({ isTop, circleId }, { body }) => !!isTop && circleId === Number(body.circleId));
  all('userCollection/list', ({ collectors }, { me }) => collectors.has(me.id));
  on('piazza/recommendVideoList', (call) => {
    const videos = call.world.posts.all.filter(({ type }) => type === PostType.video);
    return { postListVoList: postPage(call, videos), startTime: call.world.now() };
  });
  on('voiceList', ({ world }) =>
    world.posts.all.flatMap(({ id, type, voice, createAccountId }) => {
      const { nickname, headImage } = world.accounts.get(createAccountId) ?? world.guide;
      return type === PostType.voice
        ? [{ ...(voice as object), postId: id, createAccountId, nickname, headImage }]
        : [];
    }),
  );
  on('circle/rangkingList', () => []);

  // What a circle shows in its columns

  on('circle/column/getChildCategories', ({ query }) =>
    Number(query.get('categoryId')) === SORTED_COLUMN ? CHILDREN : [],
  );
  on('circle/column/customList', (call) => {
    const { circleId, childCategoryId, orderType } = call.body;
    const isIn = ({ id }: Post) => !childCategoryId || CHILDREN[id % CHILDREN.length]?.id === Number(childCategoryId);
    const posts = call.world.posts.all.filter((post) => post.circleId === Number(circleId) && isIn(post));
    if (orderType === BY_REPLY) posts.sort((a, b) => call.world.posts.lastWordOn(b) - call.world.posts.lastWordOn(a));
    // Upcoming, on, or over.
    return { data: postPage(call, posts).map((post, at) => ({ ...post, activityStatus: (at + 1) % 3 })) };
  });
}
