import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { G } from '../../../framework';
import { Text, useHear, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { PagedList, type PagedListHandle } from '../../../ui';
import { HAZE, INK } from '../../../ui/colours';
import { PostCard } from '../card/PostCard';
import { isEnd } from '../changes';
import type { Post, PostRecord } from '../post';
import { type Feed, hearsOfNewPosts, lookOf, mayLeave } from './feeds';
import { mayBeSorted, Order, PostFilter } from './PostFilter';
import { type Source, usePages } from './usePages';

interface PostListHandle {
  onRefresh(): void;
  refreshWithOutAnimate(): void;
  scrollToTop(): void;
}
interface PostListProps extends Feed, Source {
  ref?: Ref<PostListHandle>;
  header?: ReactElement;
  /** Room below the last post, for what lies over the list. */
  footer?: ReactElement;
  emptyText?: string;
  emptyView?: () => ReactElement | null;
  /** What stands above a post with which something else begins. */
  headingOf?: (post: PostRecord) => string | undefined;
  /** There is one such feed for everybody: what the phone knows of it shows until the first page is here. */
  isKnown?: boolean;
  channelType?: string;
  /** The circle whose feed it is, with the user's rights there. */
  circle?: object;
}

/** One feed of posts. The posts themselves belong to the data model: what changes in one list shows in all. */
export function PostListView(props: PostListProps): ReactNode {
  const {
    ref,
    header,
    footer,
    emptyText,
    emptyView,
    headingOf,
    isKnown,
    channelType,
    circle,
    getData,
    refreshEnd,
    onMore,
    ...feed
  } = props;
  const { pageName, subName, postParams } = feed;
  const list = useRef<PagedListHandle<Post>>(null);
  const [order, setOrder] = useState(postParams?.orderType as Order | undefined);
  const { fetch, known, note, days } = usePages(feed, order, { getData, refreshEnd, onMore });
  const [firstRows] = useState(() => (isKnown ? known() : undefined));

  const refresh = (): void => list.current?.onRefresh();
  const refreshWithOutAnimate = (): void => list.current?.refreshWithOutAnimate();
  const scrollToTop = (): void => list.current?.scrollToOffset({ offset: 0, animated: true });
  const drop = (postId?: Id): void => {
    list.current?.change((posts) => posts.filter(({ id }) => !isSame(id, postId)));
  };
  const readAt = useRef(0);
  /** Whoever has gone on reading since then keeps their place. */
  const startOver = (since = Number.POSITIVE_INFINITY): void => {
    if (readAt.current >= since) return;
    refreshWithOutAnimate();
    scrollToTop();
  };
  useImperativeHandle(ref, () => ({ onRefresh: refresh, refreshWithOutAnimate, scrollToTop }));
  useHear({
    PUBLISH_SUCCESS: (told) => {
      if (hearsOfNewPosts(feed, !!told?.isForward)) startOver(told?.since);
    },
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (operation === 'personalShield' || mayLeave(feed, operation)) return refresh();
      if (isEnd(operation)) drop(item.id);
    },
    // Somebody wanted to read it, and it was gone.
    event_refresh: drop,
    FORCE_REFRESH_POST_LIST: startOver,
    // The posts of whoever is followed now belong to it, wherever that was pressed.
    FOLLOW_CHANGED: ({ isFollowed }) => {
      if (pageName === 'Friend' && isFollowed) list.current?.renew();
    },
    // Somebody's posts have been hidden.
    fetch_visitor_post_list: refreshWithOutAnimate,
  });

  // A list that has shown once is asked again in its new order.
  const isFirstOrder = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the order alone makes it another list.
  useEffect(() => {
    if (isFirstOrder.current) isFirstOrder.current = false;
    else refreshWithOutAnimate();
  }, [order]);
  const sort = (next: Order): void => {
    const filter_type = next === Order.newestPost ? '最新发帖' : '最新回复';
    if (pageName === 'Topic' || pageName === 'Circle') {
      G.biCommunity.event(`click_${pageName.toLowerCase()}_filter`, { filter_type });
    }
    setOrder(next);
  };
  const isSorted = order !== undefined && mayBeSorted(pageName, subName);
  return (
    <PagedList<Post>
      ref={list}
      pageName={pageName}
      onFetch={fetch}
      onChangeData={note}
      onScroll={() => {
        readAt.current = Date.now();
      }}
      known={firstRows}
      header={
        isSorted ? (
          <>
            {header}
            <PostFilter pageName={pageName} subName={subName} order={order} filter={sort} />
          </>
        ) : (
          header
        )
      }
      bottomFooterComponent={footer}
      emptyText={emptyText}
      emptyView={emptyView}
      style={{ backgroundColor: HAZE }}
      {...TALL_ROWS}
      separatorView={Gap}
      renderItem={({ item }) => {
        const heading = headingOf?.(item);
        return (
          <>
            {!!heading && (
              <Text role="heading" style={HEADING}>
                {heading}
              </Text>
            )}
            <PostCard
              data={item}
              pageName={pageName}
              subName={subName}
              channelType={channelType}
              circle={circle}
              dayHead={days.current?.get(item)}
              {...lookOf(feed, order)}
            />
          </>
        );
      }}
    />
  );
}
/** Each post is much to draw: the first is there at once, the others follow one by one. */
const TALL_ROWS = { initialNumToRender: 1, maxToRenderPerBatch: 1, windowSize: 5 } as const;
const HEADING = { margin: 14, fontSize: 16, fontWeight: '700', color: INK } as const;
const Gap = (): ReactNode => <View style={{ height: 8 }} />;
