import { Platform } from 'react-native';
import type { Style } from '../../../framework/rx';
import { du, getStatusBarHeight } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';
import { BAR } from '../../../ui/headers/bar';

/** The styles of a page by their part in it. */
export type Styles<Part extends string = string> = Readonly<Record<Part, Partial<Style>>>;

export { box, centred, row, spread } from '../../../ui/layout';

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
