import { GREY_850 } from '../colours';

/** The box of short messages that disappear by themselves, wherever they are shown. */
export const TOAST = {
  paddingHorizontal: 20,
  paddingVertical: 12,
  borderRadius: 22,
  backgroundColor: GREY_850,
  boxShadow: '0 6px 20px rgba(46,46,64,0.25)',
} as const;
