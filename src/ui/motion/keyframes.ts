/** A keyframe of an element's animation. */
export interface Frame {
  /** From 0 to 1. */
  at: number;
  easing?: string;
  /** Properties that the browser animates without JavaScript: translate, rotate, scale and opacity. */
  style: Readonly<Record<string, string>>;
}

const { sheet } = document.head.appendChild(document.createElement('style')) as { sheet: CSSStyleSheet };
const names = new Map<string, string>();

const REST = '[data-still] [data-endless]';
sheet.insertRule(`${REST} *{animation:none!important}`);
sheet.insertRule(`${REST}{content-visibility:visible!important}`);
/** Marks an element with endless animations, so that they pause while its page is still. */
export const markEndless = (box: HTMLElement): void => void box.toggleAttribute('data-endless', true);
/** Each endless animation needs its own compositing layer, which makes pages with many of them slow to appear. */
export const pauseAnimations = (page: HTMLElement, isStill: boolean): void =>
  void page.toggleAttribute('data-still', isStill);

/**
 * The name of these keyframes in the page's style sheet. Browsers pause only CSS animations when they are invisible;
 * those started by scripts make the page redraw forever.
 */
export function nameOf(frames: readonly Frame[]): string {
  const steps = frames.map(({ at, easing = 'linear', style }) => {
    const words = Object.entries({ ...style, 'animation-timing-function': easing });
    return `${100 * at}%{${words.map(([name, value]) => `${name}:${value}`).join(';')}}`;
  });
  const text = steps.join('');
  const known = names.get(text);
  if (known) return known;
  const name = `loop-${names.size}`;
  sheet.insertRule(`@keyframes ${name}{${text}}`);
  names.set(text, name);
  return name;
}
