import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { LILAC, VIOLET } from '../colours';
import { du } from '../design';

const WHOLE = 100;
const STEP = 5;

interface SliderProps {
  title: string;
  /** From 0 to 100. */
  value: number;
  /** Called when the finger is lifted. */
  onChange: (value: number) => void;
  /** The colours of the track, of its filled part, and of the knob. */
  colours?: readonly [line: string, part: string, knob: string];
}

/** A slider with a knob. */
export function Slider({
  title,
  value,
  onChange,
  colours: [line, part, knob] = ['#E7E5F5', LILAC, VIOLET],
}: SliderProps): ReactNode {
  const [width, setWidth] = useState(1);
  /** The value while the finger is down. */
  const [held, setHeld] = useState<number>();
  /** Its left edge. Android measures `locationX` from whatever the finger passes later. */
  const left = useRef(0);
  const under = ({ nativeEvent }: GestureResponderEvent): number =>
    Math.min(1, Math.max(0, (nativeEvent.pageX - left.current) / width)) * WHOLE;
  const move = (by: number): void => onChange(Math.min(WHOLE, Math.max(0, value + by)));
  /** Keyboard support exists only in browsers. */
  const keys: object = {
    tabIndex: 0,
    onKeyDown({ key }: { key: string }) {
      const by = { ArrowRight: STEP, ArrowLeft: -STEP }[key];
      if (by) move(by);
    },
  };
  const shown = held ?? value;
  return (
    <View
      {...keys}
      accessible
      role="slider"
      aria-label={title}
      aria-valuemin={0}
      aria-valuemax={WHOLE}
      aria-valuenow={Math.round(shown)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => move(nativeEvent.actionName === 'increment' ? STEP : -STEP)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      // Otherwise the tabs around it would take over the finger and change the page.
      onResponderTerminationRequest={() => false}
      onResponderGrant={(event) => {
        left.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
        setHeld(under(event));
        // Android's lists ask nobody: this keeps them from taking over.
        return true;
      }}
      onResponderMove={(event) => setHeld(under(event))}
      onResponderRelease={(event) => {
        setHeld(undefined);
        onChange(under(event));
      }}
      onResponderTerminate={() => setHeld(undefined)}
      style={{ flex: 1, height: du(60), justifyContent: 'center' }}
    >
      <View style={[LINE, { backgroundColor: line, width: '100%' }]} />
      <View style={[LINE, { backgroundColor: part, width: `${shown}%` }]} />
      <View style={[KNOB, { left: (shown / WHOLE) * width - du(16), backgroundColor: knob }]} />
    </View>
  );
}

// Touches must be measured relative to the whole slider, not to one of its parts.
const LINE = { position: 'absolute', height: du(6), borderRadius: du(3), pointerEvents: 'none' } as const;
const KNOB = {
  position: 'absolute',
  width: du(32),
  height: du(32),
  borderRadius: du(16),
  pointerEvents: 'none',
} as const;
