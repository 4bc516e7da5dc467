import { type RefObject, useRef, useState } from 'react';

interface Target {
  offset: number;
  animated?: boolean | null;
}
interface Scrollable {
  scrollToOffset(to: Target): void;
}

/**
 * Scrolls a list also behind another page. Browsers don't scroll what is covered, and forget the position of a page that
 * comes to the front from below others. So the list scrolls when it is laid out anew, unless it has scrolled meanwhile.
 */
export function useScrollToOffset(list: RefObject<Scrollable | null>) {
  const awaited = useRef<Target>(undefined);
  const shown = useRef({ offset: 0, height: 0 });
  const [scrolling] = useState(() => ({
    scrollToOffset(to: Target): void {
      awaited.current = to;
      list.current?.scrollToOffset(to);
    },
    hasScrolled(offset: number): void {
      // An animation is under way while the target comes closer; stopping there would leave the list halfway.
      const to = awaited.current?.offset ?? offset;
      const isComing = offset !== to && Math.abs(offset - to) < Math.abs(shown.current.offset - to);
      if (!isComing) awaited.current = undefined;
      shown.current.offset = offset;
    },
    /** A browser reports the same height again when the list is no longer covered. */
    hasAppeared(height: number): void {
      const { offset, height: last } = shown.current;
      shown.current.height = height;
      const target = awaited.current ?? (height === last ? { offset } : undefined);
      if (target) list.current?.scrollToOffset({ ...target, animated: false });
    },
  }));
  return scrolling;
}
