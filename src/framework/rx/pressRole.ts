import type { Role } from 'react-native';

/** How something that is pressed says what it is. */
export const pressRole = (role?: Role): object => ({ role });
