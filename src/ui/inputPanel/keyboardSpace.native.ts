import { Dimensions, type KeyboardEvent } from 'react-native';

/** A phone's keyboard opens with every field, so its space is reserved from the start. */
export const useKeyboardSpace = (usual: number): number => usual;

/** How much of the screen it covers. The height that Android reports lacks the navigation bar below the keyboard. */
export const heightOf = ({ endCoordinates: { height, screenY } }: KeyboardEvent): number =>
  Math.max(height, Dimensions.get('screen').height - screenY);
