import {
  type ComponentPropsWithRef,
  createContext,
  type ElementType,
  type ReactNode,
  type Ref,
  useContext,
} from 'react';
import * as toolkit from 'react-native';
import { useAnnouncement } from './announce';
import { KeyboardAvoidingView as Avoiding } from './keyboardAvoiding';
import { type Picture, reportPicture, type Source, usePicture } from './picture';
import { pressAria, type Said } from './pressAria';
import { useRowsApart } from './rows';
import { createStyleMgr, type Style, type StyleInput } from './styles';

export const styleMgr = createStyleMgr();

type Styled<Props> = Omit<Props, 'style'> & { style?: StyleInput };
type PropsOf<View extends ElementType> = Styled<ComponentPropsWithRef<View>>;

/** The toolkit's view with a `style` that also accepts registered names. */
function styled<View extends ElementType>(view: View): (props: PropsOf<View>) => ReactNode {
  const Plain: ElementType = view;
  return ({ style, ...props }) => <Plain {...props} style={styleMgr.read(style)} />;
}

const Box = styled(toolkit.View);
/** Phones leave out a view that has only a label, and iPhones say that of a picture only if it asks for it. */
const HEARD = { collapsable: false, accessible: toolkit.Platform.OS === 'ios' || undefined };
export const View = (props: PropsOf<typeof toolkit.View>): ReactNode => (
  <Box {...((props.role === 'img' || props.role === 'progressbar') && HEARD)} {...props} />
);
const Touchable = styled(toolkit.TouchableOpacity);
type TouchableProps = PropsOf<typeof toolkit.TouchableOpacity> & Said;
export const TouchableOpacity = (props: TouchableProps): ReactNode => <Touchable {...props} {...pressAria(props)} />;

/** What all lists do with the keyboard, and with a tap on an iPhone's clock. */
function scrolling({ horizontal, inverted }: { horizontal?: boolean | null; inverted?: boolean | null }) {
  return {
    // By default a phone's first touch while the user types would only close the keyboard, not press a button.
    keyboardShouldPersistTaps: 'handled',
    // Browsers would close it whenever a list scrolls, also by itself.
    keyboardDismissMode: horizontal || toolkit.Platform.OS === 'web' ? 'none' : 'on-drag',
    // Leads to the top only if a single list on the screen wants it. That of a chat would go to its newest message.
    scrollsToTop: !horizontal && !inverted,
  } as const;
}
const Scroller = styled(toolkit.ScrollView);
export const ScrollView = (props: PropsOf<typeof toolkit.ScrollView>): ReactNode => (
  <Scroller {...scrolling(props)} {...props} />
);
export const KeyboardAvoidingView = styled(Avoiding);

type ListProps<Row> = Styled<toolkit.FlatListProps<Row>> & { ref?: Ref<toolkit.FlatList<Row>>; strictMode?: boolean };
const List = styled(toolkit.FlatList) as <Row>(props: ListProps<Row>) => ReactNode;
/**
 * Renders fewer rows ahead and per batch than the toolkit's default, to keep long feeds smooth. While `renderItem` and a row
 * stay the same, that row isn't drawn again.
 */
export const FlatList = <Row,>(props: ListProps<Row>): ReactNode => (
  <List
    {...scrolling(props)}
    strictMode
    windowSize={7}
    maxToRenderPerBatch={6}
    {...props}
    renderItem={useRowsApart(props.renderItem)}
  />
);

type SectionListProps<Row, Section> = Styled<toolkit.SectionListProps<Row, Section>> & {
  ref?: Ref<toolkit.SectionList<Row, Section>>;
};
const Sections = styled(toolkit.SectionList) as <Row, Section>(props: SectionListProps<Row, Section>) => ReactNode;
export const SectionList = <Row, Section = unknown>(props: SectionListProps<Row, Section>): ReactNode => (
  <Sections {...scrolling(props)} {...props} />
);

/**
 * Android draws texts without a weight bolder for users who want bold texts, but measures them as usual: their ends would be
 * missing.
 */
const WEIGHT = toolkit.Platform.OS === 'android' && ({ fontWeight: '400' } as const);
const INK = { color: '#333333', ...WEIGHT } as const;
const InText = createContext(false);

