import { HalvoraNavigationPaths } from 'halvora-navigation';
import { ANCESTORS, getPageKey, getPagePath, getPages, getStackPages, hasIngredients } from './elementPages';

/** The paths of all element pages, including those that add recipes to a list of ingredients. */
const elementPaths = Object.fromEntries(
  [...getPages('product'), ...ANCESTORS.flatMap(getStackPages)].flatMap((page) => {
    const [key, path] = [getPageKey(page), getPagePath(page)];
    return page.to === 'parts' && hasIngredients(page.kind)
      ? [
          [key, path],
          [`${key}RecipesAdd`, `${path}/recipes/add`],
        ]
      : [[key, path]];
  }),
);

export const NavigationPaths = Object.freeze({
  ...HalvoraNavigationPaths,
  tracker: '/tracker',
  assistant: 'assistant',
  news: 'news',
  schedule: 'schedule',
  analytics: 'analytics',
  discoverDiets: 'discover/diets',
  discoverPlans: 'discover/plans',
  discoverMeals: 'discover/meals',
  discoverRecipes: 'discover/recipes',
  discoverProducts: 'discover/products',
  productCategory: 'products/categories/:categoryId',
  createProduct: 'providers/:providerId/products/create',
  createRecipe: 'providers/:providerId/recipes/create',
  createMeal: 'providers/:providerId/meals/create',
  createPlan: 'providers/:providerId/plans/create',
  createDiet: 'providers/:providerId/diets/create',
  // These add food to a meal in the diary. The "shallow" paths also work if the meal doesn't exist yet.
  dayMealIngredientsProductsAdd: 'days/:dayId/meals/:mealId/ingredients/products/add',
  dayMealIngredientsRecipesAdd: 'days/:dayId/meals/:mealId/ingredients/recipes/add',
  dayShallowMealIngredientsProductsAdd: 'days/shallow/:timestamp/meals/:mealType/ingredients/products/add',
  dayShallowMealIngredientsRecipesAdd: 'days/shallow/:timestamp/meals/:mealType/ingredients/recipes/add',
  ...(elementPaths as object),
});

export type NavigationPath = keyof typeof NavigationPaths;

export const getRoutePath = (key: string) => (NavigationPaths as Readonly<Record<string, string>>)[key] as string;
