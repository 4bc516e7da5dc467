/*
 * Draws a slider that is moved by finger or with the arrow keys. During a drag the position lives
 * only in held, and the parent gets one value on release; a key press reports its new value at
 * once. Outside a drag the slider shows the value prop, so the parent has to store what onChange
 * gives it, or the knob goes back.
 */
import { type ReactNode, useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { transformSize as du } from '../../../ui';
import { LILAC, VIOLET } from '../../../ui/colours';

const LOUDEST = 100;
const STEP_BY_KEY = 5;

interface VolumeSliderProps {
  title: string;
  /** From 0 to 100. */
  value: number;
  /** Hears the value once the finger has left. */
  onChange: (value: number) => void;
}

export function VolumeSlider({ title, value, onChange }: VolumeSliderProps): ReactNode {
  // Replaced by the real width at layout. Starting at 1 and not 0 keeps the division in under from
  // giving NaN before that.
  const [width, setWidth] = useState(1);
  /** Under the finger. */
  const [held, setHeld] = useState<number>();
  // On a slider 300 wide, a touch at 150 gives 0.5 and so 50. A finger that slides out to 330
  // gives 1.1, which is cut to 1 and so 100.
  const under = ({ nativeEvent }: GestureResponderEvent): number =>
    Math.round(Math.min(1, Math.max(0, nativeEvent.locationX / width)) * LOUDEST);
  /** Only browsers have keys. */
  const keys: object = {
    tabIndex: 0,
    // Other keys find no step and do nothing. From 98, the right arrow gives 103, which is cut to
    // 100.
    onKeyDown({ key }: { key: string }) {
      const step = { ArrowRight: STEP_BY_KEY, ArrowLeft: -STEP_BY_KEY }[key];
      if (step) onChange(Math.min(LOUDEST, Math.max(0, value + step)));
    },
  };
  // A finger at the far left gives 0, which must count as held; with || the knob would jump back
  // to value.
  const shown = held ?? value;
  return (
    <View
      {...keys}
      role="slider"
      aria-label={title}
      aria-valuemin={0}
      aria-valuemax={LOUDEST}
      aria-valuenow={shown}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onResponderGrant={(event) => setHeld(under(event))}
      onResponderMove={(event) => setHeld(under(event))}
      onResponderRelease={(event) => {
        // Also runs without onChange when the gesture is taken away, which then leaves the old
        // value in place.
        setHeld(undefined);
        onChange(under(event));
      }}
      onResponderTerminate={() => setHeld(undefined)}
      style={{ flex: 1, height: du(60), justifyContent: 'center' }}
    >
      <View style={[LINE, { backgroundColor: '#E7E5F5', width: '100%' }]} />
      <View style={[LINE, { backgroundColor: LILAC, width: `${shown}%` }]} />
      <View style={[KNOB, { left: (shown / LOUDEST) * width - du(16) }]} />
    </View>
  );
}

// The finger is measured against the whole slider, not against one of its parts.
const LINE = { position: 'absolute', height: du(6), borderRadius: du(3), pointerEvents: 'none' } as const;
const KNOB = {
  position: 'absolute',
  width: du(32),
  height: du(32),
  borderRadius: du(16),
  backgroundColor: VIOLET,
  pointerEvents: 'none',
} as const;
