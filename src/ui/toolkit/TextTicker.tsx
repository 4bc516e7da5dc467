import { type ReactNode, useState } from 'react';
import { Platform } from 'react-native';
import { type StyleInput, Text, View } from '../../framework/rx';
import { Loop } from '../motion/Loop';
import { wantsLessMotion } from '../motion/lessMotion';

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
/** A single line that scrolls if it is too long, and stands still otherwise. For users who want less motion, it ends in "…". */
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
  const distance = length > place + ROUNDED ? length + repeatSpacer : 0;
  const ms = marqueeDelay + duration;
  const isStill = wantsLessMotion();
  // Over the resting text, the fade at its beginning lies outside of the window. It moves in and out as the text does.
  const fade = [
    { at: 0, translateX: 0 },
    { at: marqueeDelay / ms, translateX: 0 },
    { at: (marqueeDelay + FADE_MS) / ms, translateX: FADE },
    { at: 1 - FADE_MS / ms, translateX: FADE },
    { at: 1, translateX: 0 },
  ];
  const passing = fade.map(({ at, translateX }) => ({
    at,
    translateX: -distance * Math.max(0, (at * ms - marqueeDelay) / duration) - translateX,
  }));
  const line = (key: string, onWidth?: (width: number) => void): ReactNode => (
    <Text
      key={key}
      numberOfLines={1}
      style={[style, { width: undefined, maxWidth: undefined, flexShrink: Number(isStill) }]}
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
      {isStill ? (
        line('whole')
      ) : (
        <View style={[WINDOW, distance > 0 && FADING_END]}>
          {/* With another distance, both begin anew together. */}
          <Loop
            key={distance}
            poses={fade}
            ms={ms}
            isOn={distance > 0}
            style={[BEHIND_FADE, distance > 0 && FADING_START]}
          >
            <Loop poses={passing} ms={ms} isOn={distance > 0} style={{ flexDirection: 'row', gap: repeatSpacer }}>
              {line('first', setLength)}
              {distance > 0 && line('next')}
            </Loop>
          </Loop>
        </View>
      )}
    </View>
  );
}
/** Phones round both widths, so that a line which fits can seem longer than its place. */
const ROUNDED = 1;
const FADE = 8;
const FADE_MS = 150;
/** Neither grows: phones couldn't centre a short text otherwise. */
const WINDOW = { flexShrink: 1, flexDirection: 'row', overflow: 'hidden' } as const;
const BEHIND_FADE = {
  flexShrink: 1,
  flexDirection: 'row',
  marginLeft: -FADE,
  paddingLeft: FADE,
  // Elsewhere, phones make no line longer than its place: it would be cut off instead of passing.
  ...(Platform.OS !== 'web' && { overflow: 'scroll' }),
} as const;
/** Supported by browsers only; phones cut the text off. */
const FADING_START = { maskImage: `linear-gradient(to right, transparent, black ${FADE}px)` } as object;
const FADING_END = { maskImage: `linear-gradient(to left, transparent, black ${FADE}px)` } as object;
