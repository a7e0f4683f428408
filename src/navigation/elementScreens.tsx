import { capitalize } from 'halvora-components';
import type { TextKey, Translate } from 'halvora-localization';
import type { NavigationEntity, NavigationNode, NavigationScreen } from 'halvora-navigation';
import type { ComponentType, ReactNode } from 'react';
import { DayStackWrapper } from '../data/day/accessors';
import { DietStackWrapper } from '../data/diet/accessors';
import { MealStackWrapper } from '../data/meal/accessors';
import { PlanStackWrapper } from '../data/plan/accessors';
import { RecipeStackWrapper } from '../data/recipe/accessors';
import { type ScreenHeadersList, withHeader } from './headers';
import { type IngredientsKey, type NavigationPath, NavigationPaths } from './paths';
import { getScreen } from './screens';
import { IngredientsTabSwitcher, type TabState } from './switchers';

/** The screens of each element's stack. What is opened from an element opens in its stack, on top of it. */
const STACKS: Readonly<Record<string, [Wrapper: ComponentType<{ children: ReactNode }>, screens: string]>> = {
  RecipeStack: [
    RecipeStackWrapper,
    `RecipeScreen RecipeChildrenProductScreen RecipeChildrenRecipeScreen EditRecipeScreen RecipeIngredientsScreen
    RecipeChildrenRecipeIngredientsScreen RecipeIngredientsAddTopTabs RecipeChildrenRecipeIngredientsAddTopTabs
    RecipeChildrenEditProductScreen RecipeChildrenEditRecipeScreen`,
  ],
  MealStack: [
    MealStackWrapper,
    `MealScreen MealChildrenProductScreen MealChildrenRecipeScreen MealChildrenEditProductScreen
    MealChildrenEditRecipeScreen MealIngredientsScreen MealChildrenRecipeIngredientsScreen EditMealScreen
    MealIngredientsAddTopTabs MealChildrenRecipeIngredientsAddTopTabs`,
  ],
  PlanStack: [
    PlanStackWrapper,
    `PlanScreen PlanChildrenProductScreen PlanChildrenRecipeScreen PlanChildrenMealScreen PlanChildrenEditProductScreen
    PlanChildrenEditRecipeScreen PlanChildrenEditMealScreen PlanMealsScreen PlanChildrenMealIngredientsScreen
    PlanChildrenRecipeIngredientsScreen PlanMealsAddScreen EditPlanScreen PlanChildrenMealIngredientsAddTopTabs
    PlanChildrenRecipeIngredientsAddTopTabs`,
  ],
  DietStack: [
    DietStackWrapper,
    `DietScreen DietChildrenProductScreen DietChildrenRecipeScreen DietChildrenMealScreen DietChildrenPlanScreen
    DietChildrenEditProductScreen DietChildrenEditRecipeScreen DietChildrenEditMealScreen DietChildrenEditPlanScreen
    DietPlansScreen DietChildrenPlanMealsScreen DietChildrenMealIngredientsScreen DietChildrenRecipeIngredientsScreen
    DietPlansAddScreen DietChildrenPlanMealsAdd EditDietScreen DietChildrenMealIngredientsAddTopTabs
    DietChildrenRecipeIngredientsAddTopTabs`,
  ],
  DayStack: [
    DayStackWrapper,
    `DayChildrenProductScreen DayChildrenRecipeScreen DayChildrenMealScreen DayChildrenPlanScreen
    DayChildrenEditProductScreen DayChildrenEditRecipeScreen DayChildrenEditMealScreen DayChildrenEditPlanScreen
    DayChildrenPlanMealsScreen DayChildrenPlanMealsAdd DayChildrenMealIngredientsScreen
    DayChildrenRecipeIngredientsScreen DayMealIngredientsAddTopTabs DayChildrenMealIngredientsAddTopTabs
    DayChildrenRecipeIngredientsAddTopTabs`,
  ],
};

