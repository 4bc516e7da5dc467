import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { G } from '../../../framework';
import { Text, useHear, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import { isEnd } from '../../../model/posts/deletedPosts';
import { du, PagedList, type PagedListHandle, SkeletonPosts } from '../../../ui';
import { GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { useReturn } from '../../../ui/pages/useReturn';
import { PostCard } from '../card/PostCard';
import type { Post, PostRecord } from '../post';
import { type Feed, lookOf, mayLeave, startsOverFor } from './feeds';
import { mayBeSorted, Order, PostFilter } from './PostFilter';
import { type Source, usePages } from './usePages';

interface PostListHandle {
  onRefresh(): void;
  refreshWithOutAnimate(): void;
  scrollToTop(): void;
  /** Keeps the posts in their places when the list begins further up on the page than before. */
  growUp(height: number): void;
}
interface PostListProps extends Feed, Source {
  ref?: Ref<PostListHandle>;
  header?: ReactElement;
  /** Space below the last post, for overlays. */
  footer?: ReactElement;
  emptyText?: string;
  emptyView?: () => ReactElement | null;
  /** Returns the heading of the section to which a post belongs; it stands above the first one there. */
  headingOf?: (post: PostRecord) => string;
  /** Whether the feed is the same for everybody: then the cached posts are shown until the first page has loaded. */
  isKnown?: boolean;
  channelType?: string;
  /** The feed's circle, with the user's rights there. */
  circle?: object;
}

/** A feed of posts. The data model owns the posts, so a change in one list shows in all. */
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
  const offset = useRef(0);
  /** Reloads the list, unless the user has scrolled down since the given time and would lose their place. */
  const startOver = (since = Number.POSITIVE_INFINITY): void => {
    if (readAt.current >= since) return;
    refreshWithOutAnimate();
    scrollToTop();
  };
  const growUp = (height: number): void =>
    list.current?.scrollToOffset({ offset: Math.max(0, offset.current - height), animated: false });
  useImperativeHandle(ref, () => ({ onRefresh: refresh, refreshWithOutAnimate, scrollToTop, growUp }));
  useHear({
    PUBLISH_SUCCESS: (told) => {
      if (startsOverFor(feed, told, !readAt.current)) startOver(told?.since);
    },
    UPDATE_POST_LIST_ITEM: ({ operation, item }) => {
      if (operation === 'personalShield' || mayLeave(feed, operation)) return refresh();
      if (isEnd(operation)) drop(item.id);
    },
    // The user has tried to open a post that was deleted.
    POST_GONE: drop,
    FORCE_REFRESH_POST_LIST: () => startOver(),
    // This feed contains the posts of followed users.
    FOLLOW_CHANGED: () => {
      if (pageName === 'Friend') list.current?.renew();
    },
    // The posts of a user have been hidden, perhaps in a chat above the feed.
    fetch_visitor_post_list: () => list.current?.renew(),
  });

  // Others may have written since the feed was found empty.
  useReturn(() => {
    if (!list.current?.getData().length) list.current?.renew();
  });

  // Reloads when the order or the category changes, but not at first.
  const isFirstChoice = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads only when the user chooses something else.
  useEffect(() => {
    if (isFirstChoice.current) isFirstChoice.current = false;
    else startOver();
  }, [order, postParams?.childCategoryId]);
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
      onScroll={({ nativeEvent }) => {
        const { y } = nativeEvent.contentOffset;
        // A list that appears again reports its old position, which nobody has scrolled to.
        if (y !== offset.current) readAt.current = y > 0 ? performance.now() : 0;
        offset.current = y;
      }}
      known={firstRows}
      skeleton={<SkeletonPosts />}
      firstShowSpinner={false}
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
      bottomFooterComponent={footer && <View style={END}>{footer}</View>}
      ListFooterComponentStyle={{ flexGrow: 1 }}
      emptyText={emptyText}
      emptyView={emptyView}
      style={{ backgroundColor: LILAC_BACKGROUND }}
      {...TALL_ROWS}
      separatorView={Gap}
      renderItem={({ item, index }) => {
        const before = list.current?.getData()[index - 1];
        const section = headingOf?.(item);
        const heading = before && headingOf?.(before) === section ? undefined : section;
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
/** Posts are slow to render: the first is rendered at once, the others one by one. */
const TALL_ROWS = { initialNumToRender: 1, maxToRenderPerBatch: 1, windowSize: 5 } as const;
/** White like the posts, and down to the end of the page if they are few. */
const END = { flexGrow: 1, backgroundColor: '#FFF' } as const;
const HEADING = {
  marginHorizontal: du(32),
  marginVertical: 14,
  fontSize: 16,
  fontWeight: '700',
  color: GREY_900,
} as const;
/** With a colour of its own: browsers may paint white where a scrolling page shows what is behind it. */
const Gap = (): ReactNode => <View style={{ height: 8, backgroundColor: LILAC_BACKGROUND }} />;
