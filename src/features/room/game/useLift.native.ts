import { Keyboard, TextInput } from 'react-native';
import { screen } from '../../../framework/rx';
import { runningGame } from '../../../model/rooms/RunningGame';
import { du, useIsTyping } from '../../../ui';

/** The party's own field with its buttons stands on the keyboard, and so much higher than that of a game, which it covers. */
const PANEL = du(94);

/** How much lower a game's page, which leaves a foot of that height free, must be to stay above the keyboard. */
export function useLift(foot: number): number {
  const isTyping = useIsTyping();
  if (!isTyping) return 0;
  const top = Keyboard.metrics()?.screenY ?? screen.height;
  const isOutside = !!TextInput.State.currentlyFocusedInput();
  if (isOutside && !runningGame.hasDrawing) return 0;
  return Math.max(0, screen.height - top + (isOutside ? PANEL : 0) - foot);
}
