import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';

/** Invisible text that screen readers say whenever it changes: news that others only see. */
export const Aloud = ({ children }: { children?: string }): ReactNode => (
  <View role="log" aria-live="polite" style={UNSEEN}>
    <Text>{children}</Text>
  </View>
);
const UNSEEN = {
  position: 'absolute',
  width: 1,
  height: 1,
  opacity: 0,
  overflow: 'hidden',
  pointerEvents: 'none',
} as const;
