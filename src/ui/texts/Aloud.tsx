import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';

interface AloudProps {
  /** Of the news, as the next one may have the same text. */
  id?: string;
  children?: string;
}
/** Invisible text that screen readers say whenever it changes: news that others only see. */
export const Aloud = ({ id, children }: AloudProps): ReactNode => (
  <View role="log" aria-live="polite" style={UNSEEN}>
    <Text key={id}>{children}</Text>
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
