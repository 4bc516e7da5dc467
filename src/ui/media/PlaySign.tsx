import type { ReactNode } from 'react';
import { formatSeconds } from '../../data/locale/times';
import { Image, Text, View } from '../../framework/rx';
import { du } from '../design';
import { centred } from '../layout';

/** The play icon over a picture that starts a video. */
export const PlaySign = ({ size = du(128) }: { size?: number }): ReactNode => (
  <View style={[GROUND, { width: size, height: size, borderRadius: size / 2 }]}>
    <Image source="play" tintColor="#FFF" style={{ width: size / 2, height: size / 2 }} />
  </View>
);

/** A video's length in seconds, in the corner of its picture. */
export const PlayLength = ({ seconds }: { seconds: number }): ReactNode => (
  <Text style={LENGTH}>{formatSeconds(Math.round(seconds))}</Text>
);

/** The rim separates it from dark pictures. */
const GROUND = {
  ...centred,
  borderWidth: 1.5,
  borderColor: 'rgba(255,255,255,0.75)',
  backgroundColor: 'rgba(0,0,0,0.42)',
} as const;
const LENGTH = {
  position: 'absolute',
  right: du(16),
  bottom: du(14),
  paddingHorizontal: du(12),
  paddingVertical: du(4),
  borderRadius: du(16),
  fontSize: du(22),
  color: '#FFF',
  backgroundColor: 'rgba(0,0,0,0.5)',
} as const;
