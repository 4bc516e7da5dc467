import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView as Scroller } from 'react-native';
import { LinearGradient, ScrollView, Text, View } from '../../framework/rx';
import { GREY, SILVER, TEXT } from '../colours';
import { transformSize as du } from '../design';
import { wheelRow } from './wheelRow';

const ROW = 44;

export interface WheelProps {
  labels: readonly string[];
  height: number;
  rowHeight?: number;
  /** The row that it starts on. */
  initial?: number;
  /** Follows the wheel while it turns, so that a choice confirmed early is the one in the middle. */
  onTurn?: (index: number) => void;
}

/** One column of a picker: the row in the middle is the chosen one. */
export function Wheel({ labels, height, rowHeight = ROW, initial = 0, onTurn }: WheelProps): ReactNode {
  const [middle, setMiddle] = useState(initial);
  const list = useRef<Scroller>(null);
  // A slow machine tells several turns before it draws again, so that what is drawn can't tell what is new.
  const told = useRef(initial);
  // biome-ignore lint/correctness/useExhaustiveDependencies: later turns are the user's
  useLayoutEffect(() => list.current?.scrollTo({ y: initial * rowHeight, animated: false }), []);
  const rowOf = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    wheelRow(nativeEvent.contentOffset.y, rowHeight, labels.length);

  return (
    <View style={{ flex: 1, height }}>
      <ScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        snapToInterval={rowHeight}
        decelerationRate="fast"
        contentContainerStyle={{ paddingVertical: (height - rowHeight) / 2 }}
        onScroll={(event) => {
          const index = rowOf(event);
          if (index === told.current) return;
          told.current = index;
          setMiddle(index);
          onTurn?.(index);
        }}
        onMomentumScrollEnd={(event) => {
          const index = rowOf(event);
          // Where nothing snaps by itself the wheel may rest between two rows.
          const isBetween = Math.abs(event.nativeEvent.contentOffset.y - index * rowHeight) > 1;
          if (isBetween) list.current?.scrollTo({ y: index * rowHeight });
        }}
      >
        {labels.map((label, index) => (
          <View key={label} style={['flex_center', { height: rowHeight }]}>
            <Text numberOfLines={1} style={LOOKS[Math.min(Math.abs(index - middle), 2)]}>
              {label}
            </Text>
          </View>
        ))}
      </ScrollView>
      <LinearGradient angle={180} colors={FADE} style={[EDGE, { top: 0 }]} />
      <LinearGradient angle={0} colors={FADE} style={[EDGE, { bottom: 0 }]} />
    </View>
  );
}
const LOOKS = [
  { fontSize: du(34), color: TEXT },
  { fontSize: du(30), color: GREY },
  { fontSize: du(30), color: SILVER },
];
const FADE = ['#FFF', 'rgba(255,255,255,0)'];
const EDGE = { position: 'absolute', left: 0, right: 0, height: '30%', pointerEvents: 'none' } as const;
