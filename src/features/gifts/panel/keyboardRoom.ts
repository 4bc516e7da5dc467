import { ke } from '../../../framework';
import { screen } from '../../../framework/rx';

/** Android's keyboards are taller than reported; the factor depends on the height of the screen in points. */
const ANDROID: readonly [belowHeight: number, factor: number][] = [
  [700, 1.075],
  [726, 1.12],
  [735, 1.1],
  [740, 1.15],
  [760, 1.0745],
  [905, 1.15],
];
const TALLEST = 1.11;

/** The distance of a bar above the keyboard from the bottom of the screen. */
export function keyboardRoom(keyboardHeight: number, isIOS = ke.SYS.isIOS, windowHeight = screen.height): number {
  if (isIOS) return keyboardHeight;
  const [, factor = TALLEST] = ANDROID.find(([height]) => windowHeight < height) ?? [];
  return keyboardHeight * factor;
}
