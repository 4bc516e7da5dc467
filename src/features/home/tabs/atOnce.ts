import type { GestureResponderEvent } from 'react-native';

/** A browser makes its click two frames after the finger has left; a button with these doesn't wait for it. */
export const AT_ONCE = {
  onTouchEnd(event: GestureResponderEvent): void {
    const { cancelable, defaultPrevented, changedTouches, currentTarget } =
      event as unknown as React.TouchEvent<HTMLElement>;
    const finger = changedTouches[0];
    if (!cancelable || defaultPrevented || !finger) return;
    const { left, right, top, bottom } = currentTarget.getBoundingClientRect();
    const { clientX: x, clientY: y } = finger;
    // Whoever changes their mind lets the finger slide away.
    if (x < left || x > right || y < top || y > bottom) return;
    event.preventDefault();
    currentTarget.click();
  },
};
