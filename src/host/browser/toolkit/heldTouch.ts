let began: Touch | undefined;

document.addEventListener(
  'touchstart',
  ({ changedTouches }) => {
    began = changedTouches[0];
  },
  { capture: true, passive: true },
);

/**
 * A finger that is held may open something under itself. Browsers make a click of its lift all the same, and what had
 * just opened would take it; phones don't.
 */
document.addEventListener(
  'touchend',
  (event) => {
    if (!began || event.touches.length) return;
    const pressed = began.target as Element;
    const front = document.elementFromPoint(began.clientX, began.clientY);
    const isCovered = pressed.isConnected && !!front && !pressed.contains(front) && !front.contains(pressed);
    if (isCovered && event.cancelable) event.preventDefault();
  },
  { capture: true, passive: false },
);
