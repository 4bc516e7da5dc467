import type { AnimationItem } from 'lottie-web';

/**
 * Decoration that never ends moves by one slow clock: each by its own would have the browser draw the page anew at every
 * frame of the screen, for as long as somebody looks at it.
 */
const STEP_MS = 1000 / 15;
const playing = new Set<AnimationItem>();
let clock: ReturnType<typeof setInterval> | undefined;

function step(): void {
  const seconds = performance.now() / 1000;
  for (const item of playing) {
    if (item.isLoaded) item.goToAndStop((seconds * item.frameRate) % item.totalFrames, true);
  }
}

export function startLoop(item: AnimationItem): void {
  playing.add(item);
  clock ??= setInterval(step, STEP_MS);
}
export function stopLoop(item: AnimationItem): void {
  playing.delete(item);
  if (playing.size) return;
  clearInterval(clock);
  clock = undefined;
}
