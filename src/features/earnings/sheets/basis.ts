import { Platform } from 'react-native';
import { du, getStatusBarHeight } from '../../../ui';
import { INK } from '../../../ui/colours';
import { BAR } from '../../../ui/headers/bar';

export { centred, row, spread } from '../../../ui/layout';

export const box = (width: number, height = width) => ({ width: du(width), height: du(height) });

export const MEDIUM = { fontWeight: '500' } as const;
export const BOLD = { fontWeight: '600' } as const;
/** A browser without the font would take one with serifs. */
const orPlain = (font: string): string => (Platform.OS === 'web' ? `${font}, Arial, sans-serif` : font);
/** On iPhones these figures stand a little higher than other texts. */
const DROP = Platform.OS === 'ios' ? du(3) : 0;
/** Sums of money have figures of their own. */
export const figures = (size: number, font = 'D-DIN-Bold') =>
  ({ fontFamily: orPlain(font), fontSize: du(size), fontWeight: 'bold', color: INK, top: DROP }) as const;

/** A place in the page's header, which begins below the status bar; its middle is that of the title. */
export const inHeader = (side: number, right: number) =>
  ({ position: 'absolute', right: du(right), top: getStatusBarHeight() + (BAR.height - du(side)) / 2 }) as const;

export const CARD = {
  width: du(590),
  borderRadius: du(32),
  backgroundColor: '#FFF',
  alignItems: 'center',
} as const;
/** A white card over the page; the design places it by its distance from the top. */
export const cardAt = (height: number, top: number) =>
  ({ ...CARD, height: du(height), position: 'absolute', top: du(top), left: du(80) }) as const;
