import type { ReactNode } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { G } from '../../framework';
import { CMsgDlgTray } from '../../framework/rx';
import { NavigationRoot } from '../navigation/NavigationRoot';
import { useFeatures } from './features';

const REACHABLE = ['RootView', 'Service'];

/** The page for a failed start: the reason, a retry button, and customer service. */
export function StartErrorView({ errCode }: { errCode: number | string }): ReactNode {
  useFeatures();
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <NavigationRoot
        records={REACHABLE.flatMap((name) => G.moduleMgr.moduleItemMap.get(name) ?? [])}
        first="RootView"
        firstParams={{ value: { errCode } }}
      />
      <G.ModalHost />
      <CMsgDlgTray />
    </GestureHandlerRootView>
  );
}
