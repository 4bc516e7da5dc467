import { type ReactNode, useState } from 'react';
import { AppRegistry } from 'react-native';
import type { LaunchProperties } from '../host/contract';
import { createHost } from '../host/host';
import { AppRootView } from './start/AppRootView';
import { bootstrap } from './start/bootstrap';

/** The native side passes its launch properties to the root component. */
function App(launch: LaunchProperties): ReactNode {
  useState(() => bootstrap(createHost(launch)));
  return <AppRootView {...launch} />;
}

AppRegistry.registerComponent('vimbo', () => App);
