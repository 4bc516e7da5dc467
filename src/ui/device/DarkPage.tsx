import { type ReactNode, useEffect } from 'react';
import { StatusBar } from 'react-native';
import { G } from '../../framework';
import { darkenNavigationBar, lightenNavigationBar } from './systemBars';

/** For pages that are dark down to their foot: as `LightStatusBar`, but also for Android's navigation bar. */
export const DarkPage = (): ReactNode => G.useNavState() && <DarkBars />;

/** The same for whatever covers a page, while it is shown. */
export function DarkBars(): ReactNode {
  useEffect(darkenNavigationBar, []);
  return <StatusBar barStyle="light-content" />;
}

/** For white panels, which may open over a dark page. */
export function PaleFoot(): ReactNode {
  useEffect(lightenNavigationBar, []);
  return null;
}
