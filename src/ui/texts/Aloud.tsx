import type { ReactNode } from 'react';
import { Text, useAnnouncement, View } from '../../framework/rx';

interface AloudProps {
  /** Of the news, as the next one may have the same text. */
  id?: string;
  children?: string;
}
/** Invisible text that screen readers say whenever it changes: news that others only see. */
export function Aloud({ id, children }: AloudProps): ReactNode {
  useAnnouncement(children, id);
  return (
    <View role="log" aria-live="polite" style={UNSEEN}>
      <Text key={id}>{children}</Text>
    </View>
  );
}
const UNSEEN = {
  position: 'absolute',
  width: 1,
  height: 1,
  // Android's screen reader skips what is wholly transparent.
  opacity: 0.01,
  overflow: 'hidden',
  pointerEvents: 'none',
} as const;
