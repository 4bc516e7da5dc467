import type { GestureResponderEvent } from 'react-native';
import { SendStatus } from '../../../../model/social/chatKinds';
import type { Conversation } from '../Conversation';
import type { Shown } from '../shown';

export interface BubbleProps {
  message: Shown;
  chat: Conversation;
}

/** Props for everything pressable in a bubble: a long press opens the message's menu. */
export const holding = ({ message, chat }: BubbleProps) => ({
  onLongPress: ({ nativeEvent }: GestureResponderEvent) => chat.hold(message, nativeEvent),
});

/** Whether the moderation has rejected the message, so that the other user never gets it. */
export const isRefused = ({ status }: Shown): boolean =>
  status === SendStatus.Rejceted || status === SendStatus.ChatLimited;
