import type { ReactNode } from 'react';
import { Image, type Source, View } from '../../framework/rx';
import { du } from '../design';

export interface RoundPictureProps {
  source: Source;
  size: number;
  strokeWitdh?: number;
  strokeColor?: string;
}
/** A picture in a round frame. */
export function RoundPicture({
  source,
  size,
  strokeWitdh = du(0.5),
  strokeColor = '#FFF',
}: RoundPictureProps): ReactNode {
  const inner = size - 2 * strokeWitdh;
  const frame = { width: size, height: size, borderRadius: 50, borderWidth: strokeWitdh, borderColor: strokeColor };
  return (
    <View style={['flex_center', frame]}>
      <Image source={source} style={{ width: inner, height: inner, borderRadius: 50 }} />
    </View>
  );
}
