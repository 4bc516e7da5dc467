import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { AppRegistry, Keyboard } from 'react-native';
import * as data from '../../../data';
import { CommentRichText } from '../../../features/stickers';
import { ke } from '../../../framework';
import { CDrawerTray, CTray, LoadingTray } from '../../../framework/rx';
import { fillG } from '../../../framework/testing';
import { createHost } from '../../../host/host';
import * as model from '../../../model';
import * as ui from '../../../ui';
import * as shell from '../../shell';
import Gallery from './Gallery';

const Stack = createStackNavigator();

/** "?page=Rows" opens only that page. */
const page = new URLSearchParams(location.search).get('page') ?? undefined;

/** All widgets in their different states, and every picture and icon by name. */
const Page = () => (
  <>
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
        <Stack.Screen name="Gallery" component={Gallery} initialParams={{ page }} />
      </Stack.Navigator>
    </NavigationContainer>
    <CDrawerTray />
    <CTray />
    <LoadingTray />
    <ui.ShortSounds />
  </>
);

/** A user with a positive balance. */
const accCtrl = new ke.Emitter<{ gold: number; bean: number; dmd: number }>();
accCtrl.setData({ gold: 12_345, bean: 66, dmd: 1280 });

ke.setHost(createHost());
fillG({
  ...data,
  ...model,
  ...ui,
  ...shell,
  accCtrl,
  appInfo: { countryCode: 'US' },
  CommentRichText,
  postListMgr: { getAccountInfoCtrl: () => undefined },
});
data.install();
ui.install();
ui.styleMgr.add(ui.sheets);
ke.R.cdnList = [`${location.origin}/`];
ke.PROJ.fileHost = `${location.origin}/files`;

const heard: string[] = [];
for (const event of ['keyboardDidShow', 'keyboardDidHide'] as const)
  Keyboard.addListener(event, () => heard.push(event));
addEventListener('click', () => heard.push('press'), { capture: true });
Object.assign(globalThis, { heard, styleMgr: ui.styleMgr });

AppRegistry.registerComponent('gallery', () => Page);
AppRegistry.runApplication('gallery', { rootTag: document.getElementById('root') });
