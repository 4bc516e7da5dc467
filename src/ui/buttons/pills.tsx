import type { ReactNode } from 'react';
import { Image, LinearGradient, type Source, type StyleInput, Text } from '../../framework/rx';
import { BLUE, DAWN, MIST, MUTED, PALE, PURPLE } from '../colours';
import { Icon, type IconProps } from '../pictures/Icon';
import { ButtonShell, type ButtonShellProps } from './press';

interface ButtonProps extends Omit<ButtonShellProps, 'children'> {
  title?: ReactNode;
  titleStyle?: StyleInput;
  children?: ReactNode;
}

/** A disabled button stays there for the finger, but does nothing and doesn't dim. */
const pressable = ({ disabled, onPress, activeOpacity }: ButtonShellProps): Partial<ButtonShellProps> => ({
  disabled: false,
  'aria-disabled': !!disabled,
  activeOpacity: disabled ? 1 : activeOpacity,
  onPress: disabled ? undefined : onPress,
});

interface PillProps extends ButtonProps {
  color?: string;
  disabledColor?: string;
}
/** A plain pill. */
export function Pill({
  color = PURPLE,
  disabledColor = '#BDB8FF',
  activeOpacity = 0.9,
  title,
  titleStyle,
  style,
  children,
  ...props
}: PillProps): ReactNode {
  const { disabled } = props;
  return (
    <ButtonShell
      {...props}
      {...pressable({ ...props, activeOpacity })}
      style={['CBtn_box', style, { backgroundColor: disabled ? disabledColor : color }]}
    >
      {children}
      {!!title && <Text style={['fs_36, c_#ffffff', titleStyle]}>{title}</Text>}
    </ButtonShell>
  );
}
export const GreyPill = ({ titleStyle, ...props }: PillProps): ReactNode => (
  <Pill
    {...props}
    color={MIST}
    disabledColor={MIST}
    titleStyle={[{ color: props.disabled ? PALE : MUTED }, titleStyle]}
  />
);
export const ClearPill = ({ titleStyle, style, ...props }: PillProps): ReactNode => (
  <Pill
    {...props}
    color="transparent"
    disabledColor="transparent"
    style={['CBtn_line_box', style]}
    titleStyle={[props.disabled ? 'CBtn_line_text_disabled' : { color: BLUE }, titleStyle]}
  />
);

interface LargePillProps extends ButtonProps {
  colors?: readonly string[];
  disabledColors?: readonly string[];
  bgStyle?: StyleInput;
  ico?: string;
  size?: IconProps['size'];
}
/** The large gradient pill of forms and dialogs. */
export function LargePill({
  colors = ['#DB8DFF', '#8894FF'],
  disabledColors = [MIST, MIST],
  activeOpacity = 0.9,
  bgStyle,
  ico,
  size,
  title,
  titleStyle,
  style,
  ...props
}: LargePillProps): ReactNode {
  const { disabled } = props;
  return (
    <ButtonShell {...props} {...pressable({ ...props, activeOpacity })} style={['CBtn_LG', style]}>
      <LinearGradient angle={260} colors={disabled ? disabledColors : colors} style={['CLGBtn_001-bg', bgStyle]}>
        {!!ico && <Icon source={ico} size={size} />}
        <Text style={['fs_36', disabled ? 'CBtn_LG_text_disabled' : 'CBtn_LG_text', titleStyle]}>{title}</Text>
      </LinearGradient>
    </ButtonShell>
  );
}

/** The submit button of account forms. */
export function SubmitPill({
  outerMarginTop = true,
  style,
  titleStyle,
  ...props
}: LargePillProps & { outerMarginTop?: boolean }): ReactNode {
  const Button = props.disabled ? GreyPill : LargePill;
  const margin = outerMarginTop && 'CUserAccSafe_Submit_Btn_MarginTop_160';
  return (
    <Button
      {...props}
      style={['CUserAccSafe_Submit_Btn', margin, style]}
      titleStyle={['CUserAccSafe_Submit_Btn_Title', titleStyle]}
    />
  );
}

interface GradientPillProps extends ButtonProps {
  colors?: readonly string[];
  disabledColors?: readonly string[];
  angle?: number;
  bgStyle?: StyleInput;
  titleImg?: Source;
  imgStyle?: StyleInput;
  imgColor?: string;
}
export function GradientPill({
  colors = DAWN,
  disabledColors = ['#d6d9fc', '#f6e0fd'],
  angle = 105,
  activeOpacity = 0.8,
  bgStyle,
  titleImg,
  imgStyle,
  imgColor,
  title,
  titleStyle,
  style,
  ...props
}: GradientPillProps): ReactNode {
  return (
    <ButtonShell {...props} {...pressable({ ...props, activeOpacity })} style={['CLGBtn_001-root', style]}>
      <LinearGradient
        angle={angle}
        colors={props.disabled ? disabledColors : colors}
        style={['CLGBtn_001-bg', bgStyle]}
      >
        {!!titleImg && <Image source={titleImg} style={imgStyle} tintColor={imgColor} />}
        <Text style={['CLGBtn-text', titleStyle]}>{title}</Text>
      </LinearGradient>
    </ButtonShell>
  );
}

export const GradientShell = ({
  colors = DAWN,
  containerStyle,
  title,
  titleStyle,
  style,
  children,
  ...props
}: ButtonProps & { colors?: readonly string[]; containerStyle?: StyleInput }): ReactNode => (
  <ButtonShell {...props} style={containerStyle}>
    <LinearGradient colors={colors} style={['flex_center', { borderRadius: 99 }, style]}>
      {children ?? <Text style={titleStyle}>{title}</Text>}
    </LinearGradient>
  </ButtonShell>
);
