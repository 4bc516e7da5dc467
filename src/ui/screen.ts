import type { ReactNode } from 'react';

export type Params = Record<string, unknown>;

export interface ScreenOptions {
  animation?: 'none' | 'fade_from_bottom';
  gestureEnabled?: boolean;
}
export interface ScreenProps<Given = Params> {
  route: { name: string; params: Given };
  navigation: { goBack(): void; setOptions?(options: ScreenOptions): void };
}
/** Any screen: each says for itself which parameters it takes. */
export type Screen = (props: ScreenProps<never>) => ReactNode;
