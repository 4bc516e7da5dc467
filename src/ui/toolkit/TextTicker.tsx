import { type ReactNode, useState } from 'react';
import { LinearGradient, type StyleInput, Text, View } from '../../framework/rx';
import { Loop } from '../motion/Loop';

interface TextTickerProps {
  children?: ReactNode;
  /** The label for screen readers, if the children aren't plain text. */
  label?: string;
  /** The duration of one pass, in ms. */
  duration?: number;
  /** The gap between the end and the next repetition. */
  repeatSpacer?: number;
  /** How long the beginning can be read before each pass, in ms. */
  marqueeDelay?: number;
  /** The background colour (#RRGGBB), into which the text fades at both ends. */
  ground?: string;
  style?: StyleInput;
}

const REST_MS = 2000;
/** A single line that scrolls if it is too long, and stands still otherwise. */
export function TextTicker({
  children,
  label = typeof children === 'string' ? children : undefined,
  duration = 6000,
  repeatSpacer = 50,
  marqueeDelay = REST_MS,
  ground,
  style,
}: TextTickerProps): ReactNode {
  const [place, setPlace] = useState(0);
  const [length, setLength] = useState(0);
  const distance = length > place ? length + repeatSpacer : 0;
  const ms = marqueeDelay + duration;
  const passing = [{ translateX: 0 }, { at: marqueeDelay / ms, translateX: 0 }, { translateX: -distance }];
  // At rest, the first letters must be clear of the fading edge.
  const paddingLeft = distance && ground ? EDGE.width : 0;
  const line = (key: string, onWidth?: (width: number) => void): ReactNode => (
    <Text
      key={key}
      numberOfLines={1}
      style={[style, { width: undefined, maxWidth: undefined, flexShrink: 0 }]}
      onLayout={onWidth && (({ nativeEvent }) => onWidth(nativeEvent.layout.width))}
    >
      {children}
    </Text>
  );
  return (
    <View
      accessible
      role="img"
      aria-label={label}
      style={[style, { flexDirection: 'row', overflow: 'hidden' }, distance > 0 && !ground && FADING]}
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout.width)}
    >
      <Loop
        poses={passing}
        ms={ms}
        isOn={distance > 0}
        style={{ flexDirection: 'row', gap: repeatSpacer, paddingLeft }}
      >
        {line('first', setLength)}
        {distance > 0 && line('next')}
      </Loop>
      {distance > 0 && ground && (
        <>
          <LinearGradient angle={90} colors={[ground, `${ground}00`]} style={[EDGE, { left: 0 }]} />
          <LinearGradient angle={90} colors={[`${ground}00`, ground]} style={[EDGE, { right: 0 }]} />
        </>
      )}
    </View>
  );
}
/** Over pictures, the text itself fades at the end. Supported by browsers only. */
const FADING = { maskImage: 'linear-gradient(to left, transparent, black 16px)' } as object;
const EDGE = { position: 'absolute', top: 0, bottom: 0, width: 12 } as const;
