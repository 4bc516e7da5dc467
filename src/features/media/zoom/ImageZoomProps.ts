import type { GestureResponderEvent, PanResponderGestureState } from 'react-native';

export interface Touch {
  locationX: number;
  locationY: number;
  pageX: number;
  pageY: number;
}
/** The target position relative to the centre of the frame, in points of the unscaled picture. */
export interface Placement {
  x: number;
  y: number;
  scale: number;
  /** In ms. */
  duration?: number;
}
export type MoveType = 'centerOn' | 'onPanResponderMove' | 'onPanResponderRelease';
interface Movement {
  type: MoveType;
  positionX: number;
  positionY: number;
  scale: number;
  /** The distance between two fingers in points. */
  zoomCurrentDistance: number;
}

type Claim = (event: GestureResponderEvent, gesture: PanResponderGestureState) => boolean;
const nothing = (): void => {};

/** The settings of a zoom view, with defaults. Lengths are in points, times in ms. */
export class ImageZoomProps {
  cropWidth = 100;
  cropHeight = 100;
  imageWidth = 100;
  imageHeight = 100;
  panToMove = true;
  pinchToZoom = true;
  enableDoubleClickZoom = true;
  /** A longer movement isn't a tap. */
  clickDistance = 10;
  /** The maximum distance that counts when pulling beyond the picture's edge. */
  maxOverflow = 100;
  longPressTime = 800;
  doubleClickInterval = 175;
  swipeDownThreshold = 230;
  enableSwipeDown = false;
  /** On release, a picture smaller than its frame is enlarged, and one of its original size is centred. */
  enableCenterFocus = true;
  minScale = 0.6;
  maxScale = 10;
  useNativeDriver = false;
  useHardwareTextureAndroid = true;
  centerOn?: Placement;
  onClick: (touch: Touch) => void = nothing;
  onDoubleClick: (touch: Touch) => void = nothing;
  onLongPress: (touch: Touch) => void = nothing;
  onMove: (movement: Movement) => void = nothing;
  /** Called with the distance beyond the left edge; negative beyond the right one. */
  horizontalOuterRangeOffset: (offset: number) => void = nothing;
  responderRelease: (speed: number, scale: number) => void = nothing;
  onSwipeDown: () => void = nothing;
  onStartShouldSetPanResponder: Claim = () => true;
  onMoveShouldSetPanResponder: Claim = () => false;
  onPanResponderTerminationRequest: Claim = () => false;
  onPanResponderMove: (event: GestureResponderEvent, gesture: PanResponderGestureState) => void = nothing;
  onPanResponderRelease: (event: GestureResponderEvent, gesture: PanResponderGestureState) => void = nothing;
  getScaleValue: (scale: number) => void = nothing;
  getDoubleTouchStatus: (isDouble: boolean) => void = nothing;
  getHorizontalSwipe: (isHorizontal: boolean) => void = nothing;
  getOverflowStatus: (isBeyond: boolean, side: 'left' | 'right' | '') => void = nothing;
  getSwipeDownStatus: (isPulled: boolean) => void = nothing;
}
