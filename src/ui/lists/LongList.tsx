/*
 * Shows rows in a recycling list where one exists and the app version allows it, and in the plain
 * `FlatList` otherwise. Both get the same shared settings, over which the caller's props are laid.
 * The choice is made on each render.
 */
import type { ComponentType, ReactNode, Ref } from 'react';
import type { FlatListProps, FlatList as List } from 'react-native';
import { G, ke } from '../../framework';
import { FlatList, type StyleInput } from '../../framework/rx';
import { RecyclingList } from './recycling';

export interface LongListProps<Row> extends Omit<FlatListProps<Row>, 'style'> {
  listRef?: Ref<List<Row>>;
  style?: StyleInput;
  /** The typical row height, for lists that recycle rows. */
  estimatedItemSize?: number;
  /** Overrides other props of the recycling list. */
  overrideProps?: object;
  onLoad?: (info: { elapsedTimeInMs: number }) => void;
}

const FIRST_ANDROID_THAT_RECYCLES = 1_002_007;
/**
 * A missing version counts as 0, so the plain list is used: 1_002_006 still gives false, 1_002_007
 * gives true.
 */
const canRecycle = (): boolean => !ke.SYS.isIOS && (G.appInfo.appVersionNum ?? 0) >= FIRST_ANDROID_THAT_RECYCLES;

/** For conversations and other long lists; recycles rows where the platform supports it. */
export function LongList<Row>(props: LongListProps<Row>): ReactNode {
  // The caller's props come last and win; even an explicit `undefined` replaces a setting.
  const list = { ...SETTINGS, ...props };
  if (RecyclingList && canRecycle()) {
    const Recycling = RecyclingList as ComponentType<LongListProps<Row>>;
    return <Recycling {...list} />;
  }
  // Takes out what isn't passed to the plain list; `listRef` becomes its `ref`.
  const { listRef, estimatedItemSize, overrideProps, onLoad, viewabilityConfig, ...plain } = list;
  return <FlatList {...plain} ref={listRef} />;
}
const SETTINGS = {
  scrollsToTop: false,
  initialNumToRender: 10,
  maxToRenderPerBatch: 10,
  scrollEventThrottle: 16,
  showsVerticalScrollIndicator: false,
  nestedScrollEnabled: true,
  keyboardShouldPersistTaps: 'handled',
  onEndReachedThreshold: 0.1,
  automaticallyAdjustContentInsets: false,
} as const;
