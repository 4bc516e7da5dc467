import type { ComponentPropsWithRef, ComponentType, ReactNode } from 'react';
import * as toolkit from 'react-native';
import { type Picture, resolvePicture, type Source } from './picture';
import { createStyleMgr, type StyleInput } from './styles';

export const styleMgr = createStyleMgr();

type Styled<Props> = Omit<Props, 'style'> & { style?: StyleInput };

/** The toolkit's view with a `style` that also takes names. */
function styled<Props extends object>(View: ComponentType<Props>): (props: Styled<Props>) => ReactNode {
  return ({ style, ...props }) => <View {...(props as Props)} style={styleMgr.use(style)} />;
}

export const View = styled(toolkit.View as ComponentType<ComponentPropsWithRef<typeof toolkit.View>>);
export const TouchableOpacity = styled(
  toolkit.TouchableOpacity as unknown as ComponentType<ComponentPropsWithRef<typeof toolkit.TouchableOpacity>>,
);
export const ScrollView = styled(
  toolkit.ScrollView as unknown as ComponentType<ComponentPropsWithRef<typeof toolkit.ScrollView>>,
);
export const KeyboardAvoidingView = styled(
  toolkit.KeyboardAvoidingView as unknown as ComponentType<ComponentPropsWithRef<typeof toolkit.KeyboardAvoidingView>>,
);

const TEXT_COLOUR = '#333333';

/** Text keeps its size whatever the phone's text size is, since the design has no room to grow. */
export function Text({ style, ...props }: Styled<ComponentPropsWithRef<typeof toolkit.Text>>): ReactNode {
  return <toolkit.Text allowFontScaling={false} {...props} style={{ color: TEXT_COLOUR, ...styleMgr.use(style) }} />;
}
export function TextInput({ style, ...props }: Styled<ComponentPropsWithRef<typeof toolkit.TextInput>>): ReactNode {
  return <toolkit.TextInput allowFontScaling={false} {...props} style={styleMgr.use(style)} />;
}

export interface ImageProps extends Omit<ComponentPropsWithRef<typeof toolkit.Image>, 'source' | 'style'> {
  source: Source;
  style?: StyleInput;
  tintColor?: string;
}

function sized({ size }: Picture, style: StyleInput): object {
  const own = styleMgr.use(style);
  return own.width === undefined && own.height === undefined ? { ...size, ...own } : own;
}

/** A picture by name, path or address. One that is missing keeps its place in the layout. */
export function Image({ source, style, tintColor, ...props }: ImageProps): ReactNode {
  const picture = resolvePicture(source);
  const box = sized(picture, style);
  if (!picture.source) return <toolkit.View style={box} />;
  return <toolkit.Image {...props} source={picture.source} style={{ ...box, ...(tintColor && { tintColor }) }} />;
}

export interface ImageBackgroundProps extends ImageProps {
  imageStyle?: StyleInput;
  children?: ReactNode;
}
export function ImageBackground({ source, style, imageStyle, children, ...props }: ImageBackgroundProps): ReactNode {
  const picture = resolvePicture(source);
  const box = sized(picture, style);
  if (!picture.source) return <toolkit.View style={box}>{children}</toolkit.View>;
  return (
    <toolkit.ImageBackground {...props} source={picture.source} style={box} imageStyle={styleMgr.use(imageStyle)}>
      {children}
    </toolkit.ImageBackground>
  );
}

/** The toolkit's own views, for animated and other plain styles. */
export const RAW = { View: toolkit.View, FlatList: toolkit.FlatList };