/**
 * Texts ignore the phone's text size, since the design has no room for larger ones. A nested text inherits the colour
 * of its parent.
 */
export function Text({ style, children, ...props }: PropsOf<typeof toolkit.Text>): ReactNode {
  const own = styleMgr.read(style);
  const isInner = useContext(InText);
  const isAlert = props.role === 'alert';
  return (
    <toolkit.Text allowFontScaling={false} {...(isAlert && LIVE)} {...props} style={isInner ? own : [INK, own]}>
      {typeof children === 'string' ? children : <InText value={true}>{children}</InText>}
      {isAlert && typeof children === 'string' && <Announced text={children} />}
    </toolkit.Text>
  );
}
/** Browsers know the role. */
const LIVE = toolkit.Platform.OS === 'android' && ({ accessibilityLiveRegion: 'polite' } as const);
function Announced({ text }: { text: string }): ReactNode {
  useAnnouncement(text);
  return null;
}

export interface ImageProps extends Omit<PropsOf<typeof toolkit.Image>, 'source' | 'tintColor'> {
  source: Source;
  tintColor?: string;
}

/** Android fades in what comes from an address, which would make signs flicker. */
const AT_ONCE = toolkit.Platform.OS === 'android' && { fadeDuration: 0 };
/** Photographs keep their colours where an iPhone inverts those of the screen. */
const PHOTOGRAPH = toolkit.Platform.OS === 'ios' && { accessibilityIgnoresInvertColors: true };

/**
 * Style and properties of a picture's view; without its own size it takes the picture's. Android would hold a photograph from
 * the network with all its pixels, so it is told to decode what the view needs.
 */
function framed(
  { size, isBuiltIn, onLost }: Picture,
  { source, style, width, height, tintColor, onError, ...props }: ImageProps,
) {
  const { tintColor: ownTint, ...own } = styleMgr.read(style);
  const given: Partial<Style> = {
    ...own,
    ...(width !== undefined && { width }),
    ...(height !== undefined && { height }),
  };
  const box = given.width === undefined && given.height === undefined ? { ...size, ...given } : given;
  return {
    resizeMethod: 'resize' as const,
    ...(isBuiltIn ? AT_ONCE : PHOTOGRAPH),
    ...props,
    tintColor: tintColor ?? ownTint,
    onError(event: toolkit.NativeSyntheticEvent<toolkit.ImageErrorEventData>) {
      if (typeof source === 'string') reportPicture(`The picture "${source}" did not load`);
      onLost?.();
      onError?.(event);
    },
    style: box,
  };
}

/** An iPhone decides only once, when a picture arrives, whether it is a shape to be coloured: the other needs a new view. */
const loadedAs = (tint: unknown) => (toolkit.Platform.OS === 'ios' && tint ? 'shape' : undefined);

/** A picture by name, path or address. A missing one still keeps its space in the layout. */
export function Image(props: ImageProps): ReactNode {
  const picture = usePicture(props.source);
  const frame = framed(picture, props);
  if (!picture.source) return <toolkit.View style={frame.style} />;
  return <toolkit.Image key={loadedAs(frame.tintColor)} {...frame} source={picture.source} />;
}

export interface ImageBackgroundProps extends ImageProps {
  imageStyle?: StyleInput;
  children?: ReactNode;
}
/** The toolkit repeats the frame's size, which phones measure without the padding if it is in per cent. */
const WHOLE = { width: 'auto', height: 'auto' } as const;
export function ImageBackground({ imageStyle, children, ...props }: ImageBackgroundProps): ReactNode {
  const picture = usePicture(props.source);
  const frame = framed(picture, props);
  if (!picture.source) return <toolkit.View style={frame.style}>{children}</toolkit.View>;
  return (
    <toolkit.ImageBackground {...frame} source={picture.source} imageStyle={[WHOLE, styleMgr.read(imageStyle)]}>
      {children}
    </toolkit.ImageBackground>
  );
}

/** The toolkit's own views, for animated and other plain styles. */
export const RAW = { View: toolkit.View, FlatList: toolkit.FlatList };
