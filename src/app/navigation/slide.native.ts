import type { StackNavigationOptions } from '@react-navigation/stack';
import { ke } from '../../framework';

/** Phones animate page transitions natively. */
export const timing: StackNavigationOptions = {};
export const slide: StackNavigationOptions = {
  animation: ke.SYS.isIOS ? 'slide_from_right' : 'default',
  // In points from the edge: further in, a swipe is meant for pictures and tabs.
  gestureResponseDistance: 25,
};
