import { type RefObject, useEffect } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Moves the screen reader into the dialog; the view's accessibility property keeps it there. */
export function useFocusTrap(ref: RefObject<View | null>, isOn = true): void {
  useEffect(() => {
    if (isOn && ref.current) AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
  }, [ref, isOn]);
}
