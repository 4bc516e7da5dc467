import { type RefObject, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { du, type PagedListHandle } from '../../../ui';
import type { Comment } from './comments';

const ABOVE_COMMENTS = du(20);
/** What changes above the comments later than this was done by the reader, whose mouse wheel drags nothing. */
const PICTURES_MS = 8000;

interface Place {
  /** The scroll position at which the comments begin. */
  offset: () => number;
  measureAbove: (event: LayoutChangeEvent) => void;
  ofList: {
    onLayout: (event: LayoutChangeEvent) => void;
    onContentSizeChange: (width: number, height: number) => void;
    onScrollBeginDrag: () => void;
  };
}
/**
 * Scrolls a page to its comments when they have loaded, and again when pictures above them have pushed them away, until the
 * reader scrolls.
 */
export function useStartAtComments(
  list: RefObject<PagedListHandle<Comment> | null>,
  isWanted: boolean,
  /** The number of comments; undefined until they have loaded. */
  count: RefObject<number | undefined>,
): Place {
  const [place] = useState((): Place => {
    let above = 0;
    let view = 0;
    let content = 0;
    let hasArrived = false;
    let since = 0;
    let isReading = !isWanted;
    const offset = (): number => Math.max(0, above - ABOVE_COMMENTS);
    const follow = (): void => {
      if (isReading || hasArrived || !above || count.current === undefined) return;
      since ||= performance.now();
      if (performance.now() - since > PICTURES_MS) return;
      list.current?.scrollToOffset({ offset: offset(), animated: false });
      // Rows are rendered gradually, so there may not be enough yet.
      hasArrived = content >= offset() + view;
    };
    return {
      offset,
      measureAbove({ nativeEvent }) {
        const { height } = nativeEvent.layout;
        if (height !== above) hasArrived = false;
        above = height;
        follow();
      },
      ofList: {
        onLayout({ nativeEvent }) {
          view = nativeEvent.layout.height;
        },
        onContentSizeChange(_width, height) {
          content = height;
          follow();
        },
        onScrollBeginDrag() {
          isReading = true;
        },
      },
    };
  });
  return place;
}
