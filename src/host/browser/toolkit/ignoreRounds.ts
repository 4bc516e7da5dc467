/**
 * React listens to all events, including `animationiteration`. With such a listener the browser updates the page's
 * styles after each cycle of every animation, even invisible ones, many times a second. Nothing here needs the event.
 */
HTMLElement.prototype.addEventListener = function listen(
  this: HTMLElement,
  ...[event, ...rest]: Parameters<EventTarget['addEventListener']>
): void {
  if (event !== 'animationiteration') EventTarget.prototype.addEventListener.call(this, event, ...rest);
};
