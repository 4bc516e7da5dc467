import type { ReactNode } from 'react';
import { LinearGradient, type StyleInput } from '../../framework/rx';
import { du } from '../../ui';
import { centred } from '../../ui/layout';

interface Props {
  statusBg: readonly string[];
  borderColor: string;
  /** In points. */
  borderWidth: number;
  style?: StyleInput;
  innerStyle?: StyleInput;
  children: ReactNode;
}
/** A label with a state. */
export const StatusTag = ({ statusBg, borderColor, borderWidth, style, innerStyle, children }: Props): ReactNode => (
  <LinearGradient colors={[borderColor, borderColor]} style={[SHAPE, { padding: borderWidth }, style]}>
    <LinearGradient colors={statusBg} angle={90} style={[SHAPE, INNER, innerStyle]}>
      {children}
    </LinearGradient>
  </LinearGradient>
);
const SHAPE = { borderTopRightRadius: du(36), borderBottomLeftRadius: du(36), overflow: 'hidden' } as const;
const INNER = { ...centred, height: du(48), paddingHorizontal: du(24) } as const;
