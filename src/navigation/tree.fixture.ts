import { getRoutePath, NavigationPaths } from '../pages/paths';

type Stack = 'SpecialStack' | 'AuthorizedStack' | 'NotAuthorizedStack' | 'CommonStack';

/** The names of screens that can't be derived from their routes. */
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

/** The stacks of routes that are not in `AuthorizedStack`. */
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

/** For each route, a matching URL, its screen, and the stack that contains it. */
export const ADDRESSES = keys.map((key) => ({
  address: `/${getRoutePath(key).replace(/^\//, '').replaceAll(':', '')}`,
  screen: NAMES[key] ?? `${key.replace(/^\w/, (letter) => letter.toUpperCase())}Screen`,
  stack: STACKS[key] ?? 'AuthorizedStack',
}));
