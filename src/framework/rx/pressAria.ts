import type { Role } from 'react-native';

export interface Said {
  role?: Role;
  /** Of a button that stays pressed, such as a heart. */
  'aria-pressed'?: boolean;
  'aria-label'?: string;
  'aria-valuetext'?: string;
}

/** What a screen reader is told about a pressable view. Browsers say no value of a button, so that joins its name. */
export const pressAria = ({ role, 'aria-pressed': isPressed, 'aria-label': name, 'aria-valuetext': value }: Said) => ({
  role,
  'aria-pressed': isPressed,
  'aria-label': value ? `${name}, ${value}` : name,
  'aria-valuetext': undefined,
});
