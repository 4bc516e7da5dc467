import { type RefObject, useState } from 'react';

interface Target {
  offset: number;
  animated?: boolean | null;
}
interface Scrollable {
  scrollToOffset(to: Target): void;
  getScrollableNode(): { clientHeight?: number } | null;
}

/**
 * Scrolls a list also behind another page. Browsers don't lay out what is covered, so they can't scroll it, and forget
 * the position of a page that comes to the front from below others. The list gets its position when it appears.
 */
export function useScrollToOffset(list: RefObject<Scrollable | null>) {
  const [scrolling] = useState(() => {
    let awaited: Target | undefined;
    let offset = 0;
    let height = 0;
    return {
      scrollToOffset(to: Target): void {
        const isCovered = list.current?.getScrollableNode()?.clientHeight === 0;
        awaited = isCovered ? to : undefined;
        if (isCovered) return;
        offset = to.offset;
        list.current?.scrollToOffset(to);
      },
      hasScrolled(to: number): void {
        offset = to;
      },
      /** A browser reports the same height again when the list is no longer covered. */
      hasAppeared(now: number): void {
        const target = awaited ?? (now === height ? { offset } : undefined);
        awaited = undefined;
        height = now;
        if (target) list.current?.scrollToOffset({ ...target, animated: false });
      },
    };
  });
  return scrolling;
}
