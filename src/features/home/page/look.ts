import { GREY_900 } from '../../../ui/colours';
import { du } from '../../../ui/design';

/** The headings of the first tab. */
export const SECTION = {
  fontSize: du(40),
  lineHeight: du(50),
  fontWeight: '700',
  letterSpacing: -0.5,
  color: GREY_900,
} as const;
