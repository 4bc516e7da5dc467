import { type ReactNode, useState } from 'react';
import { type StyleInput, Text, View } from '../../framework/rx';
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
  style,
}: TextTickerProps): ReactNode {
  const [place, setPlace] = useState(0);
  const [length, setLength] = useState(0);
  const distance = length > place ? length + repeatSpacer : 0;
  const ms = marqueeDelay + duration;
  const passing = [{ translateX: 0 }, { at: marqueeDelay / ms, translateX: 0 }, { translateX: -distance }];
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
      style={[style, { flexDirection: 'row' }]}
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout.width)}
    >
      <View style={[WINDOW, distance > 0 && FADING]}>
        <Loop poses={passing} ms={ms} isOn={distance > 0} style={{ flexDirection: 'row', gap: repeatSpacer }}>
          {line('first', setLength)}
          {distance > 0 && line('next')}
        </Loop>
      </View>
    </View>
  );
}
const EDGE = 8;
/** Begins left of the text, so that the first letters are clear of the fading edge while they rest. */
const WINDOW = {
  flexGrow: 1,
  flexShrink: 1,
  flexDirection: 'row',
  overflow: 'hidden',
  marginLeft: -EDGE,
  paddingLeft: EDGE,
} as const;
/** The text fades at both ends. Supported by browsers only. */
const FADING = {
  maskImage: `linear-gradient(to right, transparent, black ${EDGE}px calc(100% - ${EDGE}px), transparent)`,
} as object;
