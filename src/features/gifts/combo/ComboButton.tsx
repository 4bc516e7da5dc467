/*
 * Calls `onPressIn` once when touched and then at a fixed pause until the finger lifts. The button
 * shrinks while held, and the badge above it rises when the combo event arrives; the next press
 * puts it back.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Pressable, type ViewStyle } from 'react-native';
import { G, ke } from '../../../framework';
import { useHear, useNativeDriver } from '../../../framework/rx';
import { du } from '../../../ui';

const REPEAT_MS = 200;
const DOWN = { toValue: 0.8, duration: 100, useNativeDriver };
const UP = { toValue: 1, duration: 50, delay: 100, useNativeDriver };
const RISE = { toValue: -60, duration: 2000, useNativeDriver };

interface ComboButtonProps {
  style_Root?: ViewStyle;
  style_Btn?: ViewStyle;
  children?: ReactNode;
  /** The badge above the button. */
  children_Number?: ReactNode;
  /** The pause in ms between two presses while the button is held. */
  eventTime?: number;
  onPressIn?: () => void;
}
/** A button that presses itself again and again while it is held. */
export function ComboButton(props: ComboButtonProps): ReactNode {
  const { style_Root, style_Btn, children, children_Number, eventTime = REPEAT_MS, onPressIn } = props;
  // The initialiser runs once, so the same animated value lasts through all renders.
  const [scale] = useState(() => new Animated.Value(1));
  const [height] = useState(() => new Animated.Value(0));
  // The timer outlives renders during a hold; through this ref it calls the newest handler instead
  // of the one from the moment of the press.
  const latest = useRef(onPressIn);
  latest.current = onPressIn;
  const repeat = useRef<ke.Timer>(undefined);
  const release = () => ke.clearInterval(repeat.current);
  // Stops the repeats if the button is unmounted while still held.
  useEffect(() => () => ke.clearInterval(repeat.current), []);
  useHear({ GIFTPanel_BATTER_NUMBER: () => Animated.timing(height, RISE).start() });
  const press = () => {
    // Setting the value also stops a rise that is still running.
    height.setValue(0);
    Animated.timing(scale, DOWN).start();
    latest.current?.();
    release();
    // The first call was made above, so a hold of 500 ms counts three: at 0, 200 and 400 ms. The
    // old timer is cleared before, because its handle is overwritten here and it could no longer
    // be stopped.
    repeat.current = ke.setInterval(() => latest.current?.(), eventTime);
  };
  const letGo = () => {
    release();
    Animated.timing(scale, UP).start();
  };
  return (
    <Animated.View style={[style_Root, { transform: [{ scale }] }]}>
      <Animated.View style={[BADGE, { transform: [{ translateY: height }] }]}>{children_Number}</Animated.View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={G.LANG.give_gift}
        style={style_Btn}
        onPressIn={press}
        onPressOut={letGo}
      >
        {children}
      </Pressable>
    </Animated.View>
  );
}

const BADGE = {
  position: 'absolute',
  bottom: '100%',
  left: 0,
  right: 0,
  alignItems: 'center',
  marginBottom: du(12),
} as const;
