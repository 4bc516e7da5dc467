import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

export const Scenes = ({ children }: { children: ReactNode }): ReactNode => <View style={ROOM}>{children}</View>;

export interface SceneProps {
  isInFront: boolean;
  children: ReactNode;
}

/** A tab that is not in front costs no layout and no paint, but keeps the layout it had: it is back at once. */
export const Scene = ({ isInFront, children }: SceneProps): ReactNode => (
  <View style={isInFront ? IN_FRONT : BEHIND}>{children}</View>
);

const ROOM = { flex: 1, overflow: 'hidden' } as const;
const IN_FRONT = { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' };
const BEHIND = { ...IN_FRONT, zIndex: -1, contentVisibility: 'hidden' } as ViewStyle;
