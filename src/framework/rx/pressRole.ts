import type { Role } from 'react-native';

/** The accessibility role of a pressable view. */
export const pressRole = (role?: Role): object => ({ role });
