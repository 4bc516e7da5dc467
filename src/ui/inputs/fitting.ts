import { Platform } from 'react-native';

/** Phones and newer browsers fit a field to its text, also when that gets shorter. */
export const FITS_ITS_TEXT = Platform.OS !== 'web' || !!globalThis.CSS?.supports?.('field-sizing', 'content');
export const FITTING = { fieldSizing: 'content' };
