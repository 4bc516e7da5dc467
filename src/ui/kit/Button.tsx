import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { ButtonShell, type ButtonShellProps } from '../buttons/press';
import { LILAC } from '../colours';
import { row } from '../layout';

export interface ButtonProps extends Omit<ButtonShellProps, 'children' | 'style'> {
  title?: string;
  /** Outlined. */
  plain?: boolean;
  /** Nothing but the text. */
  textButton?: boolean;
  definedIcon?: () => ReactNode;
  /** The icon stands after the text. */
  isRight?: boolean;
  containerStyle?: StyleInput;
  titleStyle?: StyleInput;
  children?: ReactNode;
}

const BOX = { ...row, justifyContent: 'center', gap: 6 } as const;
const LOOKS = {
  full: [{ backgroundColor: LILAC, borderRadius: 100, paddingHorizontal: 16, height: 40 }, { color: '#FFF' }],
  plain: [
    { borderWidth: 1, borderColor: LILAC, borderRadius: 100, paddingHorizontal: 16, height: 40 },
    { color: LILAC },
  ],
  text: [{}, { color: LILAC }],
} as const;
const PALE = { opacity: 0.5 };

/** The kit's button. */
export function Button({
  title,
  plain,
  textButton,
  definedIcon,
  isRight,
  containerStyle,
  titleStyle,
  children,
  ...shell
}: ButtonProps): ReactNode {
  const [box, text] = LOOKS[textButton ? 'text' : plain ? 'plain' : 'full'];
  return (
    <ButtonShell {...shell} style={[BOX, box, !!shell.disabled && PALE, containerStyle]}>
      {!isRight && definedIcon?.()}
      {!!title && <Text style={[{ fontSize: 14 }, text, titleStyle]}>{title}</Text>}
      {isRight && definedIcon?.()}
      {children}
    </ButtonShell>
  );
}
