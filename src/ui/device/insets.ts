/** Browser windows have neither a status bar nor a home indicator; a small margin replaces the status bar. */
export const getStatusBarHeight = (_safe?: boolean): number => 16;
export const getBottomSpace = (): number => 0;
/** The space below a row at the foot of the screen. */
export const getFootSpace = (least: number): number => least;
export const isIphoneX = (): boolean => false;
