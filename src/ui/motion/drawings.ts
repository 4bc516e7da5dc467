import type { AnimationItem } from 'lottie-web';
import type { FilmData } from './film';
import type { Player } from './project';

/**
 * Drawings that never end move by one slow clock: each by its own would have the browser draw the page anew at every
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

/** Draws an animation in which more than whole pictures moves, frame by frame. */
export async function draw(data: FilmData, box: HTMLElement, rounds: number, onEnd: () => void): Promise<Player> {
  // Its player is only loaded with the first of them.
  const { default: lottie } = await import('lottie-web/build/player/lottie_light');
  const isEndless = rounds === Number.POSITIVE_INFINITY;
  const way = isEndless ? { autoplay: false } : { loop: rounds - 1 };
  const item = lottie.loadAnimation({ container: box, animationData: data, renderer: 'svg', ...way });
  item.addEventListener('complete', onEnd);
  if (!isEndless) return { play: () => item.play(), pause: () => item.pause(), end: () => item.destroy() };

  let [isOn, isSeen] = [true, true];
  const settle = () => (isOn && isSeen ? startLoop : stopLoop)(item);
  const turn = (on: boolean) => () => {
    isOn = on;
    settle();
  };
  const place = new IntersectionObserver((seen) => {
    // On a busy phone several come at once, the latest last.
    isSeen = !!seen.at(-1)?.isIntersecting;
    settle();
  });
  place.observe(box);
  return {
    play: turn(true),
    pause: turn(false),
    end() {
      place.disconnect();
      stopLoop(item);
      item.destroy();
    },
  };
}
