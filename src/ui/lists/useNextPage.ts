import { useCallback, useEffect, useRef } from 'react';
import type { FlatListProps } from 'react-native';
import type { Paging } from './Paging';

type Listeners<Row> = Pick<FlatListProps<Row>, 'onEndReached' | 'onViewableItemsChanged'>;

/**
 * Loads the next page at the end of a list. Where all rows fit on the screen, the list's own event for its end may not
 * come, so the last visible row counts as well.
 */
export function useNextPage<Row>(paging: Paging<Row>, isAllowed: boolean): Listeners<Row> {
  const lastSeen = useRef<number | null>(undefined);
  const { rows } = paging;
  const goOnAtEnd = useCallback((): void => {
    if (lastSeen.current === paging.rows.length - 1 && !paging.data.hasFailed) paging.next();
  }, [paging]);
  // Rows in the places of earlier ones aren't reported as seen.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs each time rows have arrived.
  useEffect(() => {
    if (isAllowed) goOnAtEnd();
  }, [rows, isAllowed, goOnAtEnd]);
  // The same function each time, as lists don't accept another one later.
  const onViewableItemsChanged = useCallback<NonNullable<Listeners<Row>['onViewableItemsChanged']>>(
    ({ viewableItems }) => {
      lastSeen.current = viewableItems.at(-1)?.index;
      goOnAtEnd();
    },
    [goOnAtEnd],
  );
  return isAllowed ? { onEndReached: () => paging.next(), onViewableItemsChanged } : {};
}
