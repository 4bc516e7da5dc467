import type { ReactNode } from 'react';
import { Image } from '../../../framework/rx';
import { du } from '../../../ui';

/** Tells in a lower corner of a picture that it moves. */
export const GifTag = ({ side = 'right' }: { side?: 'left' | 'right' }): ReactNode => (
  <Image source="gif_tag" style={[TAG, { [side]: 5 }]} />
);
const TAG = { position: 'absolute', bottom: 5, width: du(40), height: du(26) } as const;
