import type { StackNavigationOptions } from '@react-navigation/stack';
import { ke } from '../../framework';

/** Phones animate page transitions natively. */
export const timing: StackNavigationOptions = {};
export const slide: StackNavigationOptions = { animation: ke.SYS.isIOS ? 'slide_from_right' : 'default' };
