import { MAX_CONTAINER_WIDTH, type StyleFactoryInput, useStyles } from 'halvora-components';
import type { QuizScreenProps } from 'halvora-elements';
import { type Translate, useTranslate } from 'halvora-localization';
import type { NavigationEntity, NavigationOptions, NavigationScreen } from 'halvora-navigation';
import { type ComponentProps, useMemo } from 'react';
import { type NavigationPath, NavigationPaths } from '../pages/paths';
import { useQuizScreenProps } from '../screens/goal/useQuizScreenProps';
import { NotFoundScreen } from '../screens/notFound/NotFoundScreen';
import { TodayScreen } from '../screens/today/TodayScreen';
import { createAddTabs, createElementStacks, createNewElementScreens, createProductScreens } from './elementScreens';
import { withHeader } from './headers';
import * as screens from './screens';
import { DiscoverTabSwitcher } from './switchers';
import { MainTabBar, TAB_ICONS } from './tabs';

/** Returns the navigation tree. Its order matters: the first route that matches a path wins. */
export function useAppNavigation(): NavigationEntity {
  const { t } = useTranslate();
  const topTabs = useStyles(createTopTabOptions);
  const quiz = useQuizScreenProps();
  return useMemo(() => createTree(t, topTabs, quiz), [t, topTabs, quiz]);
}

const screen = (
  component: NavigationScreen['component'],
  path: NavigationPath,
  options?: NavigationOptions,
): NavigationScreen => ({ path: NavigationPaths[path], component, options });

const modal = (component: NavigationScreen['component'], path: NavigationPath): NavigationScreen => ({
  path: NavigationPaths[path],
  component,
  modal: true,
});

export const createTree = (t: Translate, topTabs: NavigationOptions, quiz: QuizScreenProps): NavigationEntity => ({
  type: 'stack',
  screens: {
    SpecialStack: { type: 'stack', screens: { SpecialScreen: screen(screens.SpecialScreen, 'profileSpecial') } },
    AuthorizedStack: {
      type: 'stack',
      screens: {
        MainBottomTabs: createMainTabs(t, topTabs),
        LearnScreen: screen(screens.LearnScreen, 'learn', withHeader(t('LEARN'))),
        ...Object.fromEntries([
          ...createNewElementScreens(t),
          ...createProductScreens(t),
          ...createElementStacks(t, topTabs),
        ]),
        ProductCategoryScreen: {
          path: NavigationPaths.productCategory,
          component: screens.ProductCategoryScreen,
          options: withHeader(t('CATEGORY')),
          getId: ({ params }) => (params as { categoryId?: string } | undefined)?.categoryId,
        },
        ...Object.fromEntries([createAddTabs('dayShallowMeal', t)]),
        AnalyticsScreen: screen(screens.AnalyticsScreen, 'analytics', withHeader(t('ANALYTICS'))),
        NewsScreen: screen(screens.NewsScreen, 'news', withHeader(t('NEWS'))),
        ScheduleScreen: screen(screens.ScheduleScreen, 'schedule', withHeader(t('SCHEDULE'))),
        RemindersScreen: screen(screens.RemindersScreen, 'reminders', withHeader(t('REMINDERS'), 'reminders')),
        AddRemindersModal: modal(screens.AddRemindersModal, 'modalsRemindersAdd'),
        SocialsModal: modal(screens.SocialsModal, 'modalsSocial'),
        AuthLinkingScreen: screen(screens.AuthLinkingScreen, 'authLinking'),
        EcosystemInfoModalAuthorized: modal(screens.EcosystemInfoModal, 'modalsEcosystemInfoAuthorized'),
        AppsInfoModalAuthorized: modal(screens.AppsInfoModal, 'modalsAppsInfoAuthorized'),
      },
    },
    NotAuthorizedStack: {
      type: 'stack',
      screens: {
        IntroScreen: screen(screens.IntroScreen, 'intro'),
        SignInScreen: screen(screens.SignInScreen, 'signIn'),
        EcosystemInfoModalNotAuthorized: modal(screens.EcosystemInfoModal, 'modalsEcosystemInfoNotAuthorized'),
      },
    },
    CommonStack: {
      type: 'stack',
      screens: {
        QuizScreen: { path: NavigationPaths.quiz, component: screens.QuizScreen, props: { ...quiz } },
        SignResetScreen: screen(screens.SignResetScreen, 'signReset', withHeader(t('RESET_PASSWORD'))),
        ChangeLanguageScreen: screen(screens.ChangeLanguageScreen, 'languageChange', withHeader(t('CHANGE_LANGUAGE'))),
        PostScreen: screen(screens.PostScreen, 'post', withHeader(t('LEARN'))),
        EcosystemInfoModalCommon: modal(screens.EcosystemInfoModal, 'modalsEcosystemInfoCommon'),
        NotFoundScreen: { path: 'not-found', component: NotFoundScreen },
        NotFoundWildcardScreen: { path: '*', component: NotFoundScreen },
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
        swipeEnabled: false, // the cards on this page can be swiped themselves
      },
      screens: {
        TodayScreen: screen(TodayScreen, 'root', { title: t('DAY') }),
        TrackerScreen: screen(screens.TrackerScreen, 'tracker', { title: t('TRACKERS') }),
      },
    },
    AssistantScreen: {
      path: NavigationPaths.assistant,
      component: screens.AssistantScreen,
      options: { ...withHeader(t('ASSISTANT'), 'assistant'), Icon: TAB_ICONS.assistant },
    },
    DiscoverTopTabs: {
      type: 'topTabs',
      options: { ...withHeader(t('DISCOVER'), 'discover'), Icon: TAB_ICONS.discover },
      tabBar: ({ state }: ComponentProps<typeof DiscoverTabSwitcher>) => <DiscoverTabSwitcher state={state} />,
      screens: {
        DietListScreen: screen(screens.DietListScreen, 'discoverDiets', { title: t('DIETS'), lazy: true }),
        PlanListScreen: screen(screens.PlanListScreen, 'discoverPlans', { title: t('DAYS'), lazy: true }),
        MealListScreen: screen(screens.MealListScreen, 'discoverMeals', { title: t('MEALS'), lazy: true }),
        RecipeListScreen: screen(screens.RecipeListScreen, 'discoverRecipes', { title: t('RECIPES'), lazy: true }),
        CategoryListScreen: screen(screens.CategoryListScreen, 'discoverProducts', { title: t('FOODS'), lazy: true }),
      },
    },
    ProfileScreen: {
      path: NavigationPaths.profile,
      component: screens.ProfileScreen,
      options: { ...withHeader(t('PROFILE'), 'profile'), Icon: TAB_ICONS.profile },
    },
  },
});

/**
 * Styles React Navigation's own top tab bar. The bar is as wide as the window, but its tabs are only as wide as the
 * page's content.
 */
const createTopTabOptions = ({ colors, theme, window }: StyleFactoryInput): NavigationOptions => {
  const width = Math.min(window.width, MAX_CONTAINER_WIDTH);
  const beside = (window.width - width) / 2;
  return {
    tabBarAllowFontScaling: false,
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
