/** A browser would scroll with the finger although it holds something: by then it no longer asks who scrolls. */
export function keepTouch(node: unknown, isHeld: () => boolean): (() => void) | undefined {
  if (!(node instanceof HTMLElement)) return undefined;
  const keep = (event: TouchEvent): void => {
    if (isHeld() && event.cancelable) event.preventDefault();
  };
  node.addEventListener('touchmove', keep, { passive: false });
  return () => node.removeEventListener('touchmove', keep);
}
