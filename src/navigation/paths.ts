import { HalvoraNavigationPaths } from 'halvora-navigation';

/** The elements that others are opened in. */
const ANCESTORS = {
  day: 'days/:dayId',
  diet: 'providers/:providerId/diets/:dietId',
  plan: 'providers/:providerId/plans/:planId',
  meal: 'providers/:providerId/meals/:mealId',
  recipe: 'providers/:providerId/recipes/:recipeId',
} as const;

// A recipe can hold a recipe, so that a child's id needs a name of its own.
const CHILDREN = {
  Plan: 'children/plans/:planId',
  Meal: 'children/meals/:mealId',
  Recipe: 'children/recipes/:elementId',
  Product: 'children/products/:elementId',
} as const;

const HELD = {
  day: ['Plan', 'Meal', 'Recipe', 'Product'],
  diet: ['Plan', 'Meal', 'Recipe', 'Product'],
  plan: ['Meal', 'Recipe', 'Product'],
  meal: ['Recipe', 'Product'],
  recipe: ['Recipe', 'Product'],
} as const;

/** What an element's list of parts is called. */
const PARTS = { Diet: 'Plans', Plan: 'Meals', Meal: 'Ingredients', Recipe: 'Ingredients' } as const;

type Ancestor = keyof typeof HELD;
type Keys<Make extends Record<string, string>> = Make[keyof Make];
type ChildKey = Keys<{ [A in Ancestor]: `${A}Children${(typeof HELD)[A][number]}` }>;
type EditChildKey = Keys<{ [A in Ancestor]: `${A}ChildrenEdit${(typeof HELD)[A][number]}` }>;

type MealsKey = Extract<`${ChildKey}Meals`, `${string}PlanMeals`>;
type ChildIngredientsKey = Extract<`${ChildKey}Ingredients`, `${string}${'Meal' | 'Recipe'}Ingredients`>;
type PartsKey = 'dietPlans' | 'planMeals' | 'mealIngredients' | 'recipeIngredients' | MealsKey | ChildIngredientsKey;

/** What has a list of ingredients to add to. The last two are meals of a day, which have no list of their own. */
export type IngredientsKey =
  'mealIngredients' | 'recipeIngredients' | ChildIngredientsKey | 'dayMealIngredients' | 'dayShallowMealIngredients';
type AddKey = `${IngredientsKey}${'Products' | 'Recipes'}Add` | `${'dietPlans' | 'planMeals' | MealsKey}Add`;

type ComposedKey = ChildKey | EditChildKey | PartsKey | AddKey;

function composePaths() {
  const paths: Record<string, string> = {};

  const addParts = (key: string, path: string) => {
    paths[`${key}Add`] = `${path}/add`;
  };
  const addIngredients = (key: string, path: string) => {
    addParts(`${key}Products`, `${path}/products`);
    addParts(`${key}Recipes`, `${path}/recipes`);
  };
  const list = (kind: string, key: string, path: string) => {
    const parts = PARTS[kind as keyof typeof PARTS];
    if (!parts) return;
    const [listKey, listPath] = [`${key}${parts}`, `${path}/${parts.toLowerCase()}`];
    paths[listKey] = listPath;
    (parts === 'Ingredients' ? addIngredients : addParts)(listKey, listPath);
  };

  for (const [ancestor, prefix] of Object.entries(ANCESTORS)) {
    if (ancestor !== 'day') list(`${ancestor[0]?.toUpperCase()}${ancestor.slice(1)}`, ancestor, prefix);
    for (const kind of HELD[ancestor as Ancestor]) {
      const path = `${prefix}/${CHILDREN[kind]}`;
      paths[`${ancestor}Children${kind}`] = path;
      paths[`${ancestor}ChildrenEdit${kind}`] = `${path}/edit`;
      list(kind, `${ancestor}Children${kind}`, path);
    }
  }
  addIngredients('dayMealIngredients', `${ANCESTORS.day}/meals/:mealId/ingredients`);
  addIngredients('dayShallowMealIngredients', 'days/shallow/:timestamp/meals/:mealType/ingredients');
  return paths as Record<ComposedKey, string>;
}

/** All routes of the app. */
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
  product: 'providers/:providerId/products/:productId',
  editProduct: 'providers/:providerId/products/:productId/edit',
  createRecipe: 'providers/:providerId/recipes/create',
  recipe: ANCESTORS.recipe,
  editRecipe: `${ANCESTORS.recipe}/edit`,
  createMeal: 'providers/:providerId/meals/create',
  meal: ANCESTORS.meal,
  editMeal: `${ANCESTORS.meal}/edit`,
  createPlan: 'providers/:providerId/plans/create',
  plan: ANCESTORS.plan,
  editPlan: `${ANCESTORS.plan}/edit`,
  createDiet: 'providers/:providerId/diets/create',
  diet: ANCESTORS.diet,
  editDiet: `${ANCESTORS.diet}/edit`,
  ...composePaths(),
});

export type NavigationPath = keyof typeof NavigationPaths;
