import { type ReactNode, useEffect } from 'react';
import { AppState, type AppStateStatus, StatusBar } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { G, ke } from '../../framework';
import { Ground, resolutionInfo, TapShield } from '../../framework/rx';
import { NavigationRoot } from '../navigation/NavigationRoot';
import { useFeatures } from './features';
import { Overlays } from './Overlays';

/** What was sent last. It outlives this view, as Android may replace the window. */
let isFront = true;

/** Tells the framework whether the app is in the foreground, for the features that listen. */
function useAppState(): void {
  useEffect(() => {
    const follow = (state: AppStateStatus): void => {
      isFront = state === 'active';
      ke.send('APP_STATE_FRONT', isFront);
      if (isFront) ke.send('GET_MUSIC_STATUS');
    };
    // A new window is in front before this view hears of it.
    if (!isFront && AppState.currentState === 'active') follow('active');
    const subscription = AppState.addEventListener('change', follow);
    return () => subscription.remove();
  }, []);
}

/** The running app: its screens and all overlays. */
export function MainView({ first = 'RootView', firstParams }: { first?: string; firstParams?: object }): ReactNode {
  useAppState();
  useFeatures();
  const body = (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <StatusBar translucent={resolutionInfo.isFullMode} backgroundColor="transparent" barStyle="dark-content" />
      <Ground style={{ flex: 1 }}>
        <NavigationRoot records={[...G.moduleMgr.moduleItemMap.values()]} first={first} firstParams={firstParams} />
      </Ground>
      <Overlays />
      <TapShield />
    </GestureHandlerRootView>
  );
  return <G.AppContextProvider value={{ showLoading: false }}>{body}</G.AppContextProvider>;
}
