/*
 * Shows the word "ready" on the single screen of a stack navigator without a header, mounted in
 * the element `root`.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { AppRegistry, Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

const Stack = createStackNavigator();

/** A minimal app with this toolkit and navigation. */
const Page = () => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="page">{() => <Text>ready</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </GestureHandlerRootView>
);
// Registration comes first, since `runApplication` finds the component by this name.
AppRegistry.registerComponent('page', () => Page);
AppRegistry.runApplication('page', { rootTag: document.getElementById('root') });
