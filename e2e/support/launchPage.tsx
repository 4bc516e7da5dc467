/*
 * Starts the whole app in a browser with launch settings like those of a native shell. They pass
 * through the host, which bootstrap receives before the root view is registered and run.
 */
import { AppRegistry } from 'react-native';
import { AppRootView } from '../../src/app/start/AppRootView';
import { bootstrap } from '../../src/app/start/bootstrap';
import { launchProperties } from '../../src/host/browser/launch';
import { createHost } from '../../src/host/host';

/** Simulates a native side that provides the settings and leaves the login to the SDK. */
const initParams = JSON.stringify({
  url: `${location.origin}/game?ksclid=459&ksgid=121&ksclver=1`,
  data: {
    agreementConfig: { jsonConfig: {} },
    gfsdkConfig: { appId: 'vimbo-app' },
    gameConfig: { clid: '459', gameId: '121', env: 'prod' },
    customerConfig: { customerLang: 'en' },
    switches: {},
    rnConfig: { rnLang: 'en' },
    nativeAbilityList: [],
  },
});

/**
 * `initParams` comes after the spread, so it wins over a value of the same name from the browser's
 * launch properties.
 */
const host = createHost({ ...launchProperties(), initParams });
bootstrap(host);
AppRegistry.registerComponent('vimbo', () => AppRootView);
AppRegistry.runApplication('vimbo', { rootTag: document.getElementById('root'), initialProps: host.launch });
