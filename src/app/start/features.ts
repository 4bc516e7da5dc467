import { useSyncExternalStore } from 'react';
import { ke } from '../../framework';
import { openDoors } from './openDoors';

const OPEN = 'FEATURES_OPEN';
let opening: Promise<void> | undefined;
let areOpen = false;

async function open(): Promise<void> {
  const { laterDoors } = await import('../laterDoors');
  // Their code has just run, in one go; the phone answers presses before they install.
  await new Promise<void>((goOn) => void ke.setTimeout(goOn, 0));
  openDoors(laterDoors);
  ke.getGMgr()?.takeIn();
  areOpen = true;
  ke.emitter.emit(OPEN);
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
      ke.emitter.on(OPEN, draw);
      return () => ke.emitter.off(OPEN, draw);
    },
    () => areOpen,
  );
}
