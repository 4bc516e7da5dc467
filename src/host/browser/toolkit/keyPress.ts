/** What the browser itself doesn't press by keys. */
const PRESSED = ['checkbox', 'link', 'menuitem', 'radio', 'switch', 'tab']
  .map((role) => `[role=${role}]:not([href], input)`)
  .join();

/** A click in the middle: menus open where the press was. */
function press(element: Element): void {
  const { left, top, width, height } = element.getBoundingClientRect();
  const place = { clientX: left + width / 2, clientY: top + height / 2 };
  element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, ...place }));
}

/**
 * Lets Enter and the space bar press everything that a finger can press. The toolkit knows only Enter there, and tells
 * components neither the time nor the place, which they expect of a press.
 */
document.addEventListener(
  'keydown',
  (event) => {
    const { key, repeat, target } = event;
    if ((key !== 'Enter' && key !== ' ') || !(target instanceof Element) || !target.matches(PRESSED)) return;
    event.preventDefault();
    event.stopPropagation();
    if (!repeat) press(target);
  },
  { capture: true },
);

/** Buttons are pressed by the browser, whose click by a key lies at the window's corner. */
document.addEventListener(
  'click',
  (event) => {
    const isByKey = event.isTrusted && event.detail === 0;
    if (!isByKey || !(event.target instanceof HTMLButtonElement)) return;
    event.stopPropagation();
    press(event.target);
  },
  { capture: true },
);
