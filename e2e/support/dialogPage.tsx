/*
 * Renders a bare page that holds just the dialog layers, so that a browser test can open dialogs
 * without the rest of the app. The host and the shared namespace are set before the modules are
 * installed, and rendering comes last. What would lead away from the page is written to `opened`
 * instead.
 */
import { AppRegistry, View } from 'react-native';
import * as data from '../../src/data';
import * as dialogs from '../../src/features/dialogs';
import { ComboLayer } from '../../src/features/gifts/combo/Combo';
import { ke } from '../../src/framework';
import { CMsgDlgTray } from '../../src/framework/rx';
import { fillG } from '../../src/framework/testing';
import { createHost } from '../../src/host/host';
import * as ui from '../../src/ui';

/** An empty screen with the dialogs above it. */
const Page = () => (
  <View style={{ flex: 1 }}>
    <dialogs.ModalHost />
    <CMsgDlgTray />
    <ComboLayer />
  </View>
);

/**
 * In order of occurrence: each name pushed to the simulated `moduleMgr`, and 'logout' for each
 * LOGIN_EXPIRE.
 */
const opened: string[] = [];
ke.setHost(createHost());
fillG({
  ...data,
  ...ui,
  ...dialogs,
  sdkCfg: { appConfigData: { rnLang: new URLSearchParams(location.search).get('language') ?? 'en' } },
  appInfo: { isCN: false },
  accCtrl: { data: {} },
  moduleMgr: { push: (name: string) => void opened.push(name) } as never,
});
ke.hear({ LOGIN_EXPIRE: () => opened.push('logout') });
for (const door of [data, ui, dialogs]) door.install();
ui.styleMgr.add([...ui.sheets, ...dialogs.sheets]);
// Module constants are out of reach for code that a test evaluates in the page, so these two
// become globals.
Object.assign(globalThis, { ke, opened });

AppRegistry.registerComponent('dialogs', () => Page);
AppRegistry.runApplication('dialogs', { rootTag: document.getElementById('root') });
