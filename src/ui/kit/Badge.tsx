import type { ReactNode } from 'react';
import { type StyleInput, Text, View } from '../../framework/rx';
import { RED } from '../colours';
import { underBadge } from '../layout';
import { badgeText } from './badgeText';

interface BadgeProps {
  type?: 'dot' | 'text';
  visible?: boolean;
  text?: string | number;
  overflowCount?: number;
  badgeStyle?: StyleInput;
  textStyle?: StyleInput;
  boxStyle?: StyleInput;
  children?: ReactNode;
}

/** A dot or a number at the corner of its children. */
export function Badge({ type = 'dot', visible = true, text, overflowCount, ...props }: BadgeProps): ReactNode {
  const label = type === 'dot' ? '' : badgeText(text, overflowCount);
  return (
    <View style={props.boxStyle}>
      {props.children}
      {visible && label !== undefined && (
        <View style={underBadge}>
          <View style={[CORNER, type === 'dot' ? DOT : PILL, props.badgeStyle]}>
            {type !== 'dot' && <Text style={[LABEL, props.textStyle]}>{label}</Text>}
          </View>
        </View>
      )}
    </View>
  );
}
const CORNER = { position: 'absolute', top: -3, right: -3, backgroundColor: RED } as const;
const DOT = { width: 8, height: 8, borderRadius: 4 };
const PILL = {
  height: 16,
  minWidth: 16,
  paddingHorizontal: 2,
  paddingVertical: 1,
  borderRadius: 100,
  // Deeper than a dot, so that the number can be read.
  backgroundColor: '#DC2F2F',
};
const LABEL = {
  fontSize: 11,
  lineHeight: 14,
  color: 'white',
  fontWeight: '700',
  textAlign: 'center',
  paddingHorizontal: 1,
} as const;
