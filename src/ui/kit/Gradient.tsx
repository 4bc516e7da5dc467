import type { ReactNode } from 'react';
import { LinearGradient, type StyleInput, styleMgr } from '../../framework/rx';
import { DAWN, FAINT, SILVER } from '../colours';
import { Button, type ButtonProps } from './Button';

const PILL = { borderRadius: 100, paddingHorizontal: 4, justifyContent: 'center' } as const;

export interface GradientGroundProps {
  angle?: number;
  colors?: readonly string[];
  style?: StyleInput;
  children?: ReactNode;
}
export const GradientGround = ({ angle = 105, colors = DAWN, style, children }: GradientGroundProps): ReactNode => (
  <LinearGradient angle={angle} colors={colors} style={[PILL, style]}>
    {children}
  </LinearGradient>
);

export interface GradientButtonProps extends ButtonProps {
  angle?: number;
  colors?: readonly string[];
  disabledColor?: readonly string[];
  style?: StyleInput;
  /** Off leaves the text alone. */
  needLinearGradient?: boolean;
}
export function GradientButton({
  angle,
  colors,
  disabledColor = ['#ddd', SILVER],
  style,
  needLinearGradient = true,
  ...button
}: GradientButtonProps): ReactNode {
  if (!needLinearGradient) return <Button containerStyle={BARE} {...button} />;
  const hasWidth = styleMgr.read(style).width !== undefined;
  const isPale = !colors && button.disabled;
  return (
    <GradientGround angle={angle} colors={colors ?? (isPale ? disabledColor : DAWN)} style={style}>
      <Button
        containerStyle={[BARE, { padding: 0, height: '100%' }, hasWidth && { width: '100%' }, isPale && OPAQUE]}
        {...button}
        titleStyle={[button.titleStyle, isPale && { color: FAINT }]}
      />
    </GradientGround>
  );
}
/** What can't be pressed yet can still be read: its ground is pale already. */
const OPAQUE = { opacity: 1 } as const;
const BARE = { backgroundColor: 'transparent', borderWidth: 0 } as const;
