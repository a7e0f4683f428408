import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { HeaderHeightContext } from '@react-navigation/elements';
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { useIsFocused } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { makeWebStyles } from 'halvora-components';
import {
  Fragment,
  memo,
  type ReactElement,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { Platform, View } from 'react-native';
import { keepCoveredSizes } from './coveredSizes';
import { keepFocus } from './keepFocus';
import { ScreenContent } from './ScreenContent';
import { dropSecondTaps } from './secondTaps';
import {
  isNavigationEntity,
  isNavigationScreen,
  type NavigationEntity,
  type NavigationNode,
  type NavigationScreen,
} from './tree';

if (Platform.OS === 'web') {
  keepCoveredSizes();
  keepFocus();
  dropSecondTaps();
}

const CREATORS = {
  stack: createNativeStackNavigator,
  bottomTabs: createBottomTabNavigator,
  topTabs: createMaterialTopTabNavigator,
};

// biome-ignore lint/suspicious/noExplicitAny: each type of navigator has its own options, which the tree passes on
type AnyNavigator = any;

const navigators = new Map<string, AnyNavigator>();

/** Creates a navigator, or returns the existing one with this name: replacing it would close all screens inside it. */
export function generateNavigationEntity(name: string, type: NavigationEntity['type']): AnyNavigator {
  const navigator = navigators.get(name) ?? CREATORS[type]();
  navigators.set(name, navigator);
  return navigator;
}

/** Makes inactive tabs inert in browsers, so that they can't take keyboard focus. */
function TabPage({ children }: { children: ReactElement }) {
  const page = useRef<View>(null);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    (page.current as unknown as HTMLElement).inert = !isFocused;
  }, [isFocused]);
  return (
    <View ref={page} style={{ flex: 1 }}>
      {children}
    </View>
  );
}

const TOP_TABS = {
  backBehavior: 'none', // going back leaves the screen instead of returning to the previous tab
  // With `overflow: hidden`, browsers would scroll sideways to an element that gets focus on another tab.
  style: makeWebStyles({ overflow: 'clip' }),
  ...(Platform.OS === 'web' && { screenLayout: (page: { children: ReactElement }) => <TabPage {...page} /> }),
};

/** In browsers, going back returns to the previous tab, as to any other page. On phones, it returns to the first tab. */
const BOTTOM_TABS = Platform.OS === 'web' && { backBehavior: 'fullHistory' };

/** Swiping is off in browsers, where swiping through a row of cards would also switch the tab. */
const TAB_OPTIONS = { swipeEnabled: Platform.OS !== 'web' };

type TabBar = NonNullable<NavigationEntity['tabBar']>;

/**
 * Adds the height of the tab bar to the header height. `ScreenWrapper` uses the sum as the offset that keeps its
 * content above the keyboard.
 */
function BelowTabBar({ tabBar, children }: { tabBar: TabBar; children: (measured: TabBar) => ReactNode }) {
  const headerHeight = useContext(HeaderHeightContext) ?? 0;
  const [height, setHeight] = useState(0);
  const measured: TabBar = (props) => (
    <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{tabBar(props)}</View>
  );
  return <HeaderHeightContext value={headerHeight + height}>{children(measured)}</HeaderHeightContext>;
}

interface StructuredNavigationProps {
  name: string;
  config: NavigationEntity;
}

/** Renders a navigator of the navigation tree, with its screens and nested navigators. */
export const StructuredNavigation = memo(({ name, config }: StructuredNavigationProps) => {
  const { type, screens, tabBar, options, Wrapper = Fragment } = config;
  const Navigator = generateNavigationEntity(name, type);
  const nodes = Object.entries(screens);
  const children = [
    ...nodes.filter((entry): entry is [string, NavigationEntity] => isNavigationEntity(entry[1])),
    ...nodes.filter((entry): entry is [string, NavigationScreen] => isNavigationScreen(entry[1])),
  ];
  if (!children.length) return null;
  const renderNavigator = (bar?: TabBar) => (
    <Navigator.Navigator
      {...(bar && { tabBar: bar })}
      {...(type === 'topTabs' && TOP_TABS)}
      {...(type === 'bottomTabs' && BOTTOM_TABS)}
      screenOptions={{ headerShown: false, ...(type === 'topTabs' && TAB_OPTIONS), ...options }}
    >
      {children.map(([childName, child]) => renderNode(Navigator, childName, child))}
    </Navigator.Navigator>
  );
  const isBelowTabBar = Platform.OS !== 'web' && type === 'topTabs' && tabBar;
  return (
    <Wrapper>
      {isBelowTabBar ? <BelowTabBar tabBar={tabBar}>{renderNavigator}</BelowTabBar> : renderNavigator(tabBar)}
    </Wrapper>
  );
});

export function renderNode(Navigator: AnyNavigator, name: string, node: NavigationNode) {
  if (isNavigationEntity(node))
    return (
      <Navigator.Screen key={name} name={name} options={{ headerShown: false, ...node.options }}>
        {() => <StructuredNavigation name={name} config={node} />}
      </Navigator.Screen>
    );
  const { component: Screen, props, options, listeners, getId, modal } = node;
  return (
    <Navigator.Screen
      key={name}
      name={name}
      listeners={listeners}
      getId={getId}
      options={{ headerShown: false, orientation: 'portrait_up', ...(modal && { presentation: 'modal' }), ...options }}
    >
      {(screenProps: object) => <ScreenContent Screen={Screen} {...screenProps} {...props} />}
    </Navigator.Screen>
  );
}
