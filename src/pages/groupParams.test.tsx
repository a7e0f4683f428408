import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useParams } from 'halvora-navigation';
import type { ComponentProps } from 'react';
import { Text } from 'react-native';
import { GroupParams, withGroupParams } from './groupParams';

const Stack = createNativeStackNavigator();
const Tabs = createMaterialTopTabNavigator();
const createTab = (name: string) =>
  withGroupParams(() => <Text>{`${name} for ${useParams<{ meal?: string }>().params.meal}`}</Text>);
const [Foods, Recipes] = [createTab('Foods'), createTab('Recipes')];

const Group = () => (
  <GroupParams>
    <Tabs.Navigator screenOptions={{ lazy: true }}>
      <Tabs.Screen name="Foods" component={Foods} />
      <Tabs.Screen name="Recipes" component={Recipes} />
    </Tabs.Navigator>
  </GroupParams>
);

const container = createNavigationContainerRef<{ Group: object }>();
const open = (initialState?: ComponentProps<typeof NavigationContainer>['initialState']) =>
  render(
    <NavigationContainer ref={container} initialState={initialState}>
      <Stack.Navigator>
        <Stack.Screen name="Home">{() => null}</Stack.Screen>
        <Stack.Screen name="Group" component={Group} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
const press = (tab: string) => fireEvent.press(screen.getByRole('tab', { name: tab }));

test('passes the latest parameters of the group to both tabs, no matter how they are opened', async () => {
  open();
  const openFoods = (meal: string) =>
    act(async () => container.navigate('Group', { screen: 'Foods', params: { meal } }, { pop: true }));
  await openFoods('lunch');
  press('Recipes');
  await screen.findByText('Recipes for lunch');
  await openFoods('dinner');
  await screen.findByText('Foods for dinner');
  press('Recipes');
  await screen.findByText('Recipes for dinner');
});

test('passes the parameters in the URL to both tabs after a reload', async () => {
  const tab = { name: 'Recipes', params: { meal: 'lunch' } };
  open({ routes: [{ name: 'Group', state: { routes: [tab] } }] });
  await screen.findByText('Recipes for lunch');
  press('Foods');
  await screen.findByText('Foods for lunch');
});
