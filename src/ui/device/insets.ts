/** A browser window has no status bar and no home indicator; a little air on top stands in for the first. */
export const getStatusBarHeight = (_safe?: boolean): number => 16;
export const getBottomSpace = (): number => 0;
export const isIphoneX = (): boolean => false;
