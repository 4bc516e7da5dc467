/** How an element stands at one moment of its round, and how it goes on from there. */
export interface Frame {
  /** From 0 to 1. */
  at: number;
  easing?: string;
  /** What the browser moves beside the page's own work: translate, rotate, scale and opacity. */
  style: Readonly<Record<string, string>>;
}

const sheet = new CSSStyleSheet();
document.adoptedStyleSheets = [...document.adoptedStyleSheets, sheet];
const names = new Map<string, string>();

const REST = '[data-still] [data-endless]';
sheet.insertRule(`${REST} *{animation:none!important}`);
sheet.insertRule(`${REST}{content-visibility:visible!important}`);
/** What moves in this box for ever rests while its page keeps still. */
export const letRest = (box: HTMLElement): void => void box.toggleAttribute('data-endless', true);
/** Each endless movement takes a layer of its own, and a page of many is slow to show. */
export const keepStill = (page: HTMLElement, isStill: boolean): void =>
  void page.toggleAttribute('data-still', isStill);

/**
 * The name under which the page's styles know these frames. Only movements of style sheets stop by themselves where
 * nobody sees them; those that scripts begin have the page drawn anew for ever.
 */
export function nameOf(frames: readonly Frame[]): string {
  const steps = frames.map(({ at, easing = 'linear', style }) => {
    const words = Object.entries({ ...style, 'animation-timing-function': easing });
    return `${100 * at}%{${words.map(([name, value]) => `${name}:${value}`).join(';')}}`;
  });
  const text = steps.join('');
  const known = names.get(text);
  if (known) return known;
  const name = `way-${names.size}`;
  sheet.insertRule(`@keyframes ${name}{${text}}`);
  names.set(text, name);
  return name;
}
