import { type ComponentProps, type ReactNode, useRef } from 'react';
import { TouchableOpacity } from '../framework/rx';
import { PressGate } from './PressGate';

const WINDOW_MS = 350;
const PRESSED_OPACITY = 0.85;

export interface BtnShellProps extends Omit<ComponentProps<typeof TouchableOpacity>, 'onPress' | 'onPressIn'> {
  onPress?: () => void;
  onPressIn?: () => void;
  /** Runs in place of `onPress` when the last press was only a moment ago. */
  onDisableClick?: () => void;
  /** How long a press holds the next one off, in ms. */
  interval?: number;
}

/** Whatever can be pressed: a second press right after the first does nothing. */
export function BtnShell({
  onPress,
  onDisableClick,
  interval = WINDOW_MS,
  activeOpacity,
  ...props
}: BtnShellProps): ReactNode {
  const gate = useRef<PressGate>(null);
  gate.current ??= new PressGate();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={activeOpacity || PRESSED_OPACITY}
      {...props}
      onPress={() => (gate.current?.pass(interval) ? onPress?.() : onDisableClick?.())}
    />
  );
}

export type CBtnShellProps = Omit<BtnShellProps, 'interval'> & { duration?: number };

/** The same with `duration`, of which 0 means the usual window. */
export const CBtnShell = ({ duration, ...props }: CBtnShellProps): ReactNode => (
  <BtnShell {...props} interval={duration || WINDOW_MS} />
);
