let began: Touch | undefined;

document.addEventListener(
  'touchstart',
  ({ changedTouches }) => {
    began = changedTouches[0];
  },
  { capture: true, passive: true },
);

/**
 * A long press may open something under the finger. Unlike phones, browsers send a click when the finger is lifted,
 * which would press the new content.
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
