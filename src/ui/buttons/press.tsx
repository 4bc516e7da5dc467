import { type ComponentProps, createContext, type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { ke } from '../../framework';
import { catchSecondTap, isBlocked, TouchableOpacity, View } from '../../framework/rx';
import { BusySign } from './BusySign';
import { PressGate } from './PressGate';
import { useBusy } from './useBusy';

const WINDOW_MS = 350;
const PRESSED_OPACITY = 0.85;
/** A finger that has moved further to the side was swiping, in points. */
const STEADY = 20;
/** Where a finger is; mice and screen readers press without one. */
const fingerAt = ({ nativeEvent }: GestureResponderEvent): number | undefined => nativeEvent.changedTouches?.[0]?.pageX;

export interface ButtonShellProps extends Omit<ComponentProps<typeof TouchableOpacity>, 'onPress' | 'onPressIn'> {
  /** Until a promise that it returns has settled, the button ignores further presses. */
  onPress?: () => void;
  onPressIn?: () => void;
  /** Called instead of `onPress` when the last press was only a moment ago. */
  onDisableClick?: () => void;
  /** How long the next press is blocked, in ms; 0 means the default. */
  duration?: number;
  /** The same, but 0 blocks nothing. */
  interval?: number;
}

/** The time of the touch itself: a phone that is busy with the last press reports the next one late. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent): number => nativeEvent.timestamp ?? timeStamp;

type Run = (action: () => void) => void;
/** Runs the actions of all buttons within it; a page that isn't ready yet lets them wait. */
export const PressRunner = createContext<Run>((action) => action());

/**
 * Around buttons that a native animation or a sticky header carries along. React Native compares the finger with the place
 * where it has laid them out, and would drop the press as soon as the finger moves by a point.
 */
export const CarriedAlong = createContext(false);
/** In points: further away than any finger. */
const ANYWHERE = 9999;

/** Base of everything that can be pressed: ignores a second press right after the first, or before its answer. */
export function ButtonShell({
  children,
  onPress,
  onPressIn,
  onDisableClick,
  duration,
  interval = duration || WINDOW_MS,
  activeOpacity,
  ...props
}: ButtonShellProps): ReactNode {
  const [gate] = useState(() => new PressGate());
  const run = useContext(PressRunner);
  const isCarried = useContext(CarriedAlong);
  const { isBusy, isSlow, begin } = useBusy();
  const pressed = useRef<Parameters<typeof catchSecondTap>[0]>(undefined);
  useEffect(() => () => pressed.current && catchSecondTap(pressed.current), []);
  const start = useRef<number>(undefined);
  const press = (event: GestureResponderEvent) => {
    const end = fingerAt(event);
    const hasSwiped = end !== undefined && Math.abs(end - (start.current ?? end)) > STEADY;
    if (isBusy || hasSwiped || isBlocked()) return;
    if (!gate.pass(interval, timeOf(event))) return onDisableClick?.();
    const { pageX: x, pageY: y } = event.nativeEvent;
    pressed.current = { at: performance.now(), x, y };
    if (onPress) run(() => begin(onPress()));
  };
  return (
    <TouchableOpacity
      role="button"
      aria-busy={isBusy || undefined}
      activeOpacity={activeOpacity || PRESSED_OPACITY}
      {...(isCarried && { pressRetentionOffset: ANYWHERE })}
      {...props}
      onPressIn={(event) => {
        start.current = fingerAt(event);
        onPressIn?.();
      }}
      onPress={press}
    >
      {children}
      {isSlow && <BusySign style={props.style} />}
    </TouchableOpacity>
  );
}

type HoldAreaProps = Pick<ComponentProps<typeof TouchableOpacity>, 'onLongPress' | 'style' | 'children'>;
/** Reacts to a long press on the text in it: in a browser, texts themselves don't. */
export const HoldArea = ({ onLongPress, style, children }: HoldAreaProps): ReactNode =>
  onLongPress ? (
    <TouchableOpacity
      role="none"
      accessible={false}
      focusable={false}
      activeOpacity={1}
      onLongPress={onLongPress}
      style={[{ cursor: 'auto' }, style]}
    >
      {children}
    </TouchableOpacity>
  ) : (
    <View style={style}>{children}</View>
  );

/** One of the app's sounds: a group in the manifest and a file name without extension. */
export interface SoundReference {
  module: string;
  name: string;
}
/** Plays a short sound on the app-wide player. */
export const playSound = (sound: SoundReference): void => ke.send('SOUND_PALY', sound);

/** Plays a sound when pressed, unless the page's sounds are off. */
export const AudibleShell = ({
  music,
  onPressIn,
  ...props
}: ButtonShellProps & { music?: { canPlay: boolean } }): ReactNode => (
  <ButtonShell
    {...props}
    onPressIn={() => {
      if (music?.canPlay) playSound({ module: 'dy/star_music', name: 'star_music_btn' });
      onPressIn?.();
    }}
  />
);
