import { takesText } from './Keyboard';

/**
 * As on phones, a press into a text field doesn't press what the field stands on: pages that hide the keyboard when
 * their background is touched took the focus away again.
 */
document.addEventListener(
  'click',
  (event) => {
    if (takesText(event.target)) event.stopPropagation();
  },
  { capture: true },
);
