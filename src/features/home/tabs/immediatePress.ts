import type { GestureResponderEvent } from 'react-native';

/** Browsers send a click two frames after the finger was lifted; these props make a button respond immediately. */
export const IMMEDIATE_PRESS = {
  onTouchEnd(event: GestureResponderEvent): void {
    const { cancelable, defaultPrevented, changedTouches, currentTarget } =
      event as unknown as React.TouchEvent<HTMLElement>;
    const finger = changedTouches[0];
    if (!cancelable || defaultPrevented || !finger) return;
    const { left, right, top, bottom } = currentTarget.getBoundingClientRect();
    const { clientX: x, clientY: y } = finger;
    // Sliding the finger off the button cancels the press.
    if (x < left || x > right || y < top || y > bottom) return;
    event.preventDefault();
    currentTarget.click();
  },
};
