import type { Role } from 'react-native';

/** Those that screen readers of phones know by the same name; any other would end the app on Android. */
const KNOWN = ['button', 'checkbox', 'link', 'menuitem', 'radio', 'switch', 'tab'];

/** The toolkit's button only hands a role on under its older name there. */
export const pressRole = (role?: Role): object => (role && KNOWN.includes(role) ? { accessibilityRole: role } : {});
