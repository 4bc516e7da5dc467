import type { CssAnimation } from './cssAnimation';
import { markEndless, nameOf } from './keyframes';

/** Controls a playing animation. */
export interface Player {
  play(): void;
  pause(): void;
  /** Shows only the picture in its middle. */
  rest(): void;
  end(): void;
  /** How long one round takes. */
  ms: number;
}

/** Lets the browser animate the pictures in a box, centred and as large as they fit. */
export function playCssAnimation(content: CssAnimation, box: HTMLElement, rounds: number, onEnd: () => void): Player {
  const { ratio, ms, pictures } = content;
  const stage = document.createElement('div');
  // An endless animation may pause while invisible; for others somebody waits for the end.
  const isEndless = rounds === Number.POSITIVE_INFINITY;
  const contentVisibility = isEndless ? 'auto' : 'visible';
  Object.assign(box.style, { containerType: 'size', overflow: 'clip', contentVisibility });
  if (isEndless) markEndless(box);
  Object.assign(stage.style, {
    position: 'absolute',
    inset: '0',
    margin: 'auto',
    width: `min(100cqw, ${100 * ratio}cqh)`,
    aspectRatio: String(ratio),
  });
  const course = isEndless ? 'infinite' : rounds;
  const shown = pictures.map(({ source, style, animations }) => {
    const picture = document.createElement('img');
    Object.assign(picture, { src: source, alt: '', draggable: false });
    const animation = animations.map((frames) => `${nameOf(frames)} ${ms}ms ${course} both`).join();
    // Paused, it shows its first frame.
    const first = animations.map(([frame]) => frame?.style);
    Object.assign(picture.style, { position: 'absolute', left: '0', top: '0', animation }, style, ...first);
    stage.append(picture);
    return picture;
  });
  box.append(stage);
  shown.find(({ style }) => style.animation)?.addEventListener('animationend', onEnd, { once: true });
  const turn = (change: Partial<CSSStyleDeclaration>) => () => {
    for (const { style } of shown) Object.assign(style, change);
  };
  return {
    play: turn({ animationPlayState: 'running' }),
    pause: turn({ animationPlayState: 'paused' }),
    rest: turn({ animationPlayState: 'paused', animationDelay: `${-ms / 2}ms` }),
    end: () => stage.remove(),
    ms,
  };
}
