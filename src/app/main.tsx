import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { AppRegistry, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

const S = createStackNavigator();
const T = createBottomTabNavigator();
const P = () => (
  <View>
    <Text>hello</Text>
  </View>
);
const Tabs = () => (
  <T.Navigator>
    <T.Screen name="a" component={P} />
    <T.Screen name="b" component={P} />
  </T.Navigator>
);
const App = () => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <NavigationContainer>
      <S.Navigator screenOptions={{ headerShown: false }}>
        <S.Screen name="t" component={Tabs} />
      </S.Navigator>
    </NavigationContainer>
  </GestureHandlerRootView>
);
AppRegistry.registerComponent('vimbo', () => App);
AppRegistry.runApplication('vimbo', { rootTag: document.getElementById('root') });
