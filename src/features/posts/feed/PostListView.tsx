import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { View } from '../../../framework/rx';
import { type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { HAZE } from '../../../ui/colours';
import { CPost } from '../card/PostCard';
import type { Post, PostRecord } from '../post';
import { type DayHead, dayHeads, entranceOf, type Feed, hearsOfNewPosts, lookOf, suffixOf, typeOf } from './feeds';
import { mayBeSorted, type Order, PostFilter } from './PostFilter';
import { postOf } from './postOf';

const PAGE_SIZE = 10;
const TOLD = { operation: 'personalShield', item: { id: 0 } };

export interface PostListHandle {
  onRefresh(): void;
  refreshWithOutAnimate(): void;
  scrollToTop(): void;
}

interface PostListProps extends Feed {
  ref?: Ref<PostListHandle>;
  header?: ReactElement;
  /** Room below the last post, for what lies over the list. */
  footer?: ReactElement;
  emptyText?: string;
  channelType?: string;
  /** The circle whose feed it is, with the user's rights there. */
  circle?: object;
  /** Where the posts come from, if the data model has no such feed. */
  getData?: (request: object) => Promise<readonly PostRecord[] | { data?: readonly PostRecord[] }>;
  refreshEnd?: () => void;
}

/** One feed of posts. The posts themselves belong to the data model: what changes in one list shows in all. */
export function PostListView({
  ref,
  header,
  footer,
  emptyText,
  channelType,
  circle,
  getData,
  refreshEnd,
  ...feed
}: PostListProps): ReactNode {
  const list = useRef<PagedListHandle<Post>>(null);
  const run = useRef({ time: 0, shown: 0 });
  const days = useRef<ReadonlyMap<Post, DayHead>>(undefined);
  const { pageName, subName, postParams } = feed;
  const isOfPerson = entranceOf(feed) === 'PERSONAL_PAGE';
  const [order, setOrder] = useState(postParams?.orderType as Order | undefined);
  const isSorted = order !== undefined && mayBeSorted(pageName, subName);

  const fetch: FetchPage<Post> = (page, ok, fail) => {
    const type = typeOf(feed);
    const suffix = suffixOf(type, feed.postParams);
    // All pages of a run speak of the same moment, or posts would move from one page to the next.
    if (page === 1) run.current = { time: Date.now(), shown: 0 };
    const request = {
      ...{ ...postParams, ...(order !== undefined && { orderType: order }) },
      ...{ time: run.current.time, currentPage: page, pageSize: PAGE_SIZE },
      // The post that the reader came for stands above the first page only.
      ...(page > 1 && { topPostId: '' }),
    };
    if (getData) {
      getData(request)
        .then(
          (reply) =>
            ok((Array.isArray(reply) ? reply : ((reply as { data?: PostRecord[] }).data ?? [])).map(postOf), PAGE_SIZE),
          (error: { code?: number } | undefined) => fail(error?.code),
        )
        .finally(() => page === 1 && refreshEnd?.());
      return;
    }
    const take = (): void => {
      const name = G.postListMgr.getListName(type, suffix);
      const all = G.postListMgr.getMb(name)?.getItemCtrlList() ?? [];
      ok(all.slice(run.current.shown), PAGE_SIZE);
      run.current.shown = all.length;
      if (isOfPerson) days.current = dayHeads(all);
      if (page === 1) refreshEnd?.();
    };
    G.postListMgr.sync(request, type, take, suffix, (error) => {
      fail(error.code);
      if (page === 1) refreshEnd?.();
    });
  };

  const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: true });
  const reload = () => {
    list.current?.refreshWithOutAnimate();
    toTop();
  };
  useImperativeHandle(ref, () => ({
    onRefresh: () => list.current?.onRefresh(),
    refreshWithOutAnimate: () => list.current?.refreshWithOutAnimate(),
    scrollToTop: toTop,
  }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the handlers read stays the same for as long as the list.
  useEffect(() => {
    const onPublished = ({ isForward = false }: { isForward?: boolean } = {}) => {
      if (hearsOfNewPosts(feed, isForward)) reload();
    };
    const onChanged = ({ operation }: { operation?: string } = {}) => {
      if (operation === 'personalShield') list.current?.onRefresh();
    };
    const stops = [ke.listener('PUBLISH_SUCCESS', onPublished), ke.listener('UPDATE_POST_LIST_ITEM', onChanged)];
    ke.emitter.on('FORCE_REFRESH_POST_LIST', reload);
    return () => {
      for (const stop of stops) stop.remove();
      ke.emitter.off('FORCE_REFRESH_POST_LIST', reload);
    };
  }, []);

  // A list that has shown once is asked again in its new order.
  const isFirstOrder = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the order alone makes it another list.
  useEffect(() => {
    if (isFirstOrder.current) isFirstOrder.current = false;
    else list.current?.refreshWithOutAnimate();
  }, [order]);
  const sort = (next: Order): void => {
    const filter_type = next === 1 ? '最新发帖' : '最新回复';
    if (pageName === 'Topic' || pageName === 'Circle') {
      G.biCommunity.event(`click_${pageName.toLowerCase()}_filter`, { filter_type });
    }
    setOrder(next);
  };
  const head = isSorted ? (
    <>
      {header}
      <PostFilter pageName={pageName} subName={subName} filter={sort} />
    </>
  ) : (
    header
  );

  return (
    <PagedList<Post>
      ref={list}
      pageName={pageName}
      onFetch={fetch}
      header={head}
      bottomFooterComponent={footer}
      emptyText={emptyText}
      style={{ backgroundColor: HAZE }}
      separatorView={Gap}
      renderItem={({ item }) => (
        <CPost
          data={item}
          pageName={pageName}
          subName={subName}
          channelType={channelType}
          circle={circle}
          dayHead={days.current?.get(item)}
          {...lookOf(feed, item, order)}
          change={(operation) => {
            if (['personalShield', 'del'].includes(operation)) ke.emit('UPDATE_POST_LIST_ITEM', TOLD);
          }}
        />
      )}
    />
  );
}
const Gap = (): ReactNode => <View style={{ height: 8 }} />;
