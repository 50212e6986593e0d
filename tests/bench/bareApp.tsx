import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { Text } from 'react-native';

import { mountRoot } from '#/platform/root';

// The least that an app of this toolkit can be: what it costs to open is what the real one is held against.
const Stack = createStackNavigator();
const Hello = () => <Text>Hello</Text>;

mountRoot('Bare', () => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Hello" component={Hello} />
    </Stack.Navigator>
  </NavigationContainer>
));
