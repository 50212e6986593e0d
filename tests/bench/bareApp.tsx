import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { Text } from 'react-native';

import { mountRoot } from '#/platform/root';

// The smallest possible app with these libraries. The opening time of the real app is compared with it.
const Stack = createStackNavigator();
const Hello = () => <Text>Hello</Text>;

mountRoot('Bare', () => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Hello" component={Hello} />
    </Stack.Navigator>
  </NavigationContainer>
));
