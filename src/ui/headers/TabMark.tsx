import type { ReactNode } from 'react';
import { LinearGradient } from '../../framework/rx';
import { GREY_550, GREY_800, SOFT_GRADIENT } from '../colours';
import { du } from '../design';

interface TabMarkProps {
  colors?: readonly string[];
  /** In design units. */
  width?: number;
}
/** The bar below the title of the open tab. */
export const TabMark = ({ colors = SOFT_GRADIENT, width = 40 }: TabMarkProps): ReactNode => (
  <LinearGradient colors={colors} angle={90} style={[MARK, { width: du(width) }]} />
);
/** At the same distance from the title, however high the tab is. */
const MARK = { position: 'absolute', top: '50%', marginTop: du(30), height: du(6), borderRadius: du(3) } as const;

/** Titles of one size, the open one with a bar below: for the parts of a page. */
export const UNDERLINED = {
  activeTitle: { fontSize: du(32), fontWeight: '600', color: GREY_800 },
  inactiveTitle: { fontSize: du(32), color: GREY_550 },
  renderIndicator: (isActive: boolean): ReactNode => isActive && <TabMark />,
} as const;
