import { createIcon, useKeyboardVisible, useTheme } from 'halvora-components';
import { useEventEmitters } from 'halvora-elements';
import { Tabs } from 'halvora-navigation';
import { ChatCircleDots } from 'phosphor-react-native/src/icons/ChatCircleDots';
import { Compass } from 'phosphor-react-native/src/icons/Compass';
import { Notebook } from 'phosphor-react-native/src/icons/Notebook';
import { UserCircle } from 'phosphor-react-native/src/icons/UserCircle';
import type { ComponentProps } from 'react';
import { Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EMITTER_DAY_MEAL_SELECT } from '../data/common/vocabulary';
import { MainBottomActionButton } from '../elements/tracking/MainBottomActionButton';

export const TAB_ICONS = {
  diary: createIcon(Notebook),
  discover: createIcon(Compass),
  assistant: createIcon(ChatCircleDots),
  profile: createIcon(UserCircle),
};

export function MainTabBar(props: Pick<ComponentProps<typeof Tabs>, 'state' | 'descriptors' | 'navigation'>) {
  const insets = useSafeAreaInsets();
  const keyboardVisible = useKeyboardVisible();
  const { onEvent } = useEventEmitters(EMITTER_DAY_MEAL_SELECT);
  const activeColor = useTheme().links.roles.primary.colors.default;
  if (Platform.OS === 'android' && keyboardVisible) return null;
  return (
    <Tabs
      {...props}
      insets={insets}
      activeColor={activeColor}
      withActionButton
      onPress={() => onEvent()}
      component={MainBottomActionButton}
    />
  );
}
