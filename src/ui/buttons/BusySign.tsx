import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { type StyleInput, styleMgr, View } from '../../framework/rx';
import { VIOLET } from '../colours';
import { centred, disc, fill } from '../layout';

/** Shows on a pressed button that its answer is on the way: fades what it says, or lies on a disc if it has no ground. */
export function BusySign({ style }: { style?: StyleInput }): ReactNode {
  const { backgroundColor, backgroundImage, borderRadius } = styleMgr.read(style) as Record<string, unknown>;
  const ground = backgroundColor || backgroundImage ? [VEIL, { borderRadius: Number(borderRadius ?? 0) }] : undefined;
  return (
    <View style={[fill, centred, ground, { pointerEvents: 'none' }]}>
      <View style={!ground && [disc(56), centred, DARK]}>
        <ActivityIndicator size="small" color={ground ? VIOLET : '#FFF'} />
      </View>
    </View>
  );
}
const VEIL = { backgroundColor: 'rgba(255,255,255,0.8)' };
const DARK = { backgroundColor: 'rgba(0,0,0,0.6)' };
