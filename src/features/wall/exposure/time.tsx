import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G, ke } from '../../../framework';
import { type StyleInput, Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { useCountdown } from '../../../ui/useCountdown';

interface CountDownProps {
  countdownSec: number;
  fontStyle?: StyleInput;
}
/** The remaining time of a highlight. */
export function CountDown({ countdownSec, fontStyle }: CountDownProps): ReactNode {
  const left = useCountdown(Math.max(0, Math.trunc(countdownSec)));
  return <Text style={fontStyle}>{`${G.LANG.expand_exposure_lave} ${G.formatSecond(left)}`}</Text>;
}

interface BarProps {
  startTime: number;
  endTime: number;
  bgStyle?: StyleInput;
  onEnd?: () => void;
}
/** A bar that shrinks until the time is over. */
export function SimpleProgressBar({ startTime, endTime, bgStyle, onEnd }: BarProps): ReactNode {
  const [left] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const duration = Math.max(0, endTime - ke.DATE.now());
    left.setValue(Math.min(1, duration / Math.max(1, endTime - startTime)));
    const shrink = Animated.timing(left, { toValue: 0, duration, easing: Easing.linear, useNativeDriver: false });
    shrink.start(({ finished }) => finished && onEnd?.());
    return () => shrink.stop();
  }, [left, startTime, endTime, onEnd]);
  const width = left.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <View style={[TRACK, bgStyle]}>
      <Animated.View style={{ width, height: '100%', borderRadius: du(6), backgroundColor: '#FFF' }} />
    </View>
  );
}
const TRACK = { width: du(120), height: du(12), padding: 1, borderRadius: du(6), overflow: 'hidden' } as const;
