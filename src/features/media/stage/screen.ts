import { sizeValue } from '../../../ui';
import type { Size } from './geometry';

/** Separate from the gestures, so that callers that need only the size don't load them. */
export const SCREEN: Size = { width: sizeValue.fullWidth, height: sizeValue.fullHeight };
