import type { ReactNode } from 'react';
import { gradient, View } from '../../framework/rx';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';
import { FOOT_FADE } from '../kit/SoftEdge';

const BUTTON = du(92);
const ABOVE = du(12);
const BELOW = du(32) + getBottomSpace();
/** The padding that a list needs at its end, so that its last row isn't hidden behind the buttons. */
export const PAGE_FOOT = FOOT_FADE + ABOVE + BUTTON + BELOW;

interface PageFootProps {
  /** The page's background colour, with six digits. */
  ground?: string;
  children: ReactNode;
}

/**
 * A page's main buttons, side by side at the bottom. The page fades out above them, and a shadow covers the lines of
 * pixels that phones may leave above and below them by rounding.
 */
export const PageFoot = ({ ground = '#FFFFFF', children }: PageFootProps): ReactNode => (
  <View style={{ pointerEvents: 'box-none' }}>
    <View style={[{ height: FOOT_FADE, pointerEvents: 'none' }, gradient([`${ground}00`, ground], 180)]} />
    <View style={[BUTTONS, { backgroundColor: ground, boxShadow: `0 0 0 1px ${ground}` }]}>{children}</View>
  </View>
);
/** The size of the buttons. */
export const FOOT_BUTTON = { height: BUTTON } as const;
const BUTTONS = {
  flexDirection: 'row',
  gap: du(24),
  paddingHorizontal: du(32),
  paddingTop: ABOVE,
  paddingBottom: BELOW,
} as const;
