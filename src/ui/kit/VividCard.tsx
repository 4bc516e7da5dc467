import type { ReactNode } from 'react';
import { LinearGradient, type StyleInput, View } from '../../framework/rx';
import { deepened } from '../buttons/contrast';
import { VIVID_GRADIENT } from '../colours';
import { du } from '../design';
import { disc } from '../layout';

/** The card at the top of a page with what the user has reached, for white text. */
export const VividCard = ({ style, children }: { style?: StyleInput; children: ReactNode }): ReactNode => (
  <LinearGradient colors={deepened(VIVID_GRADIENT)} angle={120} style={[CARD, style]}>
    <View style={LIGHT} />
    {children}
  </LinearGradient>
);

const CARD = {
  margin: du(32),
  marginTop: du(16),
  padding: du(32),
  borderRadius: du(36),
  overflow: 'hidden',
  boxShadow: '0 10px 26px rgba(110,70,210,0.3)',
} as const;
const LIGHT = {
  ...disc(400),
  position: 'absolute',
  right: -du(70),
  top: -du(110),
  backgroundColor: 'rgba(255,255,255,0.14)',
} as const;
