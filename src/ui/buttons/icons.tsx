import { memo, type ReactNode, useRef, useState } from 'react';
import { LABELS } from '../../data/lang/labels';
import { G } from '../../framework';
import { Image, type ImageProps, type Source, type StyleInput, TouchableOpacity, View } from '../../framework/rx';
import { debounce } from '../../model/debounce';
import { GREY_800, GREY_900, RED } from '../colours';
import { centred } from '../layout';
import { Icon, type IconName, type IconProps } from '../pictures/Icon';
import { ButtonShell, type ButtonShellProps } from './press';

export interface IconButtonProps extends Omit<ButtonShellProps, 'children'> {
  ico?: Source;
  icoColor?: string;
  icoStyle?: StyleInput;
  icoRender?: () => ReactNode;
}
export const IconButton = ({
  ico,
  icoColor,
  icoStyle,
  icoRender,
  style,
  activeOpacity = 1,
  ...props
}: IconButtonProps): ReactNode => (
  <ButtonShell {...props} activeOpacity={activeOpacity} style={['CIcoBtn', style]}>
    {icoRender ? icoRender() : <Image source={ico} tintColor={icoColor} style={icoStyle} />}
  </ButtonShell>
);

interface PictureButtonProps extends Omit<ButtonShellProps, 'children' | 'style'> {
  source: Source;
  btnStyle?: StyleInput;
  resizeMode?: ImageProps['resizeMode'];
}
export const PictureButton = memo(({ source, btnStyle, resizeMode, ...props }: PictureButtonProps) => (
  <ButtonShell activeOpacity={0.8} {...props} style={btnStyle}>
    <Image source={source} resizeMode={resizeMode} style={{ width: '100%', height: '100%' }} />
  </ButtonShell>
));

interface BarIconProps extends Omit<ButtonShellProps, 'children'> {
  icon: IconName;
  hasDot?: boolean;
}
/** A button in the top row of a main tab. */
export const BarIcon = ({ icon, hasDot, style, ...props }: BarIconProps): ReactNode => (
  <ButtonShell {...props} style={[BAR_ICON, style]}>
    <Icon source={icon} size={24} color={GREY_900} />
    {hasDot && <View testID="red-dot" style={BAR_DOT} />}
  </ButtonShell>
);
const BAR_ICON = { ...centred, width: 40, height: 40 } as const;
const BAR_DOT = {
  position: 'absolute',
  top: 7,
  right: 7,
  width: 8,
  height: 8,
  borderRadius: 4,
  backgroundColor: RED,
} as const;

const goBack = (): void => G.moduleMgr.goBack();
/** The same arrow everywhere; at the edge of a page its tip is 16 points from the edge. */
export const ARROW = { width: 24, height: 24 } as const;
const AT_EDGE = { width: 48, height: 48, alignItems: 'flex-start', justifyContent: 'center', paddingLeft: 9 } as const;
const BURST_MS = 500;

/** Goes back only once, however often it is pressed in quick succession. */
export function BackButton({
  ico = 'icon_header_back',
  icoColor = 'white',
  icoStyle = ARROW,
  style,
  onPress = goBack,
  ...props
}: IconButtonProps): ReactNode {
  const leave = useRef(onPress);
  leave.current = onPress;
  const [leaveOnce] = useState(() => debounce(() => leave.current(), BURST_MS));
  return (
    <IconButton
      aria-label={G.LANG.back}
      {...props}
      ico={ico}
      icoColor={icoColor}
      icoStyle={icoStyle}
      style={[AT_EDGE, style]}
      onPress={leaveOnce}
    />
  );
}

interface TintedBackButtonProps extends Omit<IconButtonProps, 'onPress' | 'style' | 'ico' | 'icoColor' | 'icoRender'> {
  goBack?: () => void;
  isWhite?: boolean;
  viewStyle?: StyleInput;
  /** Replaces the arrow. */
  children?: ReactNode;
}
export const TintedBackButton = ({
  goBack: onPress,
  isWhite,
  viewStyle,
  children,
  ...props
}: TintedBackButtonProps): ReactNode => (
  <BackButton
    {...props}
    icoColor={isWhite ? '#FFF' : GREY_800}
    icoRender={children ? () => children : undefined}
    onPress={onPress}
    style={viewStyle}
  />
);

/** The back arrow for light pages; the page handles the press. */
export const BackArrow = ({ onPress }: { onPress?: () => void }): ReactNode => (
  <TouchableOpacity role="button" aria-label={G.LANG.back} onPress={onPress} style={AT_EDGE}>
    <Icon source="common_back" size={ARROW.width} />
  </TouchableOpacity>
);

interface SvgButtonProps {
  style?: StyleInput;
  colors?: string;
  size?: IconProps['size'];
  onPress?: () => void;
}
export const BackIcon = ({
  style,
  colors = '#FFF',
  size = ARROW.width,
  onPress = goBack,
}: SvgButtonProps): ReactNode => (
  <TouchableOpacity role="button" aria-label={G.LANG.back} onPress={onPress} style={[AT_EDGE, style]}>
    <Icon source="common_back" color={colors} size={size} />
  </TouchableOpacity>
);

/** Opens the help page of that name, if there is one. */
const explain = (helperId?: string) => () => {
  if (helperId) G.moduleMgr.push('CDescTips', { param: { _helperId: helperId } });
};

export const HelpButton = ({
  ico = 'qgzx_wh',
  helperId,
  onPress = explain(helperId),
  ...props
}: IconButtonProps & { helperId?: string }): ReactNode => (
  <IconButton aria-label={LABELS.help} {...props} ico={ico} onPress={onPress} />
);
export const HelpIcon = ({
  style,
  colors = '#FFF',
  size,
  helperId,
  onPress = explain(helperId),
}: SvgButtonProps & { helperId?: string }): ReactNode => (
  <TouchableOpacity role="button" aria-label={LABELS.help} onPress={onPress} style={style}>
    <Icon source="common_direction" color={colors} size={size} />
  </TouchableOpacity>
);
