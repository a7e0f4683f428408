import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useColors, useRightToLeft } from 'halvora-components';
import { getAppConfig, setCurrentScreen } from 'halvora-utils';
import { memo, useMemo, useRef } from 'react';
import { useLinking } from './links/useLinking';
import { navigationRef } from './navigationRef';
import { generateNavigationEntity, renderNode } from './StructuredNavigation';
import type { NavigationEntity } from './tree';
import { useGuestPages } from './useGuestPages';

interface RootStackProps {
  rootNavigation: NavigationEntity;
  userLoaded: boolean;
  authorized: boolean;
  isSpecial: boolean;
}

interface NavigationProps extends RootStackProps {
  updateAppInstallReferrer: (source: 'ads') => void;
  onNavigate?: (screenName: string) => void;
}

const documentTitle = {
  formatter: (options?: { title?: string }) =>
    [options?.title, getAppConfig().values.app.name].filter(Boolean).join(' · '),
};

/** Renders the screens of the app, and reports each one that the user opens to analytics. */
export const Navigation = memo(({ updateAppInstallReferrer, onNavigate, ...root }: NavigationProps) => {
  const colors = useColors();
  const direction = useRightToLeft() ? 'rtl' : 'ltr';
  const linking = useLinking(() => updateAppInstallReferrer('ads'));
  const current = useRef<string | undefined>(undefined);
  useGuestPages(root.authorized && root.userLoaded);

  const theme = useMemo(
    () => ({
      ...DefaultTheme,
      colors: {
        background: colors.base.b_1.color,
        primary: colors.actions.primary.default.color,
        card: colors.base.b_2.color,
        text: colors.neutral.n_3.color,
        notification: colors.actions.primary.inverted.color,
        border: colors.neutral.n_8.color,
      },
    }),
    [colors],
  );

  const readCurrent = () => navigationRef.getCurrentRoute()?.name;
  const reportScreen = () => {
    const name = readCurrent();
    if (name && name !== current.current) {
      setCurrentScreen(name);
      onNavigate?.(name);
    }
    current.current = name;
  };

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      direction={direction}
      linking={linking}
      documentTitle={documentTitle}
      onReady={() => {
        current.current = readCurrent();
      }}
      onStateChange={reportScreen}
    >
      <RootStack {...root} />
    </NavigationContainer>
  );
});

/**
 * Contains the common screens that everybody can open, and one stack for the user's state: signed in, signed out, or
 * special (a frozen account, or while signing out).
 */
function RootStack({ rootNavigation, userLoaded, authorized, isSpecial }: RootStackProps) {
  const Stack = generateNavigationEntity('RootStack', 'stack');
  const main = isSpecial ? 'SpecialStack' : authorized && userLoaded ? 'AuthorizedStack' : 'NotAuthorizedStack';
  return (
    <Stack.Navigator screenOptions={{ gestureEnabled: true, contentStyle: { width: '100%', height: '100%' } }}>
      {[main, 'CommonStack'].map((name) => {
        const node = rootNavigation.screens[name];
        return node && renderNode(Stack, name, node);
      })}
    </Stack.Navigator>
  );
}
