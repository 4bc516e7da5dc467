import type { ScrollViewProps } from 'react-native';
import { du } from '../../../ui';

/** Supported by Android only. There the list would fade even where it ends. */
export const fadingEnds = (isMoreAbove: boolean, isMoreBelow: boolean): ScrollViewProps => ({
  fadingEdgeLength: { start: isMoreBelow ? Math.round(du(20)) : 0, end: isMoreAbove ? Math.round(du(84)) : 0 },
});
