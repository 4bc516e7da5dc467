/*
 * Drags a view twice through the handlers that `useDrag` gives to `PanResponder.create`, without a
 * screen or real touches. Springs are replaced by a mock that moves nothing, so the test itself
 * puts the last target into `shift` before comparing.
 */
import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';
import { Animated, PanResponder, type PanResponderCallbacks, type PanResponderGestureState } from 'react-native';
import { expect, it, vi } from 'vitest';

vi.mock('react-native', () => import('react-native-web'));
vi.mock('../../framework/rx', () => ({ useNativeDriver: false }));
const { useDrag } = await import('./useDrag');

it('reaches the edge although it was caught on its way there and the phone ended the touch', () => {
  const create = vi.spyOn(PanResponder, 'create');
  const start = vi.fn();
  const spring = vi.spyOn(Animated, 'spring').mockReturnValue({ start } as unknown as Animated.CompositeAnimation);
  let shift = new Animated.Value(0);
  renderToStaticMarkup(
    createElement(() => {
      shift = useDrag((x) => (x > 50 ? 100 : 0)).style.transform[0].translateX as Animated.Value;
      return null;
    }),
  );
  const touch = create.mock.calls[0]?.[0] as PanResponderCallbacks;
  const drag = (dx: number, end: 'onPanResponderRelease' | 'onPanResponderTerminate') => {
    for (const event of ['onPanResponderGrant', 'onPanResponderMove', end] as const)
      touch[event]?.({} as never, { dx, dy: 0 } as PanResponderGestureState);
  };
  drag(60, 'onPanResponderRelease');
  // The first drag ends at 60, so `restAt` gives 100. This one starts from that target: 100 - 20 =
  // 80, which again gives 100. Counted from 0, it would rest at 0.
  drag(-20, 'onPanResponderTerminate');
  shift.setValue(Number(spring.mock.calls.at(-1)?.[1].toValue));
  expect([start.mock.calls.length, JSON.stringify(shift)]).toEqual([2, '100']);
});
