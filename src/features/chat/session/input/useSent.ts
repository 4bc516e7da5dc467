import { useLayoutEffect, useRef } from 'react';
import { Platform } from 'react-native';

/** Nobody pastes a text so soon after the field was emptied. */
const LATE_MS = 100;

/**
 * A phone's field is emptied only once the app has rendered the sent message. What is typed until then is added to its text,
 * which would come back.
 */
export function useSent(text: string): { note(sent: string): void; cutFrom(typed: string): string } {
  const last = useRef<{ sent: string; emptiedMs: number }>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the field gets each new text after it was rendered.
  useLayoutEffect(() => {
    if (last.current) last.current.emptiedMs = performance.now();
  }, [text]);
  return {
    note(sent) {
      if (Platform.OS !== 'web') last.current = { sent, emptiedMs: Number.POSITIVE_INFINITY };
    },
    cutFrom(typed) {
      const { sent = '', emptiedMs = 0 } = last.current ?? {};
      const isLate = performance.now() - emptiedMs < LATE_MS && typed.length > sent.length && typed.startsWith(sent);
      if (!isLate) last.current = undefined;
      return isLate ? typed.slice(sent.length) : typed;
    },
  };
}
