import type { ReactNode } from 'react';
import { Text } from '../../framework/rx';
import { INDIGO } from '../colours';
import { du } from '../design';

interface CornerTagProps {
  text: string;
  at?: 'left' | 'right' | 'bottom';
  ground?: string;
  /** The font size, in design units. */
  size?: number;
}

/** A label in an upper corner of a card or at its lower right; the card has to clip it. */
export const CornerTag = ({ text, at = 'right', ground = '#B59CF8', size = 19 }: CornerTagProps): ReactNode => (
  <Text numberOfLines={1} style={[TAG, CORNERS[at], { backgroundColor: ground, fontSize: du(size) }]}>
    {text}
  </Text>
);

const TAG = {
  position: 'absolute',
  top: 0,
  paddingHorizontal: du(12),
  paddingVertical: du(4),
  color: INDIGO,
  fontWeight: '500',
  overflow: 'hidden',
} as const;
const CORNERS = {
  left: { left: 0, borderBottomRightRadius: du(16) },
  right: { right: 0, borderBottomLeftRadius: du(16) },
  bottom: { top: 'auto', right: 0, bottom: 0, borderTopLeftRadius: du(16) },
} as const;
