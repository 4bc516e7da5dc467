/** Keeps the browser from scrolling while something is dragged; it decides that before the drag begins. */
export function preventScrolling(node: unknown, isHeld: () => boolean): (() => void) | undefined {
  if (!(node instanceof HTMLElement)) return undefined;
  const keep = (event: TouchEvent): void => {
    if (isHeld() && event.cancelable) event.preventDefault();
  };
  node.addEventListener('touchmove', keep, { passive: false });
  return () => node.removeEventListener('touchmove', keep);
}
