import type { ReactNode } from 'react';

export interface RuntimeProps {
  url: string;
  width: number;
  height: number;
  showFPS: boolean;
  /** Where the phone keeps the game's files. */
  preloadPath: string | null;
  /** Brings the way to the game, once it runs. */
  onReady: (send: (name: string, text: string) => void) => void;
  onEvent: (name: string, payload: unknown) => void;
}

/** A browser has no game runtime of its own: games run as pages. */
export const isRuntimeAvailable = (): boolean => false;
export const RuntimeView = (_props: RuntimeProps): ReactNode => null;
