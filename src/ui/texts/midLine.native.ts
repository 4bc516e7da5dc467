import { Platform } from 'react-native';
import { du } from '../design';

/** The middle of small letters above the line, in a text of the usual size. */
const MIDDLE = 7;
/** In the high lines of posts an iPhone raises the letters, but not the pictures among them. */
const MIDDLE_OF_LINE = Platform.OS === 'ios' ? 11 : MIDDLE;

/**
 * Room for the lower part of such a picture, which iPhones cut off below the text. It moves no words: those of Android
 * have sunk by as much, as its lines, unlike an iPhone's, make room for a high picture.
 */
export const roomBelow = (units: number) => {
  const hanging = du(units / 2 - 2 * MIDDLE);
  return { paddingBottom: hanging, [Platform.OS === 'ios' ? 'marginBottom' : 'marginTop']: -hanging };
};

/** Phones place every picture on the line, whatever its style says. Larger texts have another middle. */
export const midLine = (units: number, middle = MIDDLE_OF_LINE) => ({
  height: du(units),
  transform: [{ translateY: du(units / 2 - middle) }],
});
