import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';

const STOPS = 'a[href],button,input,textarea,[tabindex="0"]';

/** Keeps the keyboard inside a dialog while it is open, and puts it back where it was. */
export function useFocusTrap(ref: RefObject<View | null>): void {
  useEffect(() => {
    const box = ref.current as unknown as HTMLElement | null;
    if (!box) return;
    const before = document.activeElement;
    if (!box.contains(before)) box.focus({ preventScroll: true });
    const turn = (event: KeyboardEvent) => {
      if (event.key !== 'Tab') return;
      const stops = [...box.querySelectorAll<HTMLElement>(STOPS)];
      const [from, to] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]];
      if (document.activeElement !== from && document.activeElement !== box) return;
      event.preventDefault();
      to?.focus();
    };
    box.addEventListener('keydown', turn);
    return () => {
      box.removeEventListener('keydown', turn);
      if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    };
  }, [ref]);
}
