import type { StackNavigationOptions } from '@react-navigation/stack';
import { Easing } from 'react-native';

const SLIDE_MS = 220;

const way = { animation: 'timing', config: { duration: SLIDE_MS, easing: Easing.out(Easing.cubic) } } as const;

/**
 * In a browser pages are moved by the same thread that draws them. A phone's spring would wait for every late picture,
 * and so for all that a new page has to do; this one is there in time.
 */
export const slide: Pick<StackNavigationOptions, 'transitionSpec'> = { transitionSpec: { open: way, close: way } };
