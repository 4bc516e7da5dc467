import { useSyncExternalStore } from 'react';
import { ke } from '../../framework';
import { loadChunk } from '../../host/loadChunk';
import { openDoors } from './openDoors';

let opening: Promise<void> | undefined;
let areOpen = false;
/** Components that render again when the features are loaded. */
const watchers = new Set<() => void>();

async function open(): Promise<void> {
  const { laterDoors } = await loadChunk(() => import('../laterDoors'));
  // Their code has just been executed in one go; lets the phone handle presses before they are installed.
  await new Promise<void>((goOn) => void ke.setTimeout(goOn, 0));
  openDoors(laterDoors);
  ke.getGMgr()?.takeIn();
  areOpen = true;
  for (const draw of watchers) draw();
}

/**
 * Loads the features behind the login, once. The login page doesn't wait for it, but the login does. After a failure
 * the next call retries.
 */
export function openFeatures(): Promise<void> {
  opening ??= open().catch((error: unknown) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

/** Whether the features are loaded; the component renders again when they are. */
export function useFeatures(): boolean {
  return useSyncExternalStore(
    (draw) => {
      watchers.add(draw);
      return () => watchers.delete(draw);
    },
    () => areOpen,
  );
}
