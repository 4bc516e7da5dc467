import type { AnimationItem } from 'lottie-web';
import { loadChunk } from '../../host/loadChunk';
import type { LottieData } from './cssAnimation';
import type { Player } from './playCssAnimation';

/**
 * Endless vector animations share one slow timer: with their own, each would make the browser redraw the page on every
 * frame.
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

function startLoop(item: AnimationItem): void {
  playing.add(item);
  clock ??= setInterval(step, STEP_MS);
}
function stopLoop(item: AnimationItem): void {
  playing.delete(item);
  if (playing.size) return;
  clearInterval(clock);
  clock = undefined;
}

/** Plays an animation that consists of more than moving pictures, frame by frame. */
export async function playLottie(
  data: LottieData,
  box: HTMLElement,
  rounds: number,
  onEnd: () => void,
): Promise<Player> {
  // The player is only loaded when it is first needed.
  const { default: lottie } = await loadChunk(() => import('lottie-web/build/player/lottie_light'));
  const isEndless = rounds === Number.POSITIVE_INFINITY;
  const repetition = isEndless ? { autoplay: false } : { loop: rounds - 1 };
  const item = lottie.loadAnimation({ container: box, animationData: data, renderer: 'svg', ...repetition });
  // Between its own frames nothing needs to be drawn.
  item.setSubframe(false);
  item.addEventListener('complete', onEnd);
  const stills = { rest: () => item.goToAndStop(item.totalFrames / 2, true), ms: item.getDuration() * 1000 };
  if (!isEndless) {
    return { ...stills, play: () => item.play(), pause: () => item.pause(), end: () => item.destroy() };
  }

  let [isOn, isSeen] = [true, true];
  const settle = () => (isOn && isSeen ? startLoop : stopLoop)(item);
  const turn = (on: boolean) => () => {
    isOn = on;
    settle();
  };
  const place = new IntersectionObserver((seen) => {
    // On a busy phone several entries arrive at once; the last is the current one.
    isSeen = !!seen.at(-1)?.isIntersecting;
    settle();
  });
  place.observe(box);
  return {
    ...stills,
    play: turn(true),
    pause: turn(false),
    end() {
      place.disconnect();
      stopLoop(item);
      item.destroy();
    },
  };
}
