import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { useWayBack } from 'halvora-navigation';
import { BackHandler, Platform, Text } from 'react-native';
import { navigationRef as app } from './navigationRef';

const Root = createNativeStackNavigator();
const Inner = createNativeStackNavigator();
const onBackKey = jest.fn();

function Questions() {
  useWayBack(onBackKey);
  return <Text>Questions</Text>;
}

const open = () => {
  render(
    <NavigationContainer ref={app}>
      <Root.Navigator>
        <Root.Screen name="Start">{() => <Text>Start</Text>}</Root.Screen>
        <Root.Screen name="Rest">
          {() => (
            <Inner.Navigator>
              <Inner.Screen name="Questions" component={Questions} />
            </Inner.Navigator>
          )}
        </Root.Screen>
      </Root.Navigator>
    </NavigationContainer>,
  );
  act(() => app.dispatch(StackActions.push('Rest')));
  screen.getByText('Questions');
};

test('on iOS, swiping back does not leave the screen, but the app can', () => {
  open();
  const { key, routes } = app.getRootState()!;
  act(() => app.dispatch({ ...StackActions.pop(), source: routes[1]!.key, target: key }));
  screen.getByText('Questions');
  act(() => app.goBack());
  expect(screen.queryByText('Questions')).toBeNull();
  act(() => app.dispatch(StackActions.push('Rest')));
  act(() => app.dispatch({ ...StackActions.replace('Start'), target: key }));
  expect(screen.queryByText('Questions')).toBeNull();
});

test("Android's back button calls the handler while the screen is focused", () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const remove = jest.fn();
  const keys = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove });
  open();
  const press = keys.mock.calls.at(-1)![1];
  expect(press({} as never)).toBe(true);
  expect(onBackKey).toHaveBeenCalledTimes(1);
  remove.mockClear();
  act(() => app.dispatch(StackActions.push('Start')));
  expect(remove).toHaveBeenCalled();
  jest.restoreAllMocks();
});
