import { Platform } from 'react-native';
import type { Style } from '../../../framework/rx';
import { du, getStatusBarHeight } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { BAR } from '../../../ui/headers/bar';

/** The styles of a page by their part in it. */
export type Styles<Part extends string = string> = Readonly<Record<Part, Partial<Style>>>;

export { centred, row, spread } from '../../../ui/layout';

export const box = (width: number, height = width) => ({ width: du(width), height: du(height) });

export const MEDIUM = { fontWeight: '500' } as const;
export const BOLD = { fontWeight: '600' } as const;
/** Browsers lack these fonts and use the one of all other texts. */
const orUsual = (fontFamily: string) => Platform.OS !== 'web' && { fontFamily };
/** On iPhones this font is slightly too high. */
const DROP = Platform.OS === 'ios' ? du(3) : 0;
/** It is bold by itself: Android would look for another file. */
const weightOf = (font: string) => (Platform.OS === 'android' && font === 'D-DIN-Bold' ? 'normal' : 'bold');
/** The font for amounts of money. */
export const figures = (size: number, font = 'D-DIN-Bold') =>
  ({ ...orUsual(font), fontSize: du(size), fontWeight: weightOf(font), color: GREY_900, top: DROP }) as const;

/** A button in the page's header, vertically centred on the title. */
export const inHeader = (side: number, right: number) =>
  ({ position: 'absolute', right: du(right), top: getStatusBarHeight() + (BAR.height - du(side)) / 2 }) as const;

export const CARD = {
  width: du(590),
  borderRadius: du(32),
  backgroundColor: '#FFF',
  alignItems: 'center',
} as const;
/** A part of a page on its pale background. */
export const PANEL = {
  marginHorizontal: du(32),
  marginTop: du(28),
  padding: du(32),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
/** A white card, positioned by its distance from the top as in the design. */
export const cardAt = (height: number, top: number) =>
  ({ ...CARD, height: du(height), position: 'absolute', top: du(top), left: du(80) }) as const;
