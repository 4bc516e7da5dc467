import type { Said } from './pressAria';

/** Accessibility roles that phones support as well; any other would crash the app on Android. */
const KNOWN = ['button', 'checkbox', 'link', 'menuitem', 'radio', 'switch', 'tab'];

/** The toolkit's button supports a role only under its older name there, and phones call what stays pressed selected. */
export const pressAria = ({ role, 'aria-pressed': isPressed }: Said) => ({
  role: undefined,
  ...(role && KNOWN.includes(role) && { accessibilityRole: role }),
  ...(isPressed !== undefined && { 'aria-selected': isPressed }),
});
