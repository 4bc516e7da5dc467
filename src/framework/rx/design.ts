import { Dimensions, PixelRatio } from 'react-native';
import { designScale, portrait } from './portrait';

export const screen = { ...portrait(Dimensions.get('window')), pixelRatio: PixelRatio.get() };

export const resSizeSaleArgs = designScale(screen);
/** Design units, of which the screen is 750 wide, in points. */
export const du = (units: number): number => (units * resSizeSaleArgs[0]) / resSizeSaleArgs[1];

/** How the app lies on the screen; in full mode it draws under the status bar. */
export const resolutionInfo = { width: screen.width, height: screen.height, isFullMode: true };
