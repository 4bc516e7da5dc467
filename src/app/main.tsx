import '../host/browser/olderBrowsers';
import { AppRegistry } from 'react-native';
import { createHost } from '../host/host';
import { AppRootView } from './start/AppRootView';
import { bootstrap } from './start/bootstrap';
import { reportCutPastes } from './start/cutPaste';
import { fitWindow } from './start/fitWindow';
import { followOtherTabs } from './start/otherTabs';

const NAME = 'vimbo';
const host = createHost();
bootstrap(host);
AppRegistry.registerComponent(NAME, () => AppRootView);
AppRegistry.runApplication(NAME, { rootTag: document.getElementById('root'), initialProps: host.launch });
fitWindow();
followOtherTabs();
reportCutPastes();
