import { type RefObject, useEffect } from 'react';
import { AccessibilityInfo, type View } from 'react-native';

/** Tells the screen reader to go on in the dialog; the view's own mark keeps it there. */
export function useFocusTrap(ref: RefObject<View | null>, isOn = true): void {
  useEffect(() => {
    if (isOn && ref.current) AccessibilityInfo.sendAccessibilityEvent(ref.current, 'focus');
  }, [ref, isOn]);
}
