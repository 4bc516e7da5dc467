import { memo, type ReactNode, useRef, useState } from 'react';
import { G } from '../../framework';
import { Image, type ImageProps, type Source, type StyleInput, TouchableOpacity } from '../../framework/rx';
import { TEXT } from '../colours';
import { transformSize } from '../design';
import { LABELS } from '../labels';
import { Icon, type IconProps } from '../pictures/Icon';
import { CBtnShell, type CBtnShellProps } from './press';

export interface CIcoBtnProps extends Omit<CBtnShellProps, 'children'> {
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

export interface CBtn_ImgProps extends Omit<CBtnShellProps, 'children' | 'style'> {
  source: Source;
  btnStyle?: StyleInput;
  resizeMode?: ImageProps['resizeMode'];
}
export const CBtn_Img = memo(({ source, btnStyle, resizeMode, ...props }: CBtn_ImgProps) => (
  <CBtnShell activeOpacity={0.8} {...props} style={btnStyle}>
    <Image source={source} resizeMode={resizeMode} style={{ width: '100%', height: '100%' }} />
  </CBtnShell>
));

const goBack = (): void => G.moduleMgr.goBack();
const BURST_MS = 500;

/** Goes back once for a burst of presses, however long it lasts. */
export function CBtn_back({
  ico = 'icon_header_back',
  icoColor = 'white',
  onPress = goBack,
  ...props
}: CIcoBtnProps): ReactNode {
  const leave = useRef(onPress);
  leave.current = onPress;
  const [leaveOnce] = useState(() => G.debounce(() => leave.current(), BURST_MS));
  return <CIcoBtn aria-label={G.LANG.back} {...props} ico={ico} icoColor={icoColor} onPress={leaveOnce} />;
}

export interface BackBtnProps extends Omit<CIcoBtnProps, 'onPress' | 'style' | 'ico' | 'icoColor' | 'icoRender'> {
  goBack?: () => void;
  isWhite?: boolean;
  viewStyle?: StyleInput;
  /** Stands in place of the arrow. */
  children?: ReactNode;
}
export const BackBtn = ({ goBack: onPress, isWhite, viewStyle, children, ...props }: BackBtnProps): ReactNode => (
  <CBtn_back
    {...props}
    icoColor={isWhite ? '#FFF' : TEXT}
    icoRender={children ? () => children : undefined}
    onPress={onPress}
    style={viewStyle}
  />
);

/** The back arrow of light pages; what a press does is up to the page. */
export const CBtn_back_001 = ({ onPress }: { onPress?: () => void }): ReactNode => (
  <TouchableOpacity
    role="button"
    aria-label={G.LANG.back}
    onPress={onPress}
    style={{ width: transformSize(100), paddingLeft: transformSize(28), justifyContent: 'center', height: '100%' }}
  >
    <Icon source="common_back" size={transformSize(40)} />
  </TouchableOpacity>
);

interface SvgButtonProps {
  style?: StyleInput;
  colors?: string;
  size?: IconProps['size'];
  onPress?: () => void;
}
export const CBtn_back_Svg = ({ style, colors = '#FFF', size, onPress = goBack }: SvgButtonProps): ReactNode => (
  <TouchableOpacity role="button" aria-label={G.LANG.back} onPress={onPress} style={style}>
    <Icon source="common_back" color={colors} size={size} />
  </TouchableOpacity>
);

/** Opens the explanation of that name; without a name there is none. */
const explain = (helperId?: string) => () => {
  if (helperId) G.moduleMgr.push('CDescTips', { param: { _helperId: helperId } });
};

export const CBtn_helper = ({
  ico = 'qgzx_wh',
  helperId,
  onPress = explain(helperId),
  ...props
}: CIcoBtnProps & { helperId?: string }): ReactNode => (
  <CIcoBtn aria-label={LABELS.help} {...props} ico={ico} onPress={onPress} />
);
export const CBtn_helper_Svg = ({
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
