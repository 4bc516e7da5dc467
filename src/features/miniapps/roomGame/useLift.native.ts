import { Keyboard, TextInput } from 'react-native';
import { screen } from '../../../framework/rx';
import { useIsTyping } from '../../../ui';

/** How much lower a game's page, which leaves a foot of that height free, must be for its own fields to stay above the keyboard. */
export function useLift(foot: number): number {
  const isTyping = useIsTyping();
  if (!isTyping || TextInput.State.currentlyFocusedInput()) return 0;
  const top = Keyboard.metrics()?.screenY ?? screen.height;
  return Math.max(0, screen.height - top - foot);
}
