import { getRoutePath, NavigationPaths } from './paths';

test('has all routes', () => expect(Object.keys(NavigationPaths)).toHaveLength(116));

test.each([
  ['dayChildrenPlanMeals', 'days/:dayId/children/plans/:planId/meals'],
  ['dayShallowMealIngredientsRecipesAdd', 'days/shallow/:timestamp/meals/:mealType/ingredients/recipes/add'],
  ['dietChildrenEditProduct', 'providers/:providerId/diets/:dietId/children/products/:elementId/edit'],
  ['dietChildrenPlanMealsAdd', 'providers/:providerId/diets/:dietId/children/plans/:planId/meals/add'],
  ['dietPlansAdd', 'providers/:providerId/diets/:dietId/plans/add'],
  [
    'recipeChildrenRecipeIngredientsProductsAdd',
    'providers/:providerId/recipes/:recipeId/children/recipes/:elementId/ingredients/products/add',
  ],
] as const)('%s is %s', (key, path) => expect(getRoutePath(key)).toBe(path));
