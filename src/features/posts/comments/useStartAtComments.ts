import { type RefObject, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { du, type PagedListHandle } from '../../../ui';
import type { Comment } from './comments';

const ABOVE_COMMENTS = du(20);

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
/** Scrolls a page to its comments when they have loaded, unless the reader has already begun to scroll. */
export function useStartAtComments(
  list: RefObject<PagedListHandle<Comment> | null>,
  isWanted: boolean,
  /** The number of comments; undefined until they have loaded. */
  count: RefObject<number | undefined>,
): Place {
  const [place] = useState((): Place => {
    let above = 0;
    let view = 0;
    let mayScroll = isWanted;
    const offset = (): number => Math.max(0, above - ABOVE_COMMENTS);
    return {
      offset,
      measureAbove({ nativeEvent }) {
        above = nativeEvent.layout.height;
      },
      ofList: {
        onLayout({ nativeEvent }) {
          view = nativeEvent.layout.height;
        },
        // Rows are rendered gradually, so scrolling has to wait until there are enough.
        onContentSizeChange(_width, height) {
          if (!mayScroll || !above || count.current === undefined) return;
          list.current?.scrollToOffset({ offset: offset(), animated: false });
          mayScroll = height < offset() + view;
        },
        onScrollBeginDrag() {
          mayScroll = false;
        },
      },
    };
  });
  return place;
}
