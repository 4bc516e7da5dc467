import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Screen, ScreenContainer } from 'react-native-screens';
import type { SceneProps } from './Scenes';

export const Scenes = ({ children }: { children: ReactNode }): ReactNode => (
  <ScreenContainer hasTwoStates style={ROOM}>
    {children}
  </ScreenContainer>
);

/** Phones detach the views of hidden tabs. */
export const Scene = ({ isInFront, children }: SceneProps): ReactNode => (
  <Screen activityState={isInFront ? 2 : 0} style={isInFront ? IN_FRONT : BEHIND}>
    {children}
  </Screen>
);

const ROOM = { flex: 1, overflow: 'hidden' } as const;
const IN_FRONT = { ...StyleSheet.absoluteFill, backgroundColor: '#FFF' };
const BEHIND = { ...IN_FRONT, zIndex: -1 };
