/** Browser windows have neither a status bar nor a home indicator; a small margin replaces the status bar. */
export const getStatusBarHeight = (_safe?: boolean): number => 16;
export const getBottomSpace = (): number => 0;
export const isIphoneX = (): boolean => false;
