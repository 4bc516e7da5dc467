import type { ReactNode } from 'react';

export interface RuntimeProps {
  url: string;
  width: number;
  height: number;
  showFPS: boolean;
  /** The local folder with the game's files. */
  preloadPath: string | null;
  /** Called with the function that sends messages to the game, once it is running. */
  onReady: (send: (name: string, text: string) => void) => void;
  onEvent: (name: string, payload: unknown) => void;
}

/** Browsers have no game runtime: games run as web pages. */
export const isRuntimeAvailable = (): boolean => false;
export const RuntimeView = (_props: RuntimeProps): ReactNode => null;
