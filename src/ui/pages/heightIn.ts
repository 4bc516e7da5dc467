import type { LayoutChangeEvent } from 'react-native';

/**
 * Returns the component's height after a layout. A covered page has no size, so the last height is kept, and with it
 * the scroll position.
 */
export const heightIn =
  ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
  (last: number): number =>
    layout.width ? layout.height : last;
