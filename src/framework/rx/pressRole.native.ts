import type { Role } from 'react-native';

/** Accessibility roles that phones support as well; any other would crash the app on Android. */
const KNOWN = ['button', 'checkbox', 'link', 'menuitem', 'radio', 'switch', 'tab'];

/** The toolkit's button supports a role only under its older name there. */
export const pressRole = (role?: Role): object => (role && KNOWN.includes(role) ? { accessibilityRole: role } : {});
