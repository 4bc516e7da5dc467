import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type {
  View as Box,
  FlatListProps,
  FlatList as List,
  NativeScrollEvent,
  NativeSyntheticEvent,
} from 'react-native';
import { G, ke } from '../../framework';
import { FlatList, type StyleInput, Text, useData, View } from '../../framework/rx';
import { GREY_550 } from '../colours';
import { getBottomSpace } from '../device/insets';
import { useStickyList } from '../headers/StickyTabs';
import { CardRow } from './Card';
import { type ChangeRows, type FetchPage, idIn, Paging } from './Paging';
import { Failed, LostPage, Nothing } from './placeholders';
import { SkeletonRows } from './Skeleton';
import { reportScrollDirection } from './scrollDirection';
import { createScrollTracker } from './scrollTracker';
import { useNextPage } from './useNextPage';
import { useScrollToOffset } from './useScrollToOffset';

export interface PagedListHandle<Row>
  extends Pick<List<Row>, 'scrollToEnd' | 'scrollToIndex' | 'scrollToItem' | 'scrollToOffset'> {
  /** Scrolls down until the end of something within the list can be seen. */
  scrollToEndOf(part: Box): void;
  onRefresh(): void;
  /** Reloads without showing the indicator. */
  refreshWithOutAnimate(): void;
  /** Reloads all loaded pages without changing the scroll position. */
  renew(): void;
  updateData(rows: readonly Row[]): void;
  /** Changes rows that a running request may still return in their old state. */
  change(after: ChangeRows<Row>): void;
  /** For each row that the server no longer lists, though it stays on the screen: others have moved up. */
  countGone(): void;
  getData(): readonly Row[];
  /** Changes the rows to which the next page is added; they become visible with that page. */
  setData(rows: readonly Row[]): void;
}

type ListProps<Row> = Omit<
  FlatListProps<Row>,
  'data' | 'keyExtractor' | 'onEndReached' | 'onRefresh' | 'refreshing' | 'style' | 'ListHeaderComponent'
>;

export interface PagedListProps<Row> extends ListProps<Row> {
  ref?: Ref<PagedListHandle<Row>>;
  onFetch: FetchPage<Row>;
  /** The id of a row without an `id` field; duplicates are removed. */
  idOf?: (row: Row) => unknown;
  /** Rows that are shown until the first page has loaded. */
  known?: readonly Row[];
  header?: ReactElement;
  /** Draws the rows as one white card. */
  isCard?: boolean;
  separatorView?: FlatListProps<Row>['ItemSeparatorComponent'];
  style?: StyleInput;
  /** Loads the first page when the list is mounted. */
  allowInitLoad?: boolean;
  allowRefresh?: boolean;
  allowLoadMore?: boolean;
  showEmptyView?: boolean;
  emptyView?: () => ReactElement | null;
  emptyText?: string;
  /** Gets the `code` for `Failed`. */
  loadErrorView?: (code?: number | string) => ReactElement | null;
  showFetchView?: boolean;
  /** Stands for the rows until the first page has loaded; by default rows with a picture and two lines. */
  skeleton?: ReactElement;
  /** Shows the refresh indicator over known rows during the first load. */
  firstShowSpinner?: boolean;
  /** The text below the last row when there are no more pages. */
  endText?: string;
  /** Shown below the last row. */
  bottomFooterComponent?: ReactElement;
  /** On profiles ("Person") a short list leaves some space below. */
  pageName?: string;
  /** Called with all rows after each page, before they are shown. */
  onChangeData?: (rows: readonly Row[]) => void;
}

