import { type ReactNode, useState } from 'react';
import { LinearGradient, type StyleInput, Text, View } from '../../framework/rx';
import { Loop } from '../motion/Loop';

interface TextTickerProps {
  children?: ReactNode;
  /** What it says, where the children are more than a text. */
  label?: string;
  /** Of one pass, in ms. */
  duration?: number;
  /** Room between the end and the next beginning. */
  repeatSpacer?: number;
  marqueeDelay?: number;
  /** Colour below it (#RRGGBB), into which letters fade at both ends instead of being cut. */
  ground?: string;
  style?: StyleInput;
}

/** One line that passes by when it is longer than its place, and stands still when it fits. */
export function TextTicker({
  children,
  label = typeof children === 'string' ? children : undefined,
  duration = 6000,
  repeatSpacer = 50,
  marqueeDelay = 0,
  ground,
  style,
}: TextTickerProps): ReactNode {
  const [place, setPlace] = useState(0);
  const [length, setLength] = useState(0);
  const way = length > place ? length + repeatSpacer : 0;
  const ms = marqueeDelay + duration;
  const passing = [{ translateX: 0 }, { at: marqueeDelay / ms, translateX: 0 }, { translateX: -way }];
  // At rest the first letters stand clear of the edge into which they fade.
  const paddingLeft = way && ground ? EDGE.width : 0;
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
      aria-label={label}
      style={[style, { flexDirection: 'row', overflow: 'hidden' }]}
      onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout.width)}
    >
      <Loop poses={passing} ms={ms} isOn={way > 0} style={{ flexDirection: 'row', gap: repeatSpacer, paddingLeft }}>
        {line('first', setLength)}
        {way > 0 && line('next')}
      </Loop>
      {way > 0 && ground && (
        <>
          <LinearGradient angle={90} colors={[ground, `${ground}00`]} style={[EDGE, { left: 0 }]} />
          <LinearGradient angle={90} colors={[`${ground}00`, ground]} style={[EDGE, { right: 0 }]} />
        </>
      )}
    </View>
  );
}
const EDGE = { position: 'absolute', top: 0, bottom: 0, width: 6 } as const;
