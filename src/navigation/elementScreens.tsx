import { MaterialTopTabBar, type MaterialTopTabBarProps } from '@react-navigation/material-top-tabs';
import { SIDE_PADDING } from 'halvora-components';
import type { TextKey, Translate } from 'halvora-localization';
import type { NavigationNode, NavigationOptions, NavigationScreen } from 'halvora-navigation';
import type { ComponentType, ReactNode } from 'react';
import { View } from 'react-native';
import { DayStackWrapper } from '../data/day/accessors';
import { DietStackWrapper } from '../data/diet/accessors';
import { MealStackWrapper } from '../data/meal/accessors';
import { PlanStackWrapper } from '../data/plan/accessors';
import { RecipeStackWrapper } from '../data/recipe/accessors';
import { useDayEnd } from '../elements/frame/useDayEnd';
import {
  type AncestorKind,
  type ElementKind,
  type ElementPage,
  getIngredientsKey,
  getPagePath,
  getPages,
  getScreenName,
  getStackPages,
  hasIngredients,
  type IngredientsPlace,
  upperFirst,
} from '../pages/elementPages';
import { GroupParams } from '../pages/groupParams';
import { getRoutePath, type NavigationPath, NavigationPaths } from '../pages/paths';
import { withHeader } from './headers';
import { getAddScreen, getElementScreen } from './screens';
import { IngredientsTabSwitcher, type TabState } from './switchers';

type Entry = readonly [name: string, node: NavigationNode];

const TITLES: Readonly<Record<ElementKind, { element: TextKey; parts: TextKey; create: TextKey }>> = {
  product: { element: 'FOOD', parts: 'INGREDIENTS', create: 'CREATE_PRODUCT' },
  recipe: { element: 'RECIPE', parts: 'INGREDIENTS', create: 'CREATE_RECIPE' },
  meal: { element: 'MEAL', parts: 'INGREDIENTS', create: 'CREATE_MEAL' },
  plan: { element: 'PLAN', parts: 'MEALS', create: 'CREATE_PLAN' },
  diet: { element: 'DIET', parts: 'DAYS', create: 'CREATE_DIET' },
};

/**
 * Returns the name of the route parameter for React Navigation's `getId`. If the page is opened with another value, it
 * gets a second screen on top of the first. If this returns undefined, the page reuses its open screen. Recipes inside
 * a recipe share one screen on purpose: `recipeId` is the outer recipe.
 */
function getIdentity({ kind, to, ancestor }: ElementPage) {
  if (kind === 'recipe' && ancestor === 'recipe') return 'recipeId';
  if (to !== 'view') return undefined;
  if (ancestor) return kind === 'product' || kind === 'recipe' ? 'elementId' : undefined;
  return kind === 'recipe' ? 'recipeId' : undefined;
}

function createPage(page: ElementPage, t: Translate): Entry {
  const name = getScreenName(page);
  const { element, parts } = TITLES[page.kind];
  const options = {
    view: withHeader(t(element), 'element'),
    edit: withHeader(t('EDIT'), 'edit'),
    parts: withHeader(t(parts), 'ingredients'),
    add: withHeader(t(parts), 'list'),
  }[page.to];
  const identity = getIdentity(page);
  const getId: NavigationScreen['getId'] =
    identity && (({ params }) => (params as Record<string, string> | undefined)?.[identity]);
  return [name, { path: getPagePath(page), component: getElementScreen(page), options, getId }];
}

/**
 * Creates the tabs that add foods and recipes to a list of ingredients. The tab bar is an `IngredientsTabSwitcher`.
 * Only the tabs for a recipe inside a meal have React Navigation's own tab bar, with the style `topTabs`.
 */
export function createAddTabs(place: IngredientsPlace, t: Translate, topTabs?: NavigationOptions): Entry {
  const ingredients = getIngredientsKey(place);
  const [foods, recipes] = [`${ingredients}ProductsAdd`, `${ingredients}RecipesAdd`] as const;
  const createTab = (kind: 'product' | 'recipe', key: string, title: TextKey): Entry => [
    `${upperFirst(key)}Screen`,
    { path: getRoutePath(key), component: getAddScreen(kind, place), options: { title: t(title), lazy: true } },
  ];
  return [
    `${upperFirst(ingredients)}AddTopTabs`,
    {
      type: 'topTabs',
      Wrapper: GroupParams,
      screens: Object.fromEntries([createTab('product', foods, 'FOODS'), createTab('recipe', recipes, 'RECIPES')]),
      options: { ...topTabs, ...withHeader(t('INGREDIENTS'), 'list') },
      tabBar:
        ingredients === 'mealChildrenRecipeIngredients'
          ? (props: MaterialTopTabBarProps) => (
              <View style={{ paddingBottom: SIDE_PADDING }}>
                <MaterialTopTabBar {...props} />
              </View>
            )
          : ({ state }: { state: TabState }) => (
              <IngredientsTabSwitcher state={state} paths={[getRoutePath(foods), getRoutePath(recipes)]} />
            ),
    },
  ];
}

const createPages = (pages: readonly ElementPage[], t: Translate, topTabs?: NavigationOptions): Entry[] =>
  pages.map((page) =>
    page.to === 'add' && hasIngredients(page.kind) ? createAddTabs(page, t, topTabs) : createPage(page, t),
  );

/** Foods contain no other elements, so they have no stack of their own. */
export const createProductScreens = (t: Translate) => createPages(getPages('product'), t);

export const createNewElementScreens = (t: Translate): Entry[] =>
  (Object.keys(TITLES) as ElementKind[]).map((kind) => {
    const name = upperFirst(kind);
    const path = NavigationPaths[`create${name}` as NavigationPath];
    const options = withHeader(t(TITLES[kind].create));
    return [`Create${name}Screen`, { path, component: getElementScreen({ kind, to: 'edit' }), options }];
  });

function DayPages({ children }: { children: ReactNode }) {
  useDayEnd();
  return <DayStackWrapper>{children}</DayStackWrapper>;
}

const WRAPPERS: Readonly<Record<AncestorKind, ComponentType<{ children: ReactNode }>>> = {
  recipe: RecipeStackWrapper,
  meal: MealStackWrapper,
  plan: PlanStackWrapper,
  diet: DietStackWrapper,
  day: DayPages,
};

/**
 * Creates a stack for each kind of element. Everything that is opened from an element opens on top of it, in its stack.
 */
export const createElementStacks = (t: Translate, topTabs: NavigationOptions): Entry[] =>
  (Object.keys(WRAPPERS) as AncestorKind[]).map((kind) => [
    `${upperFirst(kind)}Stack`,
    {
      type: 'stack',
      Wrapper: WRAPPERS[kind],
      screens: Object.fromEntries([
        ...createPages(getStackPages(kind), t, topTabs),
        ...(kind === 'day' ? [createAddTabs('dayMeal', t)] : []),
      ]),
    },
  ]);
