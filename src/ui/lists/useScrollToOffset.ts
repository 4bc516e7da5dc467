import { type RefObject, useRef, useState } from 'react';

interface Target {
  offset: number;
  animated?: boolean | null;
}
interface Scrollable {
  scrollToOffset(to: Target): void;
}

/**
 * Scrolls a list also behind another page. Browsers don't scroll what is covered, so the list tries again when it is
 * laid out anew, unless it has scrolled meanwhile.
 */
export function useScrollToOffset(list: RefObject<Scrollable | null>) {
  const awaited = useRef<Target>(undefined);
  const [scrolling] = useState(() => ({
    scrollToOffset(to: Target): void {
      awaited.current = to;
      list.current?.scrollToOffset(to);
    },
    hasScrolled(): void {
      awaited.current = undefined;
    },
    hasAppeared(): void {
      if (awaited.current) list.current?.scrollToOffset({ ...awaited.current, animated: false });
    },
  }));
  return scrolling;
}
