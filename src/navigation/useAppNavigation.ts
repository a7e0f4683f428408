import { HalvoraNavigationPaths, type NavigationEntity } from 'halvora-navigation';
import { IntroScreen } from '../screens/intro/IntroScreen';
import { NotFoundScreen } from '../screens/notFound/NotFoundScreen';
import { TodayScreen } from '../screens/today/TodayScreen';

const appNavigation: NavigationEntity = {
  type: 'stack',
  screens: {
    SpecialStack: {
      type: 'stack',
      screens: { SpecialScreen: { path: HalvoraNavigationPaths.profileSpecial, component: NotFoundScreen } },
    },
    AuthorizedStack: {
      type: 'stack',
      screens: { TodayScreen: { path: HalvoraNavigationPaths.root, component: TodayScreen } },
    },
    NotAuthorizedStack: {
      type: 'stack',
      screens: { IntroScreen: { path: HalvoraNavigationPaths.intro, component: IntroScreen } },
    },
    CommonStack: {
      type: 'stack',
      screens: {
        NotFoundScreen: { path: 'not-found', component: NotFoundScreen },
        AnyScreen: { path: '*', component: NotFoundScreen },
      },
    },
  },
};

/** The app's tree of screens. */
export const useAppNavigation = () => appNavigation;
