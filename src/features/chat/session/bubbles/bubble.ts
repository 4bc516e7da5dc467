import type { GestureResponderEvent } from 'react-native';
import { SendStatus } from '../../vocabulary/enums';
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

/** The other side never gets it, and nobody looks at it any closer. */
export const isRefused = ({ status }: Shown): boolean =>
  status === SendStatus.Rejceted || status === SendStatus.ChatLimited;
