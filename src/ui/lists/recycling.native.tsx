import { LegendList, type LegendListProps } from '@legendapp/list/react-native';
import type { ReactNode } from 'react';
import { styleMgr, useRowsApart } from '../../framework/rx';
import type { LongListProps } from './LongList';

const USUAL_ROW = 200;
/** A row counts as seen once half of it was visible for a second, after the first touch. */
const SEEN = { waitForInteraction: true, itemVisiblePercentThreshold: 50, minimumViewTime: 1000 };

/** A list that reuses the views of rows that have left the screen. */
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
    // Rows may have changed although the array is the same.
    data: Array.from(data ?? []),
    style: styleMgr.read(style),
  };
  return <LegendList {...(list as unknown as LegendListProps<unknown>)} />;
};
