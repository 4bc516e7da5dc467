import { sizeValue } from '../../../ui';
import type { Size } from './geometry';

/** Apart from the stage: who only asks for the size doesn't load everything that fingers can do. */
export const SCREEN: Size = { width: sizeValue.fullWidth, height: sizeValue.fullHeight };
