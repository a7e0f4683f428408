import { AuthLinkingScreen, SignInScreen, SignResetScreen } from 'halvora-auth';
import {
  AddRemindersModal,
  AppsInfoModal,
  AssistantScreen,
  ChangeLanguageScreen,
  EcosystemInfoModal,
  LearnScreen,
  PostScreen,
  QuizScreen,
  RemindersScreen,
  SocialsModal,
  SpecialScreen,
} from 'halvora-elements';
import type { ComponentType } from 'react';
import { useAccount } from '../data/user/useAccount';
import { AVATARS } from '../elements/pictures';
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
  AssistantScreen: () => <AssistantScreen {...AVATARS} />,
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
  LearnScreen,
  PostScreen,
  NotFoundScreen,
  ...elementScreens,
  ...discoverScreens,
  ProductCategoryScreen,
  ...addIngredientsScreens,
  ...editScreens,
  ...compositionScreens,
};

export function getScreen(name: string): Screen {
  const screen = SCREENS[name];
  if (!screen) throw new Error(`There is no screen called ${name}`);
  return screen;
}
