import type { ReactNode } from 'react';
import { fill } from '../layout';
import { ButtonShell, type ButtonShellProps } from './press';

/**
 * A card that can be pressed and contains other buttons. Keyboards and screen readers can't reach a button in a button, so
 * they find one with the card's name beside the others.
 */
export const CardShell = ({ 'aria-label': name, children, ...props }: ButtonShellProps): ReactNode => (
  <ButtonShell {...props} role="none" accessible={false} focusable={false}>
    {!!name && (
      <ButtonShell
        aria-label={name}
        activeOpacity={1}
        interval={props.interval}
        style={fill}
        onPress={props.onPress}
        onLongPress={props.onLongPress}
      />
    )}
    {children}
  </ButtonShell>
);
