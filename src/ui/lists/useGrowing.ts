import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** For a horizontal strip of people, who may be a thousand: draws the first ones, and more while the user scrolls on. */
export function useGrowing<Item>(items: readonly Item[], step: number) {
  const [most, setMost] = useState(step);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = contentOffset.x + 2 * layoutMeasurement.width > contentSize.width;
    if (isNearEnd && most < items.length) setMost(most + step);
  };
  return { shown: items.slice(0, most), strip: { onScroll, scrollEventThrottle: 100 } };
}
