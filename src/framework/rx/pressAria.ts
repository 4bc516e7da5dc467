import type { Role } from 'react-native';

/** What a screen reader is told about a pressable view. */
export const pressAria = (role?: Role, isPressed?: boolean): object => ({ role, 'aria-pressed': isPressed });
