import { Dimensions, PixelRatio } from 'react-native';
import { designScale, portrait } from './portrait';

export const screen = { ...portrait(Dimensions.get('window')), pixelRatio: PixelRatio.get() };

export const resSizeSaleArgs = designScale(screen);
/** Converts design units to points; the screen is 750 units wide. */
export const du = (units: number): number => (units * resSizeSaleArgs[0]) / resSizeSaleArgs[1];

/** The size of the app on the screen; in full mode it also draws under the status bar. */
export const resolutionInfo = { width: screen.width, height: screen.height, isFullMode: true };
