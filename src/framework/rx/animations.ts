import { Platform } from 'react-native';

/** Phones can run animations outside the JavaScript thread; browsers can't. */
export const useNativeDriver = Platform.OS !== 'web';
