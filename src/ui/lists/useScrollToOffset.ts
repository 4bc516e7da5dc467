import { type RefObject, useState } from 'react';
import type { View as Box } from 'react-native';

interface Target {
  offset: number;
  animated?: boolean | null;
}
type Measured = Pick<Box, 'measureInWindow'>;
interface Scrollable {
  scrollToOffset(to: Target): void;
  getScrollableNode(): { clientHeight?: number } | null;
  /** Always something `Measured`, though its type doesn't say so. */
  getNativeScrollRef(): object | null | undefined;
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
    const scrollToOffset = (to: Target): void => {
      const isCovered = list.current?.getScrollableNode()?.clientHeight === 0;
      awaited = isCovered ? to : undefined;
      if (isCovered) return;
      offset = to.offset;
      list.current?.scrollToOffset(to);
    };
    return {
      scrollToOffset,
      scrollToEndOf(part: Measured): void {
        const view = list.current?.getNativeScrollRef() as Measured | null | undefined;
        view?.measureInWindow((_left, top, _width, visible) =>
          part.measureInWindow((_x, y, _w, length) => {
            const hidden = y + length - (top + visible);
            if (hidden > 0) scrollToOffset({ offset: offset + hidden, animated: true });
          }),
        );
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
