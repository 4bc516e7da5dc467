/*
 * Runs the gallery as the single screen of a real stack navigator, with the trays and the sound
 * handle as siblings. Host, namespace, installed modules and addresses are set up before the first
 * render. Meanwhile the page logs keyboard and click events in `heard`, which it publishes for
 * tests.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { AppRegistry, Keyboard } from 'react-native';
import * as shell from '../../src/app/shell';
import * as data from '../../src/data';
import Gallery from '../../src/features/gallery/Gallery';
import { ke } from '../../src/framework';
import { CDrawerTray, CJHTray, CTray } from '../../src/framework/rx';
import { fillG } from '../../src/framework/testing';
import { createHost } from '../../src/host/host';
import * as model from '../../src/model';
import * as ui from '../../src/ui';

const Stack = createStackNavigator();

/** The gallery on a screen of its own, with the trays over it. */
const Page = () => (
  <>
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
        <Stack.Screen name="Gallery" component={Gallery} />
      </Stack.Navigator>
    </NavigationContainer>
    <CDrawerTray />
    <CTray />
    <CJHTray />
    <ui.CSoundHandle />
  </>
);

ke.setHost(createHost());
fillG({ ...data, ...model, ...ui, ...shell, appInfo: { countryCode: 'US' } });
data.install();
ui.install();
ui.installSheets([ui.sheets]);
// Both addresses use the page's own origin, so the server that delivered the page also gets these
// requests.
ke.R.cdnList = [`${location.origin}/`];
ke.PROJ.fileHost = `${location.origin}/files`;

/**
 * One list for both kinds of event, so that their order can be checked, such as a keyboard that
 * hides before or after a press.
 */
const heard: string[] = [];
for (const event of ['keyboardDidShow', 'keyboardDidHide'] as const)
  Keyboard.addListener(event, () => heard.push(event));
// Capturing on the window comes before the handlers of the elements, so a press is logged ahead of
// its effects, even if a handler stops the event.
addEventListener('click', () => heard.push('press'), { capture: true });
Object.assign(globalThis, { heard, styleMgr: ui.styleMgr });

AppRegistry.registerComponent('gallery', () => Page);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });
