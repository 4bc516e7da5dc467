import 'react-native-gesture-handler';
import { AppRegistry } from 'react-native';
import { App } from './src/app/main.native';

AppRegistry.registerComponent('vimbo', () => App);
