import { useEffect, useState } from 'react';
import { Emitter } from '../core';
import { useOverlay } from './overlays';

/**
 * Open windows cover everything else, so messages and loading indicators are drawn in the newest, which is the last.
 */
export const windows = new Emitter<{ open: readonly object[] }>();
windows.setData({ open: [] });
export const openWindows = (): readonly object[] => windows.data.open ?? [];

/** Registers the calling component's window for as long as it is mounted. */
export function useWindow(): object {
  const [window] = useState(() => ({}));
  useOverlay();
  useEffect(() => {
    windows.setData({ open: [...openWindows(), window] });
    return () => {
      windows.setData({ open: openWindows().filter((other) => other !== window) });
    };
  }, [window]);
  return window;
}
