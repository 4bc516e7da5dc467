import { type RefObject, useEffect, useRef } from 'react';
import { AccessibilityInfo, Keyboard, type View } from 'react-native';
import { useCover } from './ground.native';

/**
 * Takes the keyboard from the page below, where it would cover the dialog, moves the screen reader into the dialog and
 * keeps it there.
 */
export function useFocusTrap(ref: RefObject<View | null>, isOn = true): void {
  useCover(isOn);
  const wasOn = useRef(false);
  // Before a field in the dialog takes the focus.
  if (isOn && !wasOn.current) Keyboard.dismiss();
  wasOn.current = isOn;
  useEffect(() => {
    if (isOn && ref.current) AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
  }, [ref, isOn]);
}
