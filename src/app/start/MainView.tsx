import { type ReactNode, useEffect } from 'react';
import { AppState, StatusBar } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { G, ke } from '../../framework';
import { Ground, resolutionInfo, TapShield } from '../../framework/rx';
import { NavigationRoot } from '../navigation/NavigationRoot';
import { useFeatures } from './features';
import { Overlays } from './Overlays';

/** Tells the framework whether the app is in the foreground, for the features that listen. */
function useAppState(): void {
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      const isFront = state === 'active';
      ke.send('APP_STATE_FRONT', isFront);
      if (isFront) ke.send('GET_MUSIC_STATUS');
    });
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