/** A list that loads its rows page by page. */
export function PagedList<Row>(props: PagedListProps<Row>): ReactNode {
  const {
    ref,
    onFetch,
    idOf,
    known,
    header,
    separatorView,
    isCard,
    style,
    allowInitLoad = true,
    allowRefresh = true,
    allowLoadMore = true,
    showEmptyView = true,
    emptyView,
    emptyText,
    loadErrorView,
    showFetchView = true,
    skeleton = <SkeletonRows isCard={isCard} />,
    firstShowSpinner = true,
    endText,
    bottomFooterComponent,
    pageName,
    onChangeData,
    ...list
  } = props;
  const [{ paging, isShown }] = useState(() => ({
    paging: Paging.from(known),
    /** Whether the first load shows the indicator; undefined if there is none. */
    isShown: allowInitLoad ? allowRefresh && firstShowSpinner : undefined,
  }));
  const view = useRef<List<Row>>(null);
  const { scrollToOffset, scrollToEndOf, hasScrolled, hasAppeared } = useScrollToOffset(view);
  const [follow] = useState(createScrollTracker);
  paging.fetch = onFetch;
  paging.idOf = idOf;
  paging.onRows = onChangeData;
  useData(paging);
  const nextPage = useNextPage(paging, allowLoadMore);
  const onScroll = (event: NativeSyntheticEvent<NativeScrollEvent>, isAligned?: boolean): void => {
    const { y } = event.nativeEvent.contentOffset;
    hasScrolled(y);
    reportScrollDirection(follow(y, isAligned));
    list.onScroll?.(event);
  };
  const refresh = () => paging.refresh(allowRefresh);
  const sticky = useStickyList(view, { ...list, onScroll, reload: allowRefresh ? refresh : undefined });
  useImperativeHandle(ref, () => ({
    onRefresh: refresh,
    refreshWithOutAnimate: () => paging.refresh(false),
    renew: () => paging.renew(),
    updateData: (rows) => paging.replace(rows),
    change: (after) => paging.change(after),
    countGone: () => paging.countGone(),
    getData: () => paging.base,
    setData: (rows) => {
      paging.base = rows;
    },
    scrollToEnd: (to) => view.current?.scrollToEnd(to),
    scrollToIndex: (to) => view.current?.scrollToIndex(to),
    scrollToItem: (to) => view.current?.scrollToItem(to),
    scrollToOffset,
    scrollToEndOf,
  }));
  useEffect(() => {
    if (isShown !== undefined) paging.refresh(isShown);
    return () => paging.stop();
  }, [paging, isShown]);

  const { status, hasFailed, code, refreshing } = paging.data;
  const isFirst = status === 'firstload';
  const showsSkeleton = isFirst && !hasFailed && !paging.rows.length;
  const { renderItem } = list;
  const renderCardRow: typeof renderItem = (info) => (
    <CardRow index={info.index} count={paging.rows.length}>
      {renderItem?.(info)}
    </CardRow>
  );

  function empty(): ReactElement | null {
    if (hasFailed) return loadErrorView ? loadErrorView(code) : <Failed code={code} retry={refresh} />;
    if (isFirst || !showEmptyView) return null;
    return emptyView ? emptyView() : <Nothing text={emptyText} />;
  }
  function footer(): ReactElement | null {
    if (hasFailed && paging.rows.length) return <LostPage retry={() => paging.next()} />;
    if (isFirst) return showsSkeleton && showFetchView ? skeleton : null;
    if (!allowLoadMore && !bottomFooterComponent) return null;
    if (status === 'waiting') return <Line>{G.LANG.load_more_text}</Line>;
    // An empty list shows its placeholder instead, which fills the page.
    if (bottomFooterComponent) return paging.rows.length ? bottomFooterComponent : null;
    if (pageName === 'Person' && paging.rows.length < SHORT_LIST) return <View style={ROOM} />;
    return paging.rows.length ? <Line isLast={!!endText}>{endText}</Line> : null;
  }
  return (
    <FlatList
      initialNumToRender={5}
      maxToRenderPerBatch={5}
      windowSize={10}
      onEndReachedThreshold={0.5}
      ListFooterComponent={footer()}
      {...list}
      renderItem={isCard ? renderCardRow : renderItem}
      onScroll={onScroll}
      onLayout={(event) => {
        hasAppeared(event.nativeEvent.layout.height);
        list.onLayout?.(event);
      }}
      {...sticky}
      contentContainerStyle={[WHOLE, list.contentContainerStyle, sticky?.contentContainerStyle]}
      ref={view}
      data={paging.rows}
      keyExtractor={(row, index) => String((idOf ?? idIn)(row) ?? `row ${index}`)}
      ListHeaderComponent={header}
      ListEmptyComponent={empty()}
      ItemSeparatorComponent={separatorView}
      removeClippedSubviews={!ke.SYS.isIOS}
      scrollIndicatorInsets={{ right: 1 }}
      // It would push down what stands for the rows.
      refreshing={!!refreshing && !showsSkeleton}
      onRefresh={allowRefresh ? refresh : undefined}
      {...nextPage}
      style={[{ flex: 1 }, style]}
    />
  );
}

/** Lets the placeholder or the end of a short list fill the page. */
const WHOLE = { flexGrow: 1 };
const SHORT_LIST = 10;
const ROOM = { height: 300, backgroundColor: 'white' } as const;

const Line = ({ children, isLast }: { children?: string; isLast?: boolean }): ReactElement => (
  <View style={['flex_center', { paddingVertical: 10 }, isLast && ABOVE_SYSTEM_BAR]}>
    <Text style={{ fontSize: 13, color: GREY_550, marginVertical: 5 }}>{children}</Text>
  </View>
);
/** Only lists that fill a page down to its edge say that they end. */
const ABOVE_SYSTEM_BAR = { marginBottom: getBottomSpace() };
