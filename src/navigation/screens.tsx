import { AuthLinkingScreen, SignInScreen, SignResetScreen } from 'halvora-auth';
import { Typography } from 'halvora-components';
import {
  AddRemindersModal,
  AppsInfoModal,
  ChangeLanguageScreen,
  EcosystemInfoModal,
  PibboCooking,
  QuizScreen,
  RemindersScreen,
  SocialsModal,
  SpecialScreen,
} from 'halvora-elements';
import { ScreenWrapper } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { useAccount } from '../data/user/useAccount';
import { AnalyticsScreen } from '../screens/analytics/AnalyticsScreen';
import { compositionScreens } from '../screens/composition/screens';
import { ProductCategoryScreen } from '../screens/discover/ProductCategoryScreen';
import { discoverScreens } from '../screens/discover/screens';
import { editScreens } from '../screens/edit/screens';
import { elementScreens } from '../screens/element/screens';
import { addIngredientsScreens } from '../screens/ingredients/addScreens';
import { IntroScreen } from '../screens/intro/IntroScreen';
import { NewsScreen } from '../screens/news/NewsScreen';
import { NotFoundScreen } from '../screens/notFound/NotFoundScreen';
import { ProfileScreen } from '../screens/profile/ProfileScreen';
import { useRemindersScreenProps } from '../screens/profile/useRemindersScreenProps';
import { ScheduleScreen } from '../screens/schedule/ScheduleScreen';
import { TodayScreen } from '../screens/today/TodayScreen';
import { TrackerScreen } from '../screens/today/TrackerScreen';

// biome-ignore lint/suspicious/noExplicitAny: every screen has properties of its own
type Screen = ComponentType<any>;

/** Every screen of the app, by its name in the tree. */
const SCREENS: Readonly<Record<string, Screen>> = {
  SpecialScreen: () => <SpecialScreen {...useAccount()} />,
  TodayScreen,
  TrackerScreen,
  ScheduleScreen,
  AnalyticsScreen,
  NewsScreen,
  ProfileScreen,
  RemindersScreen: () => <RemindersScreen {...useRemindersScreenProps()} />,
  AddRemindersModal,
  SocialsModal,
  AuthLinkingScreen,
  EcosystemInfoModalAuthorized: EcosystemInfoModal,
  AppsInfoModalAuthorized: AppsInfoModal,
  IntroScreen,
  SignInScreen,
  EcosystemInfoModalNotAuthorized: EcosystemInfoModal,
  QuizScreen,
  SignResetScreen,
  ChangeLanguageScreen,
  EcosystemInfoModalCommon: EcosystemInfoModal,
  NotFoundScreen,
  ...elementScreens,
  ...discoverScreens,
  ProductCategoryScreen,
  ...addIngredientsScreens,
  ...editScreens,
  ...compositionScreens,
};

/** Stands for a screen that is still to come. */
function PlaceholderScreen({ route }: { route: { name: string } }) {
  return (
    <ScreenWrapper staticScreen style={{ alignItems: 'center' }}>
      <PibboCooking width={165} height={150} />
      <Typography align="center">{route.name}</Typography>
    </ScreenWrapper>
  );
}

export const getScreen = (name: string): Screen => SCREENS[name] ?? PlaceholderScreen;
