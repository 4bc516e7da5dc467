import { Platform } from 'react-native';

/** Phones move and fade views beside the app's own code; browsers have no such driver. */
export const useNativeDriver = Platform.OS !== 'web';
