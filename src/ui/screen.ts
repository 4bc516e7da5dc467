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

/** Lets a screen open, or not: with an error it stays closed. */
export type Guard = (next: (error?: unknown) => void, closeLoading: () => void) => void;

/** A line in the table of screens of a folder's door. */
export interface ScreenEntry {
  /** Called when the screen first opens, so that the first screen doesn't wait for the code of all others. */
  load: () => Promise<{ default: Screen }>;
  /** The screen itself, once it is here. */
  comp?: Screen;
  routeOptions?: ScreenOptions;
  /** Parameters that can't travel in the navigation state go through a store. */
  useShell?: boolean;
  resModuleList?: readonly string[];
  onBefore?: Guard;
  /** Tells apart screens of one name that may be open above each other. */
  idOf?: (params: Params) => string | undefined;
  /** Parameters with which the tour of all screens opens this one. */
  sample?: () => Params;
}
export type ScreenTable = Readonly<Record<string, ScreenEntry>>;
