import { HeaderHeightContext } from '@react-navigation/elements';
import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScreenWrapper } from 'halvora-navigation';
import { KeyboardAvoidingView, Platform, Text } from 'react-native';
import { StructuredNavigation } from './StructuredNavigation';

test('a screen below a tab bar ends above the keyboard on Android', () => {
  jest.replaceProperty(Platform, 'OS', 'android');
  const List = () => (
    <ScreenWrapper staticScreen>
      <Text>Foods</Text>
    </ScreenWrapper>
  );
  render(
    <NavigationContainer>
      <HeaderHeightContext value={100}>
        <StructuredNavigation
          name="Search"
          config={{
            type: 'topTabs',
            tabBar: () => <Text>Tabs</Text>,
            screens: { Foods: { path: 'foods', component: List } },
          }}
        />
      </HeaderHeightContext>
    </NavigationContainer>,
  );
  fireEvent(screen.getByText('Tabs'), 'layout', { nativeEvent: { layout: { height: 117 } } });
  expect(screen.UNSAFE_getByType(KeyboardAvoidingView).props.keyboardVerticalOffset).toBe(217);
});
