import type { LayoutChangeEvent } from 'react-native';

/**
 * What a component takes for its height once it is laid out. Below another page it has no size at all: it keeps the last
 * height then, and whoever comes back finds the place where they were.
 */
export const heightIn =
  ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
  (last: number): number =>
    layout.width ? layout.height : last;
