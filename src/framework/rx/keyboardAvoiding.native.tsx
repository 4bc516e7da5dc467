import { type ComponentProps, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  type LayoutChangeEvent,
  type KeyboardAvoidingView as Plain,
  Platform,
  View,
} from 'react-native';

/** iPhones announce the keyboard, so that the page moves with it. */
const [OPENS, CLOSES] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/**
 * Leaves room for the keyboard wherever it stands. The toolkit's own view takes its parent for the whole screen, and misses a
 * keyboard that is already open, as that of a web page below a new panel.
 */
export function KeyboardAvoidingView({
  behavior: _alwaysPadding,
  enabled = true,
  keyboardVerticalOffset = 0,
  style,
  onLayout,
  ...props
}: ComponentProps<typeof Plain>): ReactNode {
  const [covered, setCovered] = useState(0);
  /** The upper edge of the keyboard and the view's own foot, from the top of the window; `covered` may not be rendered yet. */
  const edges = useRef({ keyboard: Number.POSITIVE_INFINITY, foot: 0, covered: 0 });
  const update = (event?: KeyboardEvent): void => {
    const { keyboard, foot } = edges.current;
    const next = Math.max(0, foot - keyboard);
    if (next === edges.current.covered) return;
    edges.current.covered = next;
    if (event) Keyboard.scheduleLayoutAnimation(event);
    setCovered(next);
  };
  const latest = useRef(update);
  latest.current = update;
  useLayoutEffect(() => {
    const follow = (keyboard?: number, event?: KeyboardEvent): void => {
      // iPhones that prefer cross-fade transitions report 0 for a closed keyboard.
      edges.current.keyboard = keyboard || Number.POSITIVE_INFINITY;
      latest.current(event);
    };
    follow(Keyboard.metrics()?.screenY);
    const subscriptions = [
      Keyboard.addListener(OPENS, (event) => follow(event.endCoordinates.screenY, event)),
      Keyboard.addListener(CLOSES, (event) => follow(undefined, event)),
      // It may already have been closing.
      Keyboard.addListener('keyboardDidHide', () => follow()),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);
  const findPlace = (event: LayoutChangeEvent): void => {
    (event.target as unknown as View).measureInWindow((_x, top, _width, height) => {
      edges.current.foot = top + height;
      latest.current();
    });
    onLayout?.(event);
  };
  const room = enabled ? Math.max(0, covered + keyboardVerticalOffset) : 0;
  return <View {...props} style={[style, { paddingBottom: room }]} onLayout={findPlace} />;
}
