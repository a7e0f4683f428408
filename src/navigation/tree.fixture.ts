import { getRoutePath, NavigationPaths } from '../pages/paths';

type Stack = 'SpecialStack' | 'AuthorizedStack' | 'NotAuthorizedStack' | 'CommonStack';

/** Screens that are not called after their routes. */
const NAMES: Readonly<Partial<Record<string, string>>> = {
  root: 'TodayScreen',
  modalsRemindersAdd: 'AddRemindersModal',
  profileSpecial: 'SpecialScreen',
  signReset: 'SignResetScreen',
  languageChange: 'ChangeLanguageScreen',
  modalsSocial: 'SocialsModal',
  modalsAppsInfoAuthorized: 'AppsInfoModalAuthorized',
  modalsEcosystemInfoAuthorized: 'EcosystemInfoModalAuthorized',
  modalsEcosystemInfoNotAuthorized: 'EcosystemInfoModalNotAuthorized',
  modalsEcosystemInfoCommon: 'EcosystemInfoModalCommon',
  discoverDiets: 'DietListScreen',
  discoverPlans: 'PlanListScreen',
  discoverMeals: 'MealListScreen',
  discoverRecipes: 'RecipeListScreen',
  discoverProducts: 'CategoryListScreen',
  dietChildrenPlanMealsAdd: 'DietChildrenPlanMealsAdd',
  dayChildrenPlanMealsAdd: 'DayChildrenPlanMealsAdd',
};

/** Routes that are not for signed-in users alone. */
const STACKS: Readonly<Partial<Record<string, Stack>>> = {
  profileSpecial: 'SpecialStack',
  intro: 'NotAuthorizedStack',
  signIn: 'NotAuthorizedStack',
  modalsEcosystemInfoNotAuthorized: 'NotAuthorizedStack',
  quiz: 'CommonStack',
  signReset: 'CommonStack',
  languageChange: 'CommonStack',
  post: 'CommonStack',
  modalsEcosystemInfoCommon: 'CommonStack',
};

const keys = Object.keys(NavigationPaths);

/** What the tests expect of each route: an address that fits it, its screen, and the stack that this stands in. */
export const ADDRESSES = keys.map((key) => ({
  address: `/${getRoutePath(key).replace(/^\//, '').replaceAll(':', '')}`,
  screen: NAMES[key] ?? `${key.replace(/^\w/, (letter) => letter.toUpperCase())}Screen`,
  stack: STACKS[key] ?? 'AuthorizedStack',
}));
