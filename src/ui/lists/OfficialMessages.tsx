/*
 * Connects a `Paging` to a `FlatList`: mounting loads the first page, reaching the end asks for
 * the next, and pulling down or the ref's `onRefresh` starts again from page 1. `Paging` holds the
 * rows and the load state, and each change of them renders the list anew. From that state follow
 * the placeholder of an empty list and the footer below existing rows.
 */
import { type ReactElement, type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import type { FlatListProps } from 'react-native';
import { G, ke } from '../../framework';
import { FlatList, Image, type StyleInput, Text, useData, View } from '../../framework/rx';
import { type FetchPage, Paging } from './Paging';
import { Failed, LostPage } from './placeholders';
import { SkeletonRows } from './Skeleton';

export interface OfficialMessagesProps<Row> {
  ref?: Ref<{ onRefresh(isShown?: boolean): void }>;
  onFetch: FetchPage<Row>;
  renderItem: FlatListProps<Row>['renderItem'];
  /** The field with a row's unique id. */
  itemKey: keyof Row & string;
  emptyText?: string;
  style?: StyleInput;
  onScroll?: FlatListProps<Row>['onScroll'];
  ListHeaderComponent?: ReactElement;
  LoadingMoreComponent?: ReactElement;
  NoMoreComponent?: ReactElement;
  ListEmptyComponent?: ReactElement;
}

/** The paged list of the official accounts' messages. */
export function OfficialMessages<Row>({
  ref,
  onFetch,
  itemKey,
  emptyText,
  ...props
}: OfficialMessagesProps<Row>): ReactNode {
  // Created once per mounted list, since a new one would lose the rows and the running request.
  const [paging] = useState(() => new Paging<Row>());
  // Set on each render, so that requests use the latest props; the effect below runs after this
  // and finds `fetch` in place.
  paging.fetch = onFetch;
  paging.idOf = (row) => row[itemKey];
  useData(paging);
  useImperativeHandle(ref, () => ({ onRefresh: (isShown = false) => paging.refresh(isShown) }));
  useEffect(() => {
    paging.refresh(false);
    // Makes answers that arrive after unmounting have no effect.
    return () => paging.stop();
  }, [paging]);

  const { LoadingMoreComponent, NoMoreComponent, ListEmptyComponent, ...list } = props;
  const { status, hasFailed, code, refreshing } = paging.data;
  function empty(): ReactElement {
    if (ListEmptyComponent) return ListEmptyComponent;
    // A failed first load leaves the status at 'firstload', so an empty answer and a failure stay
    // distinct.
    if (status !== 'firstload') return <Nothing text={emptyText} />;
    return hasFailed ? <Failed code={code} retry={() => paging.refresh(false)} /> : <SkeletonRows />;
  }
  function more(): ReactElement {
    // `next` requests the failed page again, or repeats the whole reload if that was what failed.
    if (status === 'waiting' && hasFailed) return <LostPage retry={() => paging.next()} />;
    const own = status === 'waiting' ? LoadingMoreComponent : NoMoreComponent;
    return own ?? <More isLast={status === 'allLoaded'} />;
  }
  return (
    <FlatList
      {...list}
      data={paging.rows}
      initialNumToRender={10}
      showsVerticalScrollIndicator={false}
      keyExtractor={(row) => String(ke.OBJ.getValue(row, itemKey))}
      onEndReachedThreshold={0.01}
      onEndReached={() => paging.next()}
      refreshing={!!refreshing}
      onRefresh={() => paging.refresh(true)}
      ListEmptyComponent={empty()}
      ListFooterComponent={paging.rows.length ? more() : undefined}
    />
  );
}

const More = ({ isLast }: { isLast: boolean }): ReactElement => (
  <View style="CFlatList_LoadingMore">
    <Text style="CFlatList_LoadingMore_Text">{isLast ? G.LANG.no_more : G.LANG.load_more_text}</Text>
  </View>
);
const Nothing = ({ text = G.LANG.list_empty }: { text?: string }): ReactElement => (
  <View style="CFlatList_Empty">
    <Image source="list_no_data" style="CFlatList_Empty_Img" />
    <Text style="CFlatList_Empty_Text">{text}</Text>
  </View>
);
