import { useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { useListener } from '../../../../framework/rx';
import type { Conversation } from '../Conversation';

/** Scrolls to the other user's answer as soon as it is opened: it may have been asked for many messages ago. */
export function useOpenedAnswer(chat: Conversation, scrollTo: (id: string) => void) {
  const opened = useRef<string>(undefined);
  const height = useRef(0);
  useListener(chat, ['ANSWER_OPENED'], (id: string) => {
    opened.current = id;
    scrollTo(id);
  });
  const forget = () => {
    opened.current = undefined;
  };
  return {
    /** The keyboard of the user's own answer leaves later, and more fits into the list again. */
    onLayout({ nativeEvent: { layout } }: LayoutChangeEvent): void {
      if (layout.height < height.current) forget();
      else if (opened.current) scrollTo(opened.current);
      height.current = layout.height;
    },
    onScrollBeginDrag: forget,
  };
}
