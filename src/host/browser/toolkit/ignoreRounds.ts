/**
 * React listens to every event there is. Where somebody asks for the rounds of animations, the browser looks at the page
 * at the end of each, also for what nobody sees: many times a second, for as long as the app is open. Nobody needs to know.
 */
HTMLElement.prototype.addEventListener = function listen(
  this: HTMLElement,
  ...[event, ...rest]: Parameters<EventTarget['addEventListener']>
): void {
  if (event !== 'animationiteration') EventTarget.prototype.addEventListener.call(this, event, ...rest);
};
