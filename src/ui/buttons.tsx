import type { ReactNode } from 'react';
import { G } from '../framework';
import { Image, LinearGradient, type Source, type StyleInput, Text } from '../framework/rx';
import { CSvg, type CSvgProps } from './CSvg';
import { transformSize } from './design';
import { CBtnShell, type CBtnShellProps } from './press';

interface ButtonProps extends Omit<CBtnShellProps, 'children'> {
  title?: string;
  titleStyle?: StyleInput;
  children?: ReactNode;
}

/** A disabled button stays there for the finger, but does nothing and doesn't dim. */
const pressable = ({ disabled, onPress, activeOpacity = 0.9 }: CBtnShellProps): Partial<CBtnShellProps> => ({
  disabled: false,
  activeOpacity: disabled ? 1 : activeOpacity,
  onPress: disabled ? undefined : onPress,
  accessibilityState: { disabled: !!disabled },
});

export interface CBtnProps extends ButtonProps {
  color?: string;
  disabledColor?: string;
}
/** A plain pill. */
export function CBtn({
  color = '#9e96ff',
  disabledColor = '#BDB8FF',
  title,
  titleStyle,
  style,
  children,
  ...props
}: CBtnProps): ReactNode {
  const { disabled } = props;
  return (
    <CBtnShell
      {...props}
      {...pressable(props)}
      accessibilityLabel={title}
      style={['CBtn_box', style, { backgroundColor: disabled ? disabledColor : color }]}
    >
      {children}
      {!!title && <Text style={['fs_36', disabled ? 'CBtn_LG_text_disabled' : 'c_#ffffff', titleStyle]}>{title}</Text>}
    </CBtnShell>
  );
}
export const CBtn_Gray = ({ titleStyle, disabled, ...props }: CBtnProps): ReactNode => (
  <CBtn
    {...props}
    disabled={disabled}
    color="#EAEEF9"
    disabledColor="#EAEEF9"
    titleStyle={[disabled ? 'c_#c0c4ce' : 'c_#6e6e86', titleStyle]}
  />
);
export const CBtn_Line = ({ titleStyle, style, disabled, ...props }: CBtnProps): ReactNode => (
  <CBtn
    {...props}
    disabled={disabled}
    color="transparent"
    disabledColor="transparent"
    style={['CBtn_line_box', style]}
    titleStyle={[disabled ? 'CBtn_line_text_disabled' : 'c_#7087ff', titleStyle]}
  />
);

export interface CBtn_LGProps extends ButtonProps {
  colors?: readonly string[];
  disabledColors?: readonly string[];
  bgStyle?: StyleInput;
  ico?: string;
  size?: CSvgProps['size'];
}
/** The large gradient pill of forms and dialogs. */
export function CBtn_LG({
  colors = ['#DB8DFF', '#8894FF'],
  disabledColors = ['#EAEEF9', '#EAEEF9'],
  bgStyle,
  ico,
  size,
  title,
  titleStyle,
  style,
  ...props
}: CBtn_LGProps): ReactNode {
  const { disabled } = props;
  return (
    <CBtnShell {...props} {...pressable(props)} accessibilityLabel={title} style={['CBtn_LG', style]}>
      <LinearGradient angle={260} colors={disabled ? disabledColors : colors} style={['CLGBtn_001-bg', bgStyle]}>
        {!!ico && <CSvg source={ico} size={size} />}
        <Text style={['fs_36', disabled ? 'CBtn_LG_text_disabled' : 'CBtn_LG_text', titleStyle]}>{title}</Text>
      </LinearGradient>
    </CBtnShell>
  );
}

/** The submit button of account forms. */
export function CBtn_LG_GrayOnDisable({
  outerMarginTop = true,
  style,
  titleStyle,
  ...props
}: CBtn_LGProps & { outerMarginTop?: boolean }): ReactNode {
  const Button = props.disabled ? CBtn_Gray : CBtn_LG;
  const margin = outerMarginTop && 'CUserAccSafe_Submit_Btn_MarginTop_160';
  return (
    <Button
      {...props}
      style={['CUserAccSafe_Submit_Btn', margin, style]}
      titleStyle={['CUserAccSafe_Submit_Btn_Title', titleStyle]}
    />
  );
}

export interface CLGBtn_001Props extends ButtonProps {
  colors?: readonly string[];
  disabledColors?: readonly string[];
  angle?: number;
  bgStyle?: StyleInput;
  titleImg?: Source;
  imgStyle?: StyleInput;
  imgColor?: string;
}
export function CLGBtn_001({
  colors = ['#A0ADFC', '#E9BCFD'],
  disabledColors = ['#d6d9fc', '#f6e0fd'],
  angle = 105,
  bgStyle,
  titleImg,
  imgStyle,
  imgColor,
  title,
  titleStyle,
  style,
  ...props
}: CLGBtn_001Props): ReactNode {
  return (
    <CBtnShell
      activeOpacity={0.8}
      {...props}
      {...pressable(props)}
      accessibilityLabel={title}
      style={['CLGBtn_001-root', style]}
    >
      <LinearGradient
        angle={angle}
        colors={props.disabled ? disabledColors : colors}
        style={['CLGBtn_001-bg', bgStyle]}
      >
        {!!titleImg && <Image source={titleImg} style={imgStyle} tintColor={imgColor} />}
        <Text style={['CLGBtn-text', titleStyle]}>{title}</Text>
      </LinearGradient>
    </CBtnShell>
  );
}

export function CBtn_gradient({
  colors = ['#A0ADFC', '#E9BCFD'],
  containerStyle,
  title,
  titleStyle,
  style,
  children,
  ...props
}: ButtonProps & { colors?: readonly string[]; containerStyle?: StyleInput }): ReactNode {
  return (
    <CBtnShell {...props} accessibilityLabel={title} style={containerStyle}>
      <LinearGradient colors={colors} style={['flex_center', { borderRadius: 99 }, style]}>
        {children ?? <Text style={titleStyle}>{title}</Text>}
      </LinearGradient>
    </CBtnShell>
  );
}

export interface CIcoBtnProps extends CBtnShellProps {
  ico?: Source;
  icoColor?: string;
  icoStyle?: StyleInput;
  icoRender?: () => ReactNode;
}
export const CIcoBtn = ({
  ico,
  icoColor,
  icoStyle,
  icoRender,
  style,
  activeOpacity = 1,
  ...props
}: CIcoBtnProps): ReactNode => (
  <CBtnShell {...props} activeOpacity={activeOpacity} style={['CIcoBtn', style]}>
    {icoRender ? icoRender() : <Image source={ico} tintColor={icoColor} style={icoStyle} />}
  </CBtnShell>
);

const BACK_QUIET_MS = 500;

/** Goes back once, however often it is pressed in a row. */
export const CBtn_back = ({
  ico = 'icon_header_back',
  icoColor = 'white',
  onPress,
  ...props
}: CIcoBtnProps): ReactNode => (
  <CIcoBtn
    accessibilityLabel={G.LANG.back}
    duration={BACK_QUIET_MS}
    {...props}
    ico={ico}
    icoColor={icoColor}
    onPress={onPress ?? (() => G.moduleMgr.goBack())}
  />
);

/** The back arrow of light pages. */
export const CBtn_back_001 = ({ onPress }: { onPress?: () => void }): ReactNode => (
  <CBtnShell
    accessibilityLabel={G.LANG.back}
    onPress={onPress}
    style={{ width: 100, paddingLeft: transformSize(28), justifyContent: 'center', height: '100%' }}
  >
    <CSvg source="common_back" size={transformSize(40)} />
  </CBtnShell>
);
