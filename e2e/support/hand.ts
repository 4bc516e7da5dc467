import type { Locator, Page } from 'playwright-core';
import { vi } from 'vitest';

export type Spot = readonly [x: number, y: number];

/** Simulates touches as a browser gets them from a touch screen. */
export async function touchOn(page: Page) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', spots: readonly Spot[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: spots.map(([x, y], id) => ({ x, y, id })) });
  return {
    async move(from: readonly Spot[], to: readonly Spot[], steps = 10) {
      await touch('touchStart', from);
      for (let step = 1; step <= steps; step++) {
        const at = from.map(([x, y], finger): Spot => {
          const [toX = x, toY = y] = to[finger] ?? [];
          return [x + ((toX - x) * step) / steps, y + ((toY - y) * step) / steps];
        });
        await touch('touchMove', at);
        await page.waitForTimeout(12);
      }
    },
    release: () => touch('touchEnd', []),
    /** Sent together, as the second tap could come too late on a busy machine. */
    doubleTap: (spot: Spot) => Promise.all([1, 2].flatMap(() => [touch('touchStart', [spot]), touch('touchEnd', [])])),
  };
}

export async function drag(page: Page, from: Spot, to: Spot): Promise<void> {
  const hand = await touchOn(page);
  await hand.move([from], [to]);
  await hand.release();
}

const SIGHT_MS = 3000;
/** Repeats the gesture if nothing happens: on a busy machine the browser may cancel a touch. */
export const repeatUntil = (gesture: () => Promise<void>, on: Locator, state: 'visible' | 'detached' = 'visible') =>
  vi.waitFor(
    async () => {
      await gesture();
      await on.waitFor({ state, timeout: SIGHT_MS });
    },
    { timeout: 30_000 },
  );
