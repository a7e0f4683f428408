import { getStateFromPath, type PartialState } from '@react-navigation/native';
import { capitalize } from 'halvora-components';
import { getLinking, getScreenDetails, setNavigationConfig } from 'halvora-navigation';
import { type NavigationPath, NavigationPaths } from './paths';
import { createTree } from './useAppNavigation';

/** Screens that are not called after their routes. */
const NAMES: Readonly<Partial<Record<NavigationPath, string>>> = {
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
  productCategory: 'ProductCategoryScreen',
  dietChildrenPlanMealsAdd: 'DietChildrenPlanMealsAdd',
  dayChildrenPlanMealsAdd: 'DayChildrenPlanMealsAdd',
};

const getInnermost = (state?: PartialState<never> | object): string => {
  const { name, state: inner } = (state as { routes: { name: string; state?: object }[] }).routes.at(-1)!;
  return inner ? getInnermost(inner) : name;
};

beforeAll(() =>
  setNavigationConfig(
    createTree((key) => key, {}, {}),
    [],
  ),
);

test.each(Object.entries(NavigationPaths))('%s leads to its screen, by a tap and by a link', (key, path) => {
  const address = `/${path.replace(/^\//, '').replaceAll(':', '')}`;
  const expected = NAMES[key as NavigationPath] ?? `${capitalize(key)}Screen`;
  expect(getScreenDetails(address).screenName).toBe(expected);
  expect(getInnermost(getStateFromPath(address, getLinking().config as never))).toBe(expected);
});

test('an address that fits nothing is not found', () =>
  expect(getInnermost(getStateFromPath('/providers/u1', getLinking().config as never))).toBe('NotFoundWildcardScreen'));
