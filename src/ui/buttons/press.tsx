import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { ke } from '../../framework';
import { catchSecondTap, TouchableOpacity } from '../../framework/rx';
import { PressGate } from './PressGate';

const WINDOW_MS = 350;
const PRESSED_OPACITY = 0.85;

export interface ButtonShellProps extends Omit<ComponentProps<typeof TouchableOpacity>, 'onPress' | 'onPressIn'> {
  onPress?: () => void;
  onPressIn?: () => void;
  /** Runs in place of `onPress` when the last press was only a moment ago. */
  onDisableClick?: () => void;
  /** How long a press holds the next one off, in ms; 0 means the usual time. */
  duration?: number;
  /** The same, where 0 holds nothing off. */
  interval?: number;
}

/** When the finger was there; a phone that is busy with the last press tells of it late. */
const timeOf = ({ nativeEvent, timeStamp }: GestureResponderEvent): number => nativeEvent.timestamp ?? timeStamp;

/** Whatever can be pressed: a second press right after the first does nothing. */
export function ButtonShell({
  onPress,
  onDisableClick,
  duration,
  interval = duration || WINDOW_MS,
  activeOpacity,
  ...props
}: ButtonShellProps): ReactNode {
  const [gate] = useState(() => new PressGate());
  const pressed = useRef<Parameters<typeof catchSecondTap>[0]>(undefined);
  useEffect(() => () => pressed.current && catchSecondTap(pressed.current), []);
  const press = (event: GestureResponderEvent) => {
    if (!gate.pass(interval, timeOf(event))) return onDisableClick?.();
    const { pageX: x, pageY: y } = event.nativeEvent;
    pressed.current = { at: Date.now(), x, y };
    onPress?.();
  };
  return <TouchableOpacity role="button" activeOpacity={activeOpacity || PRESSED_OPACITY} {...props} onPress={press} />;
}

/** One of the app's sounds: a group of the manifest and a file name without extension. */
export interface SoundReference {
  module: string;
  name: string;
}
/** Asks the player that lies over all screens for a short sound. */
export const playSound = (sound: SoundReference): void => ke.send('SOUND_PALY', sound);

/** A press that can be heard, unless the page's sound is off. */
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
