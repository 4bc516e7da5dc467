import type { ReactNode } from 'react';
import { Image, type Source, type StyleInput } from '../../framework/rx';
import { LILAC, PURPLE, SOFT_GRADIENT } from '../colours';
import { du } from '../design';
import { Icon, type IconProps } from '../pictures/Icon';
import { Button, type ButtonProps } from './Button';

/** The button in the variants that `G` publishes under their old names. */

type KnownProps = Omit<ButtonProps, 'look'>;

interface PillProps extends KnownProps {
  color?: string;
  disabledColor?: string;
}
export const Pill = ({ color = PURPLE, disabledColor, ...props }: PillProps): ReactNode => (
  <Button {...props} colors={[color]} disabledColors={disabledColor ? [disabledColor] : undefined} />
);
export const GreyPill = (props: KnownProps): ReactNode => <Button {...props} look="grey" />;
export const ClearPill = (props: KnownProps): ReactNode => <Button {...props} look="outlined" />;

interface LargePillProps extends KnownProps {
  bgStyle?: StyleInput;
  ico?: string;
  size?: IconProps['size'];
}
export const LargePill = ({ ico, size, bgStyle, style, ...props }: LargePillProps): ReactNode => (
  <Button look="answer" {...props} style={[{ width: '100%' }, style, bgStyle]}>
    {!!ico && <Icon source={ico} size={size} />}
  </Button>
);

export const SubmitPill = ({
  outerMarginTop = true,
  style,
  ...props
}: LargePillProps & { outerMarginTop?: boolean }): ReactNode => (
  <LargePill {...props} style={[{ height: du(92) }, outerMarginTop && { marginTop: du(160) }, style]} />
);

interface GradientPillProps extends KnownProps {
  bgStyle?: StyleInput;
  titleImg?: Source;
  imgStyle?: StyleInput;
  imgColor?: string;
}
export const GradientPill = ({
  bgStyle,
  titleImg,
  imgStyle,
  imgColor,
  style,
  ...props
}: GradientPillProps): ReactNode => (
  <Button {...props} style={[{ width: du(300), height: du(90) }, style, bgStyle]}>
    {!!titleImg && <Image source={titleImg} style={imgStyle} tintColor={imgColor} />}
  </Button>
);

export const GradientShell = ({
  containerStyle,
  style,
  ...props
}: KnownProps & { containerStyle?: StyleInput }): ReactNode => (
  <Button {...props} angle={90} style={[containerStyle, style]} />
);

interface KitButtonProps extends KnownProps {
  /** Outlined. */
  plain?: boolean;
  /** Text without a background. */
  textButton?: boolean;
  definedIcon?: () => ReactNode;
  /** Shows the icon after the text. */
  isRight?: boolean;
  containerStyle?: StyleInput;
}
export const KitButton = ({
  plain,
  textButton,
  definedIcon,
  isRight,
  containerStyle,
  children,
  ...props
}: KitButtonProps): ReactNode => (
  <Button
    colors={plain || textButton ? undefined : [LILAC]}
    {...props}
    look={textButton ? 'text' : plain ? 'outlined' : 'main'}
    style={[isRight && { flexDirection: 'row-reverse' }, containerStyle]}
  >
    {definedIcon?.()}
    {children}
  </Button>
);

interface GradientButtonProps extends Omit<KitButtonProps, 'plain'> {
  disabledColor?: readonly string[];
  /** False removes the background. */
  needLinearGradient?: boolean;
}
export const GradientButton = ({
  disabledColor,
  needLinearGradient = true,
  colors = SOFT_GRADIENT,
  style,
  containerStyle,
  ...props
}: GradientButtonProps): ReactNode => (
  <KitButton
    {...props}
    {...(needLinearGradient ? { colors, disabledColors: disabledColor } : { textButton: true })}
    containerStyle={[style, containerStyle]}
  />
);
