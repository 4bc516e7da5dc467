import { type ReactNode, useEffect, useState } from 'react';
import type { Animated } from 'react-native';
import { G } from '../../framework';
import { View } from '../../framework/rx';
import { du } from '../design';
import { Arc } from './Arc';

export interface CircleProgressProps {
  /** Goes from 0 to 1. */
  progress: Animated.Value;
  size: number;
  strokeWidth: number;
  strokeColor: string;
  fillColor?: string;
  /** Shows a dot at the end of the arc. */
  isDot?: boolean;
}

const DOT = du(24);

/** A progress ring that fills clockwise from the top. */
export function CircleProgress({
  progress,
  isDot,
  fillColor = 'transparent',
  ...ring
}: CircleProgressProps): ReactNode {
  const [share, setShare] = useState(0);
  useEffect(() => {
    const id = progress.addListener(({ value }) => setShare(value));
    return () => progress.removeListener(id);
  }, [progress]);
  const { size, strokeWidth, strokeColor } = ring;
  const reach = size / 2 - du(6);
  const angle = 2 * Math.PI * share;
  const transform = [{ translateX: reach * Math.sin(angle) }, { translateY: -reach * Math.cos(angle) }];
  return (
    <View
      role="progressbar"
      aria-label={G.LANG.audio_progress}
      aria-valuenow={Math.round(share * 100)}
      style={{ width: size, height: size }}
    >
      <Arc {...ring} fillColor={fillColor} share={share} />
      {isDot && share > 0 && (
        <>
          <View style={[CAP, { left: (size - strokeWidth) / 2, width: strokeWidth, backgroundColor: strokeColor }]} />
          <View style={[HEAD, { left: (size - DOT) / 2, top: (size - DOT) / 2, transform }]} />
        </>
      )}
    </View>
  );
}
const CAP = { position: 'absolute', top: 0, aspectRatio: 1, borderRadius: 99 } as const;
const HEAD = {
  position: 'absolute',
  width: DOT,
  height: DOT,
  borderRadius: DOT / 2,
  borderWidth: 2,
  borderColor: 'white',
  backgroundColor: '#6BC1FF',
  boxShadow: '0 0 6px white',
} as const;
