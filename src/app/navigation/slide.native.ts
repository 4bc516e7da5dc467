import type { StackNavigationOptions } from '@react-navigation/stack';
import { ke } from '../../framework';

/** Phones animate page transitions natively. */
export const timing: StackNavigationOptions = {};
export const slide: StackNavigationOptions = {
  // Fields look for their place above the keyboard while a page comes in, so it mustn't move up or down, or grow.
  animation: ke.SYS.isIOS ? 'slide_from_right' : 'fade_from_right',
  // In points from the edge: further in, a swipe is meant for pictures and tabs.
  gestureResponseDistance: 25,
};
