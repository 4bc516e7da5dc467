import { Animated } from 'react-native';
import { screen } from '../../../framework/rx';
import { du, getStatusBarHeight } from '../../../ui';

const MOVE_MS = 150;
const GUARD_MS = 300;
/** The height of the whole page, which begins below the status bar. */
export const SPACE_HEIGHT = screen.height - getStatusBarHeight() - du(30);
/** Leaves room for the button and the notebook above it. */
const OPEN = SPACE_HEIGHT - du(440);
const SCENES = { related: du(280), others: du(396) };

/** The position of the task panel: collapsed below the scenes, or open above them. */
export class TaskPanel {
  readonly height = new Animated.Value(0);
  private folded = 0;
  private movedAt = Number.NEGATIVE_INFINITY;

  /** With a relation, there is less content above the tasks. */
  place(isConfirm: boolean): void {
    this.folded = OPEN - SCENES[isConfirm ? 'related' : 'others'];
    this.go(this.folded);
  }
  readonly move = (to: 'open' | 'folded'): void => {
    if (performance.now() - this.movedAt < GUARD_MS) return;
    this.movedAt = performance.now();
    this.go(to === 'open' ? OPEN : this.folded);
  };
  private go(toValue: number): void {
    Animated.timing(this.height, { toValue, duration: MOVE_MS, useNativeDriver: false }).start();
  }
}
