import type { ScrollViewProps } from 'react-native';
import type { StyleInput } from '../../framework/rx';
import { du } from '../design';

/** Supported by Android only. */
export const fadingTop = (style?: StyleInput): { style?: StyleInput } & Pick<ScrollViewProps, 'fadingEdgeLength'> => ({
  style,
  fadingEdgeLength: { start: Math.round(du(40)), end: 0 },
});
