import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { Text, View } from 'react-native';

const S = createStackNavigator();
const P = () => (
  <View>
    <Text>hello</Text>
  </View>
);
export const App = () => (
  <NavigationContainer>
    <S.Navigator screenOptions={{ headerShown: false }}>
      <S.Screen name="t" component={P} />
    </S.Navigator>
  </NavigationContainer>
);
