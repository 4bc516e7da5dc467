import { Dimensions, PixelRatio } from 'react-native';

const DESIGN_WIDTH = 750;
const FALLBACK = { width: 395, height: 782 };

/** The window in portrait; some hosts report nothing while the app starts. */
function portraitWindow(): { width: number; height: number } {
  const { width, height } = Dimensions.get('window');
  const size = { width: width || FALLBACK.width, height: height || FALLBACK.height };
  return size.width > size.height ? { width: size.height, height: size.width } : size;
}

export const screen = { ...portraitWindow(), pixelRatio: PixelRatio.get() };

/** Lengths are drawn on a screen 750 units wide; this pair turns them into points. */
export const resSizeSaleArgs: readonly [number, number] = [screen.width, DESIGN_WIDTH];
export const scaleSize = (units: number): number => (units * resSizeSaleArgs[0]) / resSizeSaleArgs[1];

/** How the app lies on the screen; in full mode it draws under the status bar. */
export const resolutionInfo = { width: screen.width, height: screen.height, isFullMode: true };
