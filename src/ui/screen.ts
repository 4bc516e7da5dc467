import type { ReactNode } from 'react';

export type Params = Record<string, unknown>;

export interface ScreenOptions {
  animation?: 'none' | 'fade_from_right';
  gestureEnabled?: boolean;
}
export interface ScreenProps<Given = Params> {
  route: { name: string; params: Given };
  navigation: { goBack(): void; setOptions?(options: ScreenOptions): void };
}
/** Any screen; each declares its own parameters. */
export type Screen = (props: ScreenProps<never>) => ReactNode;

/**
 * Decides whether a screen may open: calling `next` with an error keeps it closed. Before it asks the user something, it
 * calls `closeLoading`.
 */
export type Guard = (next: (error?: unknown) => void, closeLoading: () => void) => void;

/** A row in the table of screens in a feature's door. */
export interface ScreenEntry {
  /** Called when the screen first opens, so that the app starts without its code. */
  load: () => Promise<{ default: Screen }>;
  /** The screen's component, once it is loaded. */
  comp?: Screen;
  routeOptions?: ScreenOptions;
  /** Parameters that can't be part of the navigation state are kept in a separate store. */
  useShell?: boolean;
  resModuleList?: readonly string[];
  onBefore?: Guard;
  /** May open while the teenager mode is on. */
  isForTeenagers?: boolean;
  /** Distinguishes screens of the same name that may be open above each other. */
  idOf?: (params: Params) => string | undefined;
  /** Example parameters for the tour of all screens. */
  sample?: () => Params;
}
export type ScreenTable = Readonly<Record<string, ScreenEntry>>;
