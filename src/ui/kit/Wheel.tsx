import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { Pressable, type ScrollView as Scroller } from 'react-native';
import { ScrollView, Text, View } from '../../framework/rx';
import { GREY_200, GREY_550, GREY_800 } from '../colours';
import { du } from '../design';
import { centred } from '../layout';
import { SoftEdge } from './SoftEdge';
import { wheelRow } from './wheelRow';

const ROW = 44;

/** Browsers have no `snapToInterval`: without this, a wheel could stop between two rows. */
const SNAPPING: object = { scrollSnapType: 'y mandatory' };
const SNAPPED: object = { scrollSnapAlign: 'center' };

export interface WheelProps {
  /** The label for screen readers. */
  title?: string;
  labels: readonly string[];
  height: number;
  rowHeight?: number;
  /** The row that is selected at first. */
  initial?: number;
  /** Called while the wheel turns, so that confirming early selects the row in the middle. */
  onTurn?: (index: number) => void;
}

/** One column of a picker; the row in the middle is selected. */
export function Wheel({ title, labels, height, rowHeight = ROW, initial = 0, onTurn }: WheelProps): ReactNode {
  const [middle, setMiddle] = useState(initial);
  const list = useRef<Scroller>(null);
  // A slow device reports several turns between two renders, so the last reported row is kept in a ref.
  const told = useRef(initial);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only sets the initial position; later the user scrolls.
  useLayoutEffect(() => list.current?.scrollTo({ y: initial * rowHeight, animated: false }), []);
  const turn = (by: number): void => {
    const index = Math.max(0, Math.min(told.current + by, labels.length - 1));
    list.current?.scrollTo({ y: index * rowHeight, animated: false });
  };
  /** Keyboard support exists only in browsers. */
  const keys: object = {
    tabIndex: 0,
    onKeyDown(event: KeyboardEvent) {
      const by = { ArrowDown: 1, ArrowUp: -1 }[event.key];
      if (!by) return;
      event.preventDefault();
      turn(by);
    },
  };

  return (
    <View
      {...keys}
      accessible
      role="slider"
      aria-label={title}
      aria-valuemin={0}
      aria-valuemax={labels.length - 1}
      aria-valuenow={middle}
      aria-valuetext={labels[middle]}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) => turn(nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={{ flex: 1, height }}
    >
      <ScrollView
        ref={list}
        tabIndex={-1}
        // Android's reader would stop at each row.
        importantForAccessibility="no-hide-descendants"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        snapToInterval={rowHeight}
        style={SNAPPING}
        decelerationRate="fast"
        contentContainerStyle={{ paddingVertical: (height - rowHeight) / 2 }}
        onScroll={({ nativeEvent }) => {
          // Browsers report the end of a scroll late: by then this wheel may have been replaced, and its offset reads as 0.
          if (!list.current) return;
          const index = wheelRow(nativeEvent.contentOffset.y, rowHeight, labels.length);
          if (index === told.current) return;
          told.current = index;
          setMiddle(index);
          onTurn?.(index);
        }}
      >
        {labels.map((label, index) => (
          <Pressable
            key={label}
            tabIndex={-1}
            style={[centred, { height: rowHeight }, SNAPPED]}
            onPress={() => turn(index - told.current)}
          >
            <Text numberOfLines={1} style={LOOKS[Math.min(Math.abs(index - middle), 2)]}>
              {label}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
      <SoftEdge height="30%" />
      <SoftEdge at="bottom" height="30%" />
    </View>
  );
}
const LOOKS = [
  { fontSize: du(34), color: GREY_800 },
  { fontSize: du(30), color: GREY_550 },
  { fontSize: du(30), color: GREY_200 },
];
