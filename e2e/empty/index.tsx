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

/** An empty app with the same libraries, with which `npm run bench` compares Tolvek. */
registerRootComponent(() => (
  <Provider store={store}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Empty">{() => <Button title="Nothing" onPress={() => undefined} />}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </Provider>
));
