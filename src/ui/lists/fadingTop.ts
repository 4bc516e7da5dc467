import type { StyleInput } from '../../framework/rx';
import { du } from '../design';

/** The props of a list over a picture whose rows fade out at the top. */
export const fadingTop = (style?: StyleInput): { style: StyleInput } => ({
  style: [style, { maskImage: `linear-gradient(transparent, black ${du(40)}px)` } as object],
});
