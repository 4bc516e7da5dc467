import type { ReactNode } from 'react';
import { Image, LinearGradient, type StyleInput, View } from '../../framework/rx';
import { fill } from '../layout';

/** The light head of a white card, into which it fades. */
export const CardHead = ({ style, children }: { style: StyleInput; children?: ReactNode }): ReactNode => (
  <View style={[CROPPED, style]}>
    <Image source="home_top_bg" style={PICTURE} />
    <LinearGradient colors={['rgba(255,255,255,0)', '#FFF']} angle={180} style={fill} />
    {children}
  </View>
);
const CROPPED = { overflow: 'hidden' } as const;
const PICTURE = { position: 'absolute', top: 0, width: '100%', aspectRatio: 750 / 420 } as const;
