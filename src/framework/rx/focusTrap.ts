import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

const STOPS = 'a[href],button,input,textarea,[tabindex="0"]';

/** Keeps keyboard focus and screen reader inside an overlay while it is open, and restores the focus afterwards. */
export function useFocusTrap(ref: RefObject<View | null>, isOn = true): void {
  const opener = useRef<{ before: Element | null; focusVisible: boolean }>(undefined);
  if (isOn && !opener.current) {
    // Read before a field in the overlay takes the focus.
    const before = document.activeElement;
    // The send key of a phone's keyboard would put a ring around the button that was touched.
    opener.current = { before, focusVisible: !!before?.matches(':focus-visible') };
  }
  useEffect(() => {
    const box = ref.current as unknown as HTMLElement | null;
    if (!box || !isOn) return;
    const { before, focusVisible } = opener.current ?? {};
    if (!box.contains(document.activeElement)) box.focus({ preventScroll: true });
    box.querySelector('[role="dialog"]')?.setAttribute('aria-modal', 'true');
    const turn = (event: KeyboardEvent) => {
      if (event.key !== 'Tab' || event.defaultPrevented) return;
      const stops = [...box.querySelectorAll<HTMLElement>(STOPS)].filter(
        (stop) => stop.tabIndex >= 0 && !stop.matches(':disabled'),
      );
      const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
      // If nothing inside can take the focus, it stays where it is.
      if (from && document.activeElement !== from && document.activeElement !== box) return;
      event.preventDefault();
      to?.focus();
    };
    box.addEventListener('keydown', turn);
    return () => {
      box.removeEventListener('keydown', turn);
      opener.current = undefined;
      // Something that was opened meanwhile may have taken the focus.
      const isFree = document.activeElement === document.body || box.contains(document.activeElement);
      if (isFree && before instanceof HTMLElement) before.focus({ preventScroll: true, focusVisible });
    };
  }, [ref, isOn]);
}
