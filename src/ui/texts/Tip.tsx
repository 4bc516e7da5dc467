import type { ReactNode } from 'react';
import { LABELS } from '../../data/lang/labels';
import { type StyleInput, Text, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { row } from '../layout';
import { Icon } from '../pictures/Icon';

interface TipProps {
  text: string;
  /** Where the tip stands, seen from what it is about. */
  side: 'above' | 'below';
  /** The distance of its pointer from the left edge; by default it is in the middle. */
  pointer?: number;
  /** Only for tips that don't disappear by themselves. */
  onClose?: () => void;
  style?: StyleInput;
}
/** Tells new users about something on the page, to which it points. */
export const Tip = ({ text, side, pointer, onClose, style }: TipProps): ReactNode => (
  <View role="status" style={[BOX, style]}>
    <View style={[POINTER, side === 'above' ? DOWN : UP, pointer !== undefined && { left: pointer }]} />
    <Text style={{ flexShrink: 1, fontSize: du(26), color: '#FFF' }}>{text}</Text>
    {onClose && (
      <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={onClose}>
        <Icon source="common_close" size={du(24)} color="rgba(255,255,255,0.7)" />
      </ButtonShell>
    )}
  </View>
);

/** Like black at 70 % on a light page, but solid: posts scroll behind it. */
const GROUND = '#4A494D';
const SIDE = du(14);
const BOX = {
  ...row,
  gap: du(20),
  paddingHorizontal: du(24),
  paddingVertical: du(18),
  borderRadius: du(20),
  backgroundColor: GROUND,
} as const;
const POINTER = {
  position: 'absolute',
  left: '50%',
  marginLeft: -SIDE,
  borderWidth: SIDE,
  borderColor: 'transparent',
} as const;
const UP = { top: -SIDE, borderTopWidth: 0, borderBottomColor: GROUND } as const;
const DOWN = { bottom: -SIDE, borderBottomWidth: 0, borderTopColor: GROUND } as const;
