import { type RefObject, useRef } from 'react';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { type FetchPage, UNTIL_EMPTY } from '../../../ui';
import type { Post, PostRecord } from '../post';
import { type DayHead, dayHeads, entranceOf, type Feed, isRecommending, suffixOf, typeOf } from './feeds';
import type { Order } from './PostFilter';
import { postOf } from './postOf';

const PAGE_SIZE = 10;

interface GivenPage {
  data?: readonly PostRecord[] | null;
}
/** What a page of posts may know better than the data model, and want to hear. */
export interface Source {
  /** Where the posts come from, if the data model has no such feed. */
  getData?: (request: object) => Promise<readonly PostRecord[] | GivenPage>;
  /** Runs after each first page, also when none came. */
  refreshEnd?: (hasFailed: boolean) => void;
  /** Runs when a page after the first is asked for. */
  onMore?: (page: number) => void;
}
interface Pages {
  fetch: FetchPage<Post>;
  /** What the phone has of the feed already. */
  known: () => readonly Post[];
  /** Hears which posts will show. */
  note: (posts: readonly Post[]) => void;
  /** On a person's page, the posts that begin a day. */
  days: RefObject<ReadonlyMap<Post, DayHead> | undefined>;
}

/** Brings a feed page by page. */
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
    // Whoever led the reader to the post goes on showing it until told that it is gone.
    if (postId && !posts.some(({ id }) => isSame(id, postId))) {
      ke.send('CIRCLE_HOT_ITEM_REFRESH', { isDelete: true, postId });
    }
    if (isRecommending(feed)) for (const post of posts) post.setData({ recommendTime: Date.now() });
  };
  const fetch: FetchPage<Post> = (page, ok, fail, isAgain) => {
    const isFirst = page === 1 && !isAgain;
    // All pages of a run speak of the same moment, or posts would move from one page to the next.
    if (isFirst) startedAt.current = Date.now();
    else if (!isAgain) onMore?.(page);
    const request = {
      ...postParams,
      ...(order !== undefined && { orderType: order }),
      time: startedAt.current,
      currentPage: page,
      pageSize: PAGE_SIZE,
      // The post that the reader came for stands above the first page only.
      ...(page > 1 && { topPostId: '' }),
    };
    const end = (hasFailed: boolean): void => {
      if (isFirst) refreshEnd?.(hasFailed);
    };
    const arrived = (posts: readonly Post[], pageSize = PAGE_SIZE): void => {
      ok(posts, pageSize);
      end(false);
    };
    // Posts that are gone were left out of the answer.
    const takeFeed = (posts: readonly Post[]): void => {
      take(page, posts);
      arrived(posts, page === 1 ? PAGE_SIZE : UNTIL_EMPTY);
    };
    const failed = (error?: { code: number | string }): void => {
      fail(error);
      end(true);
    };
    if (!getData) return G.postListMgr.sync(request, type, takeFeed, suffix, failed);
    const askedAt = Date.now();
    getData(request).then((reply) => {
      const posts = ('length' in reply ? reply : (reply.data ?? [])).map(postOf);
      for (const post of posts) post.remember(askedAt);
      arrived(posts);
    }, failed);
  };
  return { fetch, known, note, days };
}
