import { type RefObject, useRef } from 'react';
import { POSTS_PER_PAGE } from '../../../data/config/posts';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { type FetchPage, UNTIL_EMPTY } from '../../../ui';
import type { Post, PostRecord } from '../post';
import { type DayHead, dayHeads, entranceOf, type Feed, isRecommending, suffixOf, typeOf } from './feeds';
import type { Order } from './PostFilter';
import { postOf } from './postOf';

interface GivenPage {
  data?: readonly PostRecord[];
  /** The post that the reader came for. */
  topPostInfo?: PostRecord;
}
/** Callbacks and data sources of a page with posts. */
export interface Source {
  /** Loads the posts of feeds that the data model doesn't support. */
  getData?: (request: object) => Promise<readonly PostRecord[] | GivenPage>;
  /** Called after each first page, also if it failed. */
  refreshEnd?: (hasFailed: boolean) => void;
  /** Called when a further page is requested. */
  onMore?: (page: number) => void;
}
interface Pages {
  fetch: FetchPage<Post>;
  /** The posts that are already cached. */
  known: () => readonly Post[];
  /** Called with the posts that will be shown. */
  note: (posts: readonly Post[]) => void;
  /** On a profile, the posts that start a new day. */
  days: RefObject<ReadonlyMap<Post, DayHead> | undefined>;
}

/** Loads a feed page by page. */
export function usePages(feed: Feed, order: Order | undefined, { getData, refreshEnd, onMore }: Source): Pages {
  const { postParams } = feed;
  const startedAt = useRef(0);
  const days = useRef<ReadonlyMap<Post, DayHead>>(undefined);
  const type = typeOf(feed);
  const suffix = suffixOf(type, postParams);
  const known = (): readonly Post[] =>
    G.postListMgr.getMb(G.postListMgr.getListName(type, suffix))?.getItemCtrlList() ?? [];

  const note = (posts: readonly Post[]): void => {
    if (entranceOf(feed) === 'PERSONAL_PAGE') days.current = dayHeads(posts);
  };
  const take = (page: number, posts: readonly Post[]): void => {
    const postId = page === 1 && String(postParams?.topPostId ?? '');
    // The calling page must be told if its post no longer exists.
    if (postId && !posts.some(({ id }) => isSame(id, postId))) {
      ke.send('CIRCLE_HOT_ITEM_REFRESH', { isDelete: true, postId });
    }
    if (isRecommending(feed)) for (const post of posts) post.setData({ recommendTime: ke.DATE.now() });
  };
  const fetch: FetchPage<Post> = (page, ok, fail, isAgain) => {
    const isFirst = page === 1 && !isAgain;
    // All pages use the time of the first request, so that posts don't move between pages.
    if (isFirst) startedAt.current = ke.DATE.now();
    else if (!isAgain) onMore?.(page);
    const request = {
      ...postParams,
      ...(order !== undefined && { orderType: order }),
      time: startedAt.current,
      currentPage: page,
      pageSize: POSTS_PER_PAGE,
      // Only the first page contains the post that the reader came for.
      ...(page > 1 && { topPostId: '' }),
    };
    const end = (hasFailed: boolean): void => {
      if (isFirst) refreshEnd?.(hasFailed);
    };
    const arrived = (posts: readonly Post[], pageSize = POSTS_PER_PAGE): void => {
      ok(posts, pageSize);
      end(false);
    };
    // The answer doesn't contain deleted posts.
    const takeFeed = (posts: readonly Post[]): void => {
      take(page, posts);
      arrived(posts, page === 1 ? POSTS_PER_PAGE : UNTIL_EMPTY);
    };
    const failed = (error?: { code: number | string }): void => {
      fail(error);
      end(true);
    };
    if (!getData) return G.postListMgr.sync(request, type, takeFeed, suffix, failed);
    const question = ke.noteQuestion();
    getData(request).then((reply) => {
      const { data = [], topPostInfo }: GivenPage = 'length' in reply ? { data: reply } : reply;
      const records = [...(topPostInfo ? [topPostInfo] : []), ...data];
      const posts = ke.applyVersion(undefined, () => records.map(postOf), question);
      take(page, posts);
      arrived(posts);
    }, failed);
  };
  return { fetch, known, note, days };
}
