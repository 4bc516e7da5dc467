import type { ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { useInFront } from '../motion/useInFront';

/** For dark pages: while such a page is visible, the phone's clock and battery are white. */
export const LightStatusBar = (): ReactNode => useInFront() && <StatusBar barStyle="light-content" />;
