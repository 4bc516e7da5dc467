export type Props = Readonly<Record<string, unknown>>;

/** A native view as React Native requests it. Views are immutable: each change creates new ones. */
export interface View {
  readonly name: string;
  props: Props;
  /** Identifies the view for React across all its versions, as does its number for native animations. */
  handle: object;
  tag: number;
  children: View[];
  /** Tells worklets that this belongs to the native side. */
  readonly REANIMATED_MAGIC_KEY?: true;
}

const are =
  (names: RegExp) =>
  ({ name }: View): boolean =>
    names.test(name);

export const isText = are(/^RCT(Selectable)?Text$/);
/** A part of a text. */
export const isSpan = are(/^RCT(VirtualText|RawText)$/);
export const isField = are(/TextInput(View)?$/);
export const isWide = ({ name, props }: View): boolean => !!props.multiline || name.includes('Multiline');
export const isModal = are(/ModalHostView$/);
export const isScroller = are(/ScrollView$/);
export const isPager = are(/^RNCViewPager/);
export const isImage = are(/^RCTImageView$/);
export const isAnimation = are(/^KERNPAG/);
export const isVector = are(/^RNSVG/);
export const isDrawing = are(/^RNSVGSvgView/);
export const isSwitch = are(/Switch$/);
/** A page of the navigation, and whether another one covers it wholly. */
export const isPage = are(/^RNSScreen$/);
export const isAway = (view: View, { activityState }: Props = view.props): boolean =>
  isPage(view) && activityState === 0;

export const isClipping = (view: View): boolean =>
  isScroller(view) || isPager(view) || (!!view.props.overflow && view.props.overflow !== 'visible');

export const isVisible = (colour: unknown): boolean => typeof colour === 'number' && colour >>> 24 > 0;

/** The address of a picture. */
export function addressOf({ source, src }: Props): string | undefined {
  const given = source ?? src;
  const first = Array.isArray(given) ? given[0] : given;
  return typeof first === 'string' ? first : (first as { uri?: string } | undefined)?.uri;
}
