import { type ReactNode, useEffect, useState } from 'react';
import { Animated, PanResponder } from 'react-native';
import { useNativeDriver, View } from '../../../framework/rx';
import { SLOP } from '../../../ui/motion/slop';
import type { OpenRow } from './OpenRow';

const OPEN_SHARE = 0.4;
const MOVE_MS = 180;

/** Handles the swipe on one row, which opens no further than the width of its actions. */
class Swipe {
  readonly shift = new Animated.Value(0);
  /** Called when the actions become visible or hidden; hidden ones can't get the keyboard focus. */
  onUncover: (isUncovered: boolean) => void = () => {};
  private from = 0;
  private readonly shut = (): void => this.settle(0);

  constructor(
    private readonly row: OpenRow,
    private readonly width: number,
  ) {}

  readonly responder = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) =>
      Math.abs(dx) > SLOP && Math.abs(dx) > 2 * Math.abs(dy) && (dx < 0 || this.from < 0),
    onPanResponderGrant: () => this.onUncover(true),
    onPanResponderMove: (_event, { dx }) => this.shift.setValue(Math.max(-this.width, Math.min(0, this.from + dx))),
    onPanResponderTerminationRequest: () => false,
    onPanResponderRelease: (_event, { dx }) => this.rest(this.from + dx < -this.width * OPEN_SHARE),
    // Android takes over a swipe that begins at the edge of the screen.
    onPanResponderTerminate: () => this.rest(this.from < 0),
  });

  private rest(isOpen: boolean): void {
    if (isOpen) this.row.take(this.shut);
    else this.row.forget(this.shut);
    this.settle(isOpen ? -this.width : 0);
  }

  private settle(to: number): void {
    this.from = to;
    const animation = Animated.timing(this.shift, { toValue: to, duration: MOVE_MS, useNativeDriver });
    animation.start(({ finished }) => finished && this.onUncover(to < 0));
  }
  leave(): void {
    this.row.forget(this.shut);
  }
}

interface SwipeRowProps {
  openRow: OpenRow;
  /** In points. */
  width: number;
  actions: ReactNode;
  children: ReactNode;
}

/** A row that reveals its actions when swiped to the left. */
export function SwipeRow({ openRow, width, actions, children }: SwipeRowProps): ReactNode {
  const [swipe] = useState(() => new Swipe(openRow, width));
  const [isUncovered, setUncovered] = useState(false);
  swipe.onUncover = setUncovered;
  useEffect(() => () => swipe.leave(), [swipe]);
  return (
    <View style={{ overflow: 'hidden' }}>
      <Animated.View style={[BEHIND, { width, transform: [{ translateX: Animated.add(swipe.shift, width) }] }]}>
        {isUncovered && actions}
      </Animated.View>
      <Animated.View {...swipe.responder.panHandlers} style={{ transform: [{ translateX: swipe.shift }] }}>
        {children}
      </Animated.View>
    </View>
  );
}
/** The actions move in beside the row, which may be translucent. */
const BEHIND = { position: 'absolute', top: 0, bottom: 0, right: 0, flexDirection: 'row' } as const;
