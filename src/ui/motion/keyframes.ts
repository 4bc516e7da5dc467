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
