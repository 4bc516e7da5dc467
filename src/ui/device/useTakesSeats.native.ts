import { screen } from '../../framework/rx';
import { runningGame } from '../../model/rooms/RunningGame';
import { useIsTyping } from './useIsTyping';

const IS_LOW = screen.height < 700;

/**
 * Whether the drawing of a party's game takes the place of the seats. Below them, and above the keyboard of a small phone, it
 * would be as small as a stamp.
 */
export const useTakesSeats = (): boolean => useIsTyping() && IS_LOW && !!runningGame.hasDrawing;
