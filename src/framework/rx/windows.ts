import { useEffect, useState } from 'react';
import { Emitter } from '../core';

/** Windows cover everything else: what has to be seen while some are open is drawn in the newest, the last one. */
export const windows = new Emitter<{ open: readonly object[] }>();
windows.setData({ open: [] });
export const openWindows = (): readonly object[] => windows.data.open ?? [];

/** Stands for the window that it is called in, for as long as that is open. */
export function useWindow(): object {
  const [window] = useState(() => ({}));
  useEffect(() => {
    windows.setData({ open: [...openWindows(), window] });
    return () => {
      windows.setData({ open: openWindows().filter((other) => other !== window) });
    };
  }, [window]);
  return window;
}
