import { MAX_CONTAINER_WIDTH, type StyleFactoryInput, useStyles } from 'halvora-components';
import type { QuizScreenProps } from 'halvora-elements';
import { type Translate, useTranslate } from 'halvora-localization';
import type { NavigationEntity, NavigationNode, NavigationOptions } from 'halvora-navigation';
import { type ComponentProps, useMemo } from 'react';
import { useQuizScreenProps } from '../screens/goal/useQuizScreenProps';
import { createAddTabs, createElementStacks, createNewElementScreens, createProductScreens } from './elementScreens';
import { withHeader } from './headers';
import { type NavigationPath, NavigationPaths } from '../pages/paths';
import { getScreen } from './screens';
import { DiscoverTabSwitcher } from './switchers';
import { MainTabBar, TAB_ICONS } from './tabs';

/** The app's tree of screens. Its order counts: the first route that fits a path wins. */
export function useAppNavigation(): NavigationEntity {
  const { t } = useTranslate();
  const topTabs = useStyles(createTopTabOptions);
  const quiz = useQuizScreenProps();
  return useMemo(() => createTree(t, topTabs, quiz), [t, topTabs, quiz]);
}

const screen = (name: string, path: NavigationPath, options?: NavigationOptions): Record<string, NavigationNode> => ({
  [name]: { path: NavigationPaths[path], component: getScreen(name), options },
});

const modal = (name: string, path: NavigationPath): Record<string, NavigationNode> => ({
  [name]: { path: NavigationPaths[path], component: getScreen(name), modal: true },
});

export const createTree = (t: Translate, topTabs: NavigationOptions, quiz: QuizScreenProps): NavigationEntity => ({
  type: 'stack',
  screens: {
    SpecialStack: { type: 'stack', screens: screen('SpecialScreen', 'profileSpecial') },
    AuthorizedStack: {
      type: 'stack',
      screens: {
        MainBottomTabs: createMainTabs(t, topTabs),
        ...screen('LearnScreen', 'learn', withHeader(t('LEARN'))),
        ...Object.fromEntries([...createNewElementScreens(t), ...createProductScreens(t), ...createElementStacks(t)]),
        ProductCategoryScreen: {
          path: NavigationPaths.productCategory,
          component: getScreen('ProductCategoryScreen'),
          options: withHeader(t('CATEGORY')),
          getId: ({ params }) => (params as { categoryId?: string } | undefined)?.categoryId,
        },
        ...Object.fromEntries([createAddTabs('dayShallowMealIngredients', t)]),
        ...screen('AnalyticsScreen', 'analytics', withHeader(t('ANALYTICS'))),
        ...screen('NewsScreen', 'news', withHeader(t('NEWS'))),
        ...screen('ScheduleScreen', 'schedule', withHeader(t('SCHEDULE'))),
        ...screen('RemindersScreen', 'reminders', withHeader(t('REMINDERS'), 'reminders')),
        ...modal('AddRemindersModal', 'modalsRemindersAdd'),
        ...modal('SocialsModal', 'modalsSocial'),
        ...screen('AuthLinkingScreen', 'authLinking'),
        ...modal('EcosystemInfoModalAuthorized', 'modalsEcosystemInfoAuthorized'),
        ...modal('AppsInfoModalAuthorized', 'modalsAppsInfoAuthorized'),
      },
    },
    NotAuthorizedStack: {
      type: 'stack',
      screens: {
        ...screen('IntroScreen', 'intro'),
        ...screen('SignInScreen', 'signIn'),
        ...modal('EcosystemInfoModalNotAuthorized', 'modalsEcosystemInfoNotAuthorized'),
      },
    },
    CommonStack: {
      type: 'stack',
      screens: {
        QuizScreen: { path: NavigationPaths.quiz, component: getScreen('QuizScreen'), props: { ...quiz } },
        ...screen('SignResetScreen', 'signReset', withHeader(t('RESET_PASSWORD'))),
        ...screen('ChangeLanguageScreen', 'languageChange', withHeader(t('CHANGE_LANGUAGE'))),
        ...screen('PostScreen', 'post', withHeader(t('LEARN'))),
        ...modal('EcosystemInfoModalCommon', 'modalsEcosystemInfoCommon'),
        NotFoundScreen: { path: 'not-found', component: getScreen('NotFoundScreen') },
        NotFoundWildcardScreen: { path: '*', component: getScreen('NotFoundScreen') },
      },
    },
  },
});

const createMainTabs = (t: Translate, topTabs: NavigationOptions): NavigationEntity => ({
  type: 'bottomTabs',
  tabBar: (props: ComponentProps<typeof MainTabBar>) => <MainTabBar {...props} />,
  screens: {
    DashboardTopTabs: {
      type: 'topTabs',
      options: {
        ...topTabs,
        ...withHeader(t('DIARY'), 'tracker'),
        headerTitle: t('TODAY'),
        Icon: TAB_ICONS.diary,
        swipeEnabled: false, // the cards on it are swiped themselves
      },
      screens: {
        ...screen('TodayScreen', 'root', { title: t('DAY') }),
        ...screen('TrackerScreen', 'tracker', { title: t('TRACKERS') }),
      },
    },
    AssistantScreen: {
      path: NavigationPaths.assistant,
      component: getScreen('AssistantScreen'),
      options: { ...withHeader(t('ASSISTANT'), 'assistant'), Icon: TAB_ICONS.assistant },
    },
    DiscoverTopTabs: {
      type: 'topTabs',
      options: { ...withHeader(t('DISCOVER'), 'discover'), Icon: TAB_ICONS.discover },
      tabBar: ({ state }: ComponentProps<typeof DiscoverTabSwitcher>) => <DiscoverTabSwitcher state={state} />,
      screens: {
        ...screen('DietListScreen', 'discoverDiets', { title: t('DIETS'), lazy: true }),
        ...screen('PlanListScreen', 'discoverPlans', { title: t('DAYS'), lazy: true }),
        ...screen('MealListScreen', 'discoverMeals', { title: t('MEALS'), lazy: true }),
        ...screen('RecipeListScreen', 'discoverRecipes', { title: t('RECIPES'), lazy: true }),
        ...screen('CategoryListScreen', 'discoverProducts', { title: t('FOODS'), lazy: true }),
      },
    },
    ProfileScreen: {
      path: NavigationPaths.profile,
      component: getScreen('ProfileScreen'),
      options: { ...withHeader(t('PROFILE'), 'profile'), Icon: TAB_ICONS.profile },
    },
  },
});

/** The look of the navigation kit's own top tabs, which stand above the column of the page. */
const createTopTabOptions = ({ colors, theme, window }: StyleFactoryInput): NavigationOptions => {
  const width = Math.min(window.width, MAX_CONTAINER_WIDTH);
  const beside = (window.width - width) / 2;
  return {
    tabBarLabelStyle: { fontFamily: 'Roboto-Bold', fontSize: 16, fontWeight: '700', textTransform: 'capitalize' },
    tabBarActiveTintColor: theme.fonts.roles.primary.colors.default,
    tabBarInactiveTintColor: theme.fonts.roles.tertiary.colors.default,
    tabBarStyle: { backgroundColor: colors.base.b_2.color, height: 46 },
    tabBarIndicatorStyle: {
      height: 3,
      borderTopStartRadius: 3,
      borderTopEndRadius: 3,
      backgroundColor: colors.actions.primary.default.color,
      width: 48,
      marginStart: (width / 2 - 48) / 2,
    },
    tabBarContentContainerStyle: { paddingHorizontal: beside },
  };
};
