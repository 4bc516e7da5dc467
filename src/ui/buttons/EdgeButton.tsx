import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { G, ke } from '../../framework';
import { screen, useListener, useNativeDriver } from '../../framework/rx';
import { VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { centred, fill, row } from '../layout';
import { useIsScrollingDown } from '../lists/scrollDirection';
import { ButtonShell } from './press';

/**
 * After this time, or when the user scrolls down a list or opens another page, the button becomes a narrow tab at the edge
 * of the screen.
 */
const OUT_MS = 3000;
const TUCK_MS = 250;
/** For as long, a press where the button was is still meant for it, not for what lies below. */
const LATE_PRESS_MS = 600;
/** Within a page's margin, so that the tab covers and touches nothing. */
const TAB_WIDTH = du(28);

interface Tuck {
  /** From 0 (fully visible) to 1 (only the tab). */
  tucked: Animated.Value;
  /** Whether the button has only just left its place by itself. */
  isLeaving: boolean;
}
/** Moving the button shows it fully for a while. */
function useTuck(place: number): Tuck {
  const [isLeaving, setLeaving] = useState(false);
  const [{ tucked, slide, stay, stop }] = useState(() => {
    const value = new Animated.Value(0);
    let timer: ke.Timer | undefined;
    const end = () => ke.clearTimeout(timer);
    const to = (toValue: number) => {
      end();
      setLeaving(false);
      Animated.timing(value, { toValue, duration: TUCK_MS, useNativeDriver }).start();
    };
    const leave = () => {
      to(1);
      setLeaving(true);
      timer = ke.setTimeout(() => setLeaving(false), LATE_PRESS_MS);
    };
    const wait = () => {
      timer = ke.setTimeout(leave, OUT_MS);
    };
    return { tucked: value, slide: to, stay: wait, stop: end };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: slides out again when its place changes.
  useEffect(() => {
    slide(0);
    stay();
    return stop;
  }, [slide, stay, stop, place]);
  const isReading = useIsScrollingDown();
  useEffect(() => {
    if (isReading) slide(1);
  }, [slide, isReading]);
  useListener(G.moduleMgr, ['FRONT_CHANGED'], () => slide(1));
  return { tucked, isLeaving };
}

interface Props {
  label?: string;
  /** The left side of the button on the screen. */
  left: number;
  width: number;
  /** Changes whenever the button is moved. */
  place: number;
  onPress: () => void;
  /** What the narrow tab shows. */
  sign: ReactNode;
  children: ReactNode;
}
/** Where such buttons move: what they show beyond the edge of the screen must not make it grow. */
export const FLOATING_LAYER = { ...fill, overflow: 'hidden', pointerEvents: 'box-none' } as const;

/** A round button that floats over all pages, and soon makes room for what lies below. */
export function EdgeButton({ label, left, width, place, onPress, sign, children }: Props): ReactNode {
  const { tucked, isLeaving } = useTuck(place);
  const between = (outputRange: number[]) => tucked.interpolate({ inputRange: [0, 1], outputRange });
  const isRight = left + width / 2 > screen.width / 2;
  const way = isRight ? screen.width - TAB_WIDTH - left : TAB_WIDTH - width - left;
  // A double tap counts in the middle of the element, which is off the screen while only the tab shows.
  const heard =
    Platform.OS === 'ios' &&
    ({ accessible: true, accessibilityRole: 'button', 'aria-label': label, onAccessibilityTap: onPress } as const);
  return (
    <>
      {isLeaving && <ButtonShell aria-hidden focusable={false} activeOpacity={1} style={fill} onPress={onPress} />}
      <Animated.View {...heard} style={{ transform: [{ translateX: between([0, way]) }] }}>
        <ButtonShell aria-label={label} onPress={onPress}>
          <Animated.View style={{ opacity: between([1, 0]) }}>{children}</Animated.View>
          <Animated.View style={[TAB, isRight ? AT_RIGHT : AT_LEFT, { opacity: tucked }]}>{sign}</Animated.View>
        </ButtonShell>
      </Animated.View>
    </>
  );
}

const TAB = {
  ...row,
  ...centred,
  position: 'absolute',
  top: 0,
  bottom: 0,
  width: TAB_WIDTH,
  gap: 1.5,
  backgroundColor: VIOLET_TEXT,
} as const;
const AT_RIGHT = { left: 0, borderTopLeftRadius: 12, borderBottomLeftRadius: 12 } as const;
const AT_LEFT = { right: 0, borderTopRightRadius: 12, borderBottomRightRadius: 12 } as const;
