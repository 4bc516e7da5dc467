import type { ReactNode } from 'react';
import { gradient, View } from '../../framework/rx';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';

const FADE = du(56);
const BUTTON = du(92);
const ABOVE = du(12);
const BELOW = du(32) + getBottomSpace();
/** As much room as a list needs at its end, so that nothing of it stays below the buttons. */
export const PAGE_FOOT = FADE + ABOVE + BUTTON + BELOW;

interface PageFootProps {
  /** The colour of the page, with six digits. */
  ground?: string;
  children: ReactNode;
}

/** What a page is there for, side by side at its lower end. The page fades out above; behind the buttons there is nothing. */
export const PageFoot = ({ ground = '#FFFFFF', children }: PageFootProps): ReactNode => (
  <View style={{ pointerEvents: 'box-none' }}>
    <View style={[{ height: FADE, pointerEvents: 'none' }, gradient([`${ground}00`, ground], 180)]} />
    <View style={[BUTTONS, { backgroundColor: ground }]}>{children}</View>
  </View>
);
/** Of the buttons in it. */
export const FOOT_BUTTON = { height: BUTTON } as const;
const BUTTONS = {
  flexDirection: 'row',
  gap: du(24),
  paddingHorizontal: du(32),
  paddingTop: ABOVE,
  paddingBottom: BELOW,
} as const;
