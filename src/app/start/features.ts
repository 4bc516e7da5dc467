import { useSyncExternalStore } from 'react';
import { ke } from '../../framework';
import { openDoors } from './openDoors';

let opening: Promise<void> | undefined;
let areOpen = false;
/** Those who draw again when they are. */
const watchers = new Set<() => void>();

async function open(): Promise<void> {
  const { laterDoors } = await import('../laterDoors');
  // Their code has just run, in one go; the phone answers presses before they install.
  await new Promise<void>((goOn) => void ke.setTimeout(goOn, 0));
  openDoors(laterDoors);
  ke.getGMgr()?.takeIn();
  areOpen = true;
  for (const draw of watchers) draw();
}

/**
 * Brings everything behind the login, once. The login page doesn't wait for it; whoever lets a user in, does. A failure
 * leaves it to the next call to try again.
 */
export function openFeatures(): Promise<void> {
  opening ??= open().catch((error: unknown) => {
    opening = undefined;
    throw error;
  });
  return opening;
}

/** Draws again when the features are there, with their screens and what they keep above all screens. */
export function useFeatures(): boolean {
  return useSyncExternalStore(
    (draw) => {
      watchers.add(draw);
      return () => watchers.delete(draw);
    },
    () => areOpen,
  );
}
