import type { GestureResponderEvent } from 'react-native';
import type { Conversation } from '../Conversation';
import type { Shown } from '../shown';

export interface BubbleProps {
  message: Shown;
  chat: Conversation;
}

/** For whatever can be pressed in a bubble: a long press shows what can be done with the message. */
export const holding = ({ message, chat }: BubbleProps) => ({
  onLongPress: ({ nativeEvent }: GestureResponderEvent) => chat.hold(message, nativeEvent),
});
