import type { ReactNode } from 'react';
import { StatusBar } from 'react-native';
import { G } from '../../framework';

/** For dark pages: while such a page is in front, the phone's clock and battery are white. */
export const LightStatusBar = (): ReactNode => G.useNavState() && <StatusBar barStyle="light-content" />;
