import type { ReactNode } from 'react';
import Animated, { Easing, interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { type ENUM_IMG_SCENE, ThumbnailImage } from '../../../ui';
import { full } from '../../../ui/layout';
import { useOnce } from '../../../ui/useOnce';
import type { Frame } from '../stage/geometry';

export const FLIGHT_MS = 240;

interface FlightProps {
  still: string;
  scene?: ENUM_IMG_SCENE;
  from: Frame;
  to: Frame;
  onLanded: () => void;
}

/** Animates a picture between its thumbnail and full screen. */
export function Flight({ still, scene, from, to, onLanded }: FlightProps): ReactNode {
  const progress = useSharedValue(0);
  useOnce(() => {
    progress.value = withTiming(1, { duration: FLIGHT_MS, easing: Easing.inOut(Easing.cubic) }, (isThere) => {
      if (isThere) scheduleOnRN(onLanded);
    });
  });
  const style = useAnimatedStyle(() => ({
    left: interpolate(progress.value, [0, 1], [from.left, to.left]),
    top: interpolate(progress.value, [0, 1], [from.top, to.top]),
    width: interpolate(progress.value, [0, 1], [from.width, to.width]),
    height: interpolate(progress.value, [0, 1], [from.height, to.height]),
  }));
  return (
    <Animated.View style={[{ position: 'absolute', overflow: 'hidden', pointerEvents: 'none' }, style]}>
      <ThumbnailImage source={{ uri: still }} scene={scene} resizeMode="cover" style={full} />
    </Animated.View>
  );
}
