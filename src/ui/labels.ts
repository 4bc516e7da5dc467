/** What screen readers say of buttons without a text, where the app's texts have no word for it. */
export const LABELS = {
  clear: 'Clear',
  close: 'Close',
  deleteLast: 'Delete the last sign',
  help: 'Help',
  hide: 'Hide text',
  keyboard: 'Keyboard',
  next: 'Next',
  pause: 'Pause',
  person: 'Profile',
  play: 'Play',
  playWay: 'Order of songs',
  previous: 'Previous',
  remove: 'Remove',
  show: 'Show text',
  stickers: 'Stickers',
  toTop: 'Back to top',
} as const;
