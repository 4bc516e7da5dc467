import { type ReactNode, useState } from 'react';
import { AppRegistry } from 'react-native';
import type { LaunchProperties } from '../host/contract';
import { createHost } from '../host/host';
import { AppRootView } from './start/AppRootView';
import { bootstrap } from './start/bootstrap';
import { reportCutPastes } from './start/cutPaste';

let isRunning = false;

/**
 * The native side passes its launch properties to the root component. Android may end the app's window while the script
 * goes on; the next window shows the same running app.
 */
function App(launch: LaunchProperties): ReactNode {
  useState(() => {
    if (isRunning) return;
    bootstrap(createHost(launch));
    reportCutPastes();
    isRunning = true;
  });
  return <AppRootView {...launch} />;
}

AppRegistry.registerComponent('vimbo', () => App);
