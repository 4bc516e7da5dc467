import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import type { ReactNode } from 'react';
import { styleMgr, useRowsApart } from '../../framework/rx';
import type { LongListProps } from './LongList';

const USUAL_ROW = 200;
/** A row counts as seen once half of it has been there for a second, after the first touch. */
const SEEN = { waitForInteraction: true, itemVisiblePercentThreshold: 50, minimumViewTime: 1000 };

/** A list that draws new rows in the places of those that have left the screen. */
export const RecyclingList = ({
  listRef,
  style,
  data,
  estimatedItemSize = USUAL_ROW,
  overrideProps,
  renderItem,
  ...props
}: LongListProps<unknown>): ReactNode => {
  const list = {
    viewabilityConfig: SEEN,
    ...props,
    ...overrideProps,
    renderItem: useRowsApart(renderItem),
    ref: listRef,
    estimatedItemSize,
    recycleItems: true,
    // Rows may have changed where the list of them is the same.
    data: Array.from(data ?? []),
    style: styleMgr.read(style),
  };
  return <LegendList {...(list as unknown as LegendListProps<unknown>)} />;
};