/** Of the last word of a route: the title and the header of its screen. The first that fits counts. */
const KINDS: readonly [ending: RegExp, title: TextKey, header?: ScreenHeadersList][] = [
  [/^createProduct$/, 'CREATE_PRODUCT'],
  [/^createRecipe$/, 'CREATE_RECIPE'],
  [/^createMeal$/, 'CREATE_MEAL'],
  [/^createPlan$/, 'CREATE_PLAN'],
  [/^createDiet$/, 'CREATE_DIET'],
  [/(^e|E)dit[A-Z][a-z]+$/, 'EDIT', 'edit'],
  [/MealsAdd$/, 'MEALS', 'list'],
  [/PlansAdd$/, 'DAYS', 'list'],
  [/Ingredients$/, 'INGREDIENTS', 'ingredients'],
  [/Meals$/, 'MEALS', 'ingredients'],
  [/Plans$/, 'DAYS', 'ingredients'],
  [/product$/i, 'FOOD', 'element'],
  [/recipe$/i, 'RECIPE', 'element'],
  [/meal$/i, 'MEAL', 'element'],
  [/plan$/i, 'PLAN', 'element'],
  [/diet$/i, 'DIET', 'element'],
];

/** Which of its route's values tells a screen from another of its name. One without goes back to the open screen. */
function getIdentity(name: string): NavigationScreen['getId'] {
  const key = /^Recipe(Children(Edit)?Recipe(Ingredients)?)?Screen$/.test(name)
    ? 'recipeId'
    : /^\w+Children(Product|Recipe)Screen$/.test(name) && 'elementId';
  if (!key) return undefined;
  return ({ params }) => (params as Record<string, string> | undefined)?.[key];
}

const uncapitalize = (text: string) => text.replace(/^\w/, (letter) => letter.toLowerCase());

function createScreen(name: string, t: Translate): NavigationScreen {
  const route = uncapitalize(name.replace(/Screen$/, '')) as NavigationPath;
  const [, title, header] = KINDS.find(([ending]) => ending.test(route)) ?? [];
  return {
    path: NavigationPaths[route],
    component: getScreen(name.replace(/^Create/, 'Edit')),
    options: withHeader(title ? t(title) : '', header),
    getId: getIdentity(name),
  };
}

/** Foods and recipes to add to a list of ingredients. */
function createAddTabs(name: string, t: Translate): NavigationEntity {
  const ingredients = uncapitalize(name.replace(/AddTopTabs$/, '')) as IngredientsKey;
  const tabs = (['Products', 'Recipes'] as const).map((kind) => {
    const route = `${ingredients}${kind}Add` as const;
    const screen = `${capitalize(route)}Screen`;
    const title = t(kind === 'Products' ? 'FOODS' : 'RECIPES');
    return [screen, { path: NavigationPaths[route], component: getScreen(screen), options: { title, lazy: true } }];
  });
  const paths = [NavigationPaths[`${ingredients}ProductsAdd`], NavigationPaths[`${ingredients}RecipesAdd`]] as const;
  return {
    type: 'topTabs',
    screens: Object.fromEntries(tabs),
    options: withHeader(t('INGREDIENTS'), 'list'),
    // This one shows the kit's own bar.
    tabBar:
      name === 'MealChildrenRecipeIngredientsAddTopTabs'
        ? undefined
        : ({ state }: { state: TabState }) => <IngredientsTabSwitcher state={state} paths={paths} />,
  };
}

export const createNode = (name: string, t: Translate): NavigationNode =>
  name.endsWith('AddTopTabs') ? createAddTabs(name, t) : createScreen(name, t);

export const createNodes = (names: string, t: Translate): Record<string, NavigationNode> =>
  Object.fromEntries(names.split(/\s+/).map((name) => [name, createNode(name, t)]));

export const createElementStacks = (t: Translate): Record<string, NavigationNode> =>
  Object.fromEntries(
    Object.entries(STACKS).map(([name, [Wrapper, screens]]) => [
      name,
      { type: 'stack', Wrapper, screens: createNodes(screens, t) } satisfies NavigationEntity,
    ]),
  );
