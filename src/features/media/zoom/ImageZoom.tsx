/*
 * Connects a Zoom to the screen: the pan responder passes touches to the Zoom, which works out a
 * placement and hands it to draw, which sets or animates the three values behind the transform.
 * These parts are created once per mounted component and read the current props through a
 * function, so new props take effect without replacing the Zoom in the middle of a touch.
 * Unmounting stops its timers.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, Platform, View } from 'react-native';
import { useHear } from '../../../framework/rx';
import { ImageZoomProps, type Placement } from './ImageZoomProps';
import { Zoom } from './Zoom';

const USUAL = new ImageZoomProps();

interface Props extends Partial<ImageZoomProps> {
  ref?: Ref<Zoom>;
  children?: ReactNode;
}

/** A frame whose content can be moved and pinched. */
export function ImageZoom({ ref, children, ...given }: Props): ReactNode {
  // The defaults are instance fields, so spreading copies them. A prop passed explicitly as
  // undefined replaces its default too.
  const props = { ...USUAL, ...given };
  const latest = useRef(props);
  latest.current = props;
  const [{ zoom, transform, responder }] = useState(() => createView(() => latest.current));
  useImperativeHandle(ref, () => zoom, [zoom]);
  useEffect(() => () => zoom.end(), [zoom]);
  // reset and toggle are arrow properties of the Zoom, so they can be passed on without losing
  // their this.
  useHear({ CImageZoom_reset: zoom.reset, CImageZoom_scale: zoom.toggle });
  const { x, y, scale } = props.centerOn ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: compares the values, as the object is new at each render.
  useEffect(() => {
    if (latest.current.centerOn) zoom.centerOn(latest.current.centerOn);
  }, [zoom, x, y, scale]);

  const { cropWidth, cropHeight, imageWidth, imageHeight, useHardwareTextureAndroid } = props;
  return (
    <View {...responder.panHandlers} style={[FRAME, { width: cropWidth, height: cropHeight }]}>
      <Animated.View renderToHardwareTextureAndroid={useHardwareTextureAndroid} style={{ transform }}>
        <View style={{ width: imageWidth, height: imageHeight }}>{children}</View>
      </Animated.View>
    </View>
  );
}
/**
 * Centring makes position 0, 0 the middle of the frame. On the web, the browser would otherwise
 * use drags and pinches for its own scrolling and zooming.
 */
const FRAME = {
  alignItems: 'center',
  justifyContent: 'center',
  overflow: 'hidden',
  ...(Platform.OS === 'web' && { touchAction: 'none', userSelect: 'none' }),
} as const;

function createView(props: () => ImageZoomProps) {
  const drawn = { scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) };
  const draw = ({ duration, ...place }: Placement, done?: () => void): void => {
    const parts = ['scale', 'x', 'y'] as const;
    // A missing or zero duration places the picture at once, and done isn't called.
    if (!duration) {
      for (const part of parts) drawn[part].setValue(place[part]);
      return;
    }
    const useNativeDriver = props().useNativeDriver && Platform.OS !== 'web';
    const animations = parts.map((part) =>
      Animated.timing(drawn[part], { toValue: place[part], duration, useNativeDriver }),
    );
    Animated.parallel(animations).start(done);
  };
  const zoom = new Zoom(props, draw);
  const touchesOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches;
  const responder = PanResponder.create({
    onStartShouldSetPanResponder: (event, gesture) => props().onStartShouldSetPanResponder(event, gesture),
    onMoveShouldSetPanResponder: (event, gesture) => props().onMoveShouldSetPanResponder(event, gesture),
    onPanResponderTerminationRequest: (event, gesture) => props().onPanResponderTerminationRequest(event, gesture),
    onPanResponderGrant: (event) => zoom.grant(touchesOf(event)),
    onPanResponderMove(event, gesture) {
      props().onPanResponderMove(event, gesture);
      zoom.move(touchesOf(event), gesture);
    },
    // A lifted finger is no longer among the touches, so the release passes on the changed ones.
    onPanResponderRelease(event, gesture) {
      props().onPanResponderRelease(event, gesture);
      zoom.release(event.nativeEvent.changedTouches, gesture);
    },
  });
  // The scale stands first, so the translation is scaled with it: x = 50 at scale 2 moves the
  // picture by 100 points on the screen.
  return { zoom, responder, transform: [{ scale: drawn.scale }, { translateX: drawn.x }, { translateY: drawn.y }] };
}
