import { configureStore } from '@reduxjs/toolkit';
import {
  AppThemeProvider,
  ElementsProvider,
  LinkButton,
  MAX_CONTAINER_WIDTH,
  ToastProvider,
  useColors,
} from 'halvora-components';
import { LocaleLoader } from 'halvora-localization';
import { ConfigProvider } from 'halvora-utils';
import { type ComponentType, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider as StoreProvider } from 'react-redux';
import { useCachedResources } from '../../packages/clients/halvora/halvora-elements/src/shell/useCachedResources';
import { appConfig } from '../../src/config';
import { AppColors, AppTheme } from '../../src/theme';
import { Buttons } from './sections/Buttons';
import { Calendars } from './sections/Calendars';
import { Controls } from './sections/Controls';
import { Display } from './sections/Display';
import { Fields } from './sections/Fields';
import { Icons } from './sections/Icons';
import { Lists } from './sections/Lists';
import { Popups } from './sections/Popups';
import { Prompts } from './sections/Prompts';
import { Texts } from './sections/Texts';
import { Widgets } from './sections/Widgets';

const SECTIONS: Readonly<Record<string, ComponentType>> = {
  Texts,
  Icons,
  Buttons,
  Fields,
  Controls,
  Display,
  Popups,
  Calendars,
  Lists,
  Widgets,
  Prompts,
};

// Query parameters select the section and its appearance: /?section=Buttons&scheme=dark&dir=rtl
const { section = 'Texts', scheme, dir = 'ltr' } = Object.fromEntries(new URLSearchParams(location.search));

const store = configureStore({ reducer: () => ({}) });
const storage = { version: 0, purgeStore: async () => undefined };
const nothing = () => async () => null;
const actions = { registerUser: nothing, updateUser: nothing };

/** A gallery of all components in their different states, for end-to-end tests and the benchmark of long lists. */
export function ComponentsPage() {
  if (!useCachedResources()) return null;
  return (
    <StoreProvider store={store}>
      <ConfigProvider config={appConfig} storage={storage} actions={actions}>
        <AppThemeProvider colorScheme={scheme === 'dark' ? 'dark' : 'light'} theme={AppTheme} colors={AppColors}>
          <SafeAreaProvider>
            <LocaleLoader>
              <ElementsProvider>
                <ToastProvider>
                  <Sections />
                </ToastProvider>
              </ElementsProvider>
            </LocaleLoader>
          </SafeAreaProvider>
        </AppThemeProvider>
      </ConfigProvider>
    </StoreProvider>
  );
}

const page = { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center', padding: 16, gap: 24 } as const;

function Sections() {
  const [name, setName] = useState(section);
  useEffect(() => {
    document.documentElement.dir = dir; // overrides the direction of the language
  }, []);
  const backgroundColor = useColors().base.b_1.color;
  const Section = SECTIONS[name];
  return (
    <View style={{ flex: 1, backgroundColor }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 }}>
        {Object.keys(SECTIONS).map((other) => (
          <LinkButton key={other} role={other === name ? 'primary' : 'neutral'} onPress={() => setName(other)}>
            {other}
          </LinkButton>
        ))}
      </View>
      {Section === Lists && <Lists />}
      {Section && Section !== Lists && (
        <ScrollView key={name} contentContainerStyle={page}>
          <Section />
        </ScrollView>
      )}
    </View>
  );
}
