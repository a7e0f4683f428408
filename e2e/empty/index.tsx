import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { configureStore } from '@reduxjs/toolkit';
import { registerRootComponent } from 'expo';
import { initializeApp } from 'firebase/app';
import { initializeAuth } from 'firebase/auth';
import { getFirestore } from 'firebase/firestore';
import { Button } from 'react-native';
import { Provider } from 'react-redux';

const store = configureStore({ reducer: (state: object = {}) => state });
const database = initializeApp({ apiKey: 'empty', projectId: 'empty' });
initializeAuth(database);
getFirestore(database);
const Stack = createNativeStackNavigator();

/** An empty app that uses the same libraries as Tolvek. `npm run bench` compares the two. */
registerRootComponent(() => (
  <Provider store={store}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Empty">{() => <Button title="Nothing" onPress={() => undefined} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </Provider>
));
