import {
  type Composition,
  calculateCombinedIngredients,
  calculateCombinedMeals,
  calculateCombinedPlans,
  calculateRecipeServing,
  combineEntities,
  type Diet,
  getCategoriesCombinedWeights,
  getCombinedCookingLevel,
  getProductsCombinedWeights,
  isCircularRecipeChildren,
  type Plan,
  type Product,
  type Recipe,
  removeChildrenIngredient,
  updateChildrenIngredient,
  updateChildrenMeal,
  updateChildrenPlan,
  updateRecipeServingPortion,
} from '.';

const product = (id: string, calories: number, proteins = 0): Product => ({
  id,
  categoryIds: [`of-${id}`],
  nutrients: { calories, macro: { proteins: { value: proteins } }, micro: { iron: 0 } },
});
const recipe = (id: string, totalWeight: number, calories: number, more: Partial<Recipe> = {}): Recipe => ({
  id,
  ingredients: { combined: { totalWeight, nutrients: { calories } } },
  ...more,
});
const portion = (weight: number) => ({ weight, portionWeight: weight, portionsNumber: 1 });
const emptyMeal = (id = 'm'): Composition => ({ id, ingredients: {} });

const meal = (): Composition => ({
  id: 'm',
  ingredients: {
    products: [{ productId: 'a', ...portion(150) }],
    recipes: [{ recipeId: 'r', ...portion(125) }],
  },
  children: {
    entities: {
      products: { a: product('a', 200, 10) },
      recipes: { r: recipe('r', 250, 500, { cuisines: ['thai'], cookingLevel: 'hard' }) },
    },
  },
});

test("calculates a meal's totals from its products (per 100 g) and its shares of recipes", () => {
  const combined = calculateCombinedIngredients(meal(), 'meal');
  expect(combined).toMatchObject({
    totalWeight: 275,
    nutrients: { calories: 550, macro: { proteins: { value: 15 }, carbs: { value: 0 }, fats: { value: 0 } } },
    products: { all: ['a'], w_150: ['a'] },
    cuisines: { major: ['thai'] },
    cookingLevels: { all: 1, averagePercent: 100 },
  });
  expect(combined.nutrients).not.toHaveProperty('micro');
  expect(combined).not.toHaveProperty('dietTypes');
});

test('calculates totals despite missing products, empty meals and recipes that contain themselves', () => {
  const broken = meal();
  broken.ingredients.products?.push({ productId: 'gone', ...portion(50) });
  const circle = recipe('r', 0, 500);
  circle.ingredients.recipes = [{ recipeId: 'r', ...portion(10) }];
  broken.children = { entities: { products: { a: product('a', 200) }, recipes: { r: circle } } };
  expect(calculateCombinedIngredients(broken, 'meal')).toMatchObject({
    totalWeight: 275,
    nutrients: { calories: 300 },
  });
  expect(calculateCombinedIngredients(emptyMeal(), 'meal')).toEqual({
    totalWeight: 0,
    nutrients: { calories: 0, macro: { carbs: { value: 0 }, fats: { value: 0 }, proteins: { value: 0 } } },
  });
  expect(() => calculateCombinedIngredients({ ...meal(), children: {} }, 'meal')).toThrow('Entities was not ready');
});

test('calculates the totals of a recipe for one serving, and treats 0 servings as one', () => {
  const soup: Recipe = { ...meal(), servings: 4, portions: [{ alias: 'default', weight: 100 }, { alias: 'serving' }] };
  soup.ingredients.combined = calculateRecipeServing(soup);
  expect(soup.ingredients.combined).toMatchObject({ totalWeight: 68.75, nutrients: { calories: 137.5 } });
  updateRecipeServingPortion(soup);
  expect(soup.portions?.[1]?.weight).toBe(68.75);
  expect(calculateRecipeServing({ ...soup, servings: 0 }).totalWeight).toBe(275);
  expect(() => updateRecipeServingPortion(recipe('r1', 1, 1))).toThrow('Serving portion was not found in recipe r1');
});

test.each([
  [
    { a: 100, b: 60, c: 30, d: 3 },
    { primary: ['a'], secondary: ['b'], tertiary: ['c', 'd'] },
  ],
  [
    { a: 100, b: 70, c: 40 },
    { primary: ['a', 'b'], secondary: ['c'], tertiary: [] },
  ],
  [
    { a: 0, b: 0 },
    { primary: [], secondary: [], tertiary: ['a', 'b'] },
  ],
])('divides %j into tiers', (weights, tiers) => {
  expect(getCategoriesCombinedWeights(weights)).toEqual({
    all: Object.keys(weights),
    ...tiers,
  });
});

test('assigns products to the nearest weight group, or to the smaller one if two are equally near', () => {
  const weights = { a: 2000, b: 600, c: 160, d: 125, e: 75, f: 35, g: 0 };
  expect(getProductsCombinedWeights(weights)).toMatchObject({
    all: ['a', 'b', 'c', 'd', 'e', 'f', 'g'],
    w_1000: ['a'],
    w_500: ['b'],
    w_150: ['c'],
    w_100: ['d'],
    w_50: ['e'],
    w_20: ['f'],
  });
  expect(getCombinedCookingLevel({ easy: 1, medium: 2, hard: 1 }).averagePercent).toBe(50);
});

test('adds up the meals of a plan, and averages the plans of a diet', () => {
  const plan: Plan = { id: 'p', meals: {} };
  const lunch = emptyMeal('lunch');
  updateChildrenIngredient(lunch, product('a', 200), 100, 3, 'product', 'meal');
  updateChildrenMeal(plan, lunch, 'lunch', 0, 0);
  updateChildrenMeal(plan, { ...lunch, id: 'dinner' }, 'dinner', 0, 0);
  expect(plan.meals.combined).toMatchObject({ totalWeight: 600, nutrients: { calories: 1200 } });
  expect(plan.children?.details).toMatchObject({ meals: { ids: ['lunch', 'dinner'] }, products: { length: 1 } });
  expect(calculateCombinedMeals(plan, ['lunch']).totalWeight).toBe(300);

  const diet: Diet = { id: 'd', plans: {} };
  updateChildrenPlan(diet, plan, 1);
  updateChildrenPlan(diet, { ...plan, id: 'rest', meals: { combined: { totalWeight: 0, nutrients: {} } } }, 2);
  expect(calculateCombinedPlans(diet)).toMatchObject({ totalWeight: 600, nutrients: { calories: 600 } });
});

test('moves a plan to its new day and renumbers the others', () => {
  const diet: Diet = { id: 'd', plans: {} };
  const plan = (id: string): Plan => ({ id, meals: {} });
  const put = (id: string, day: number) => {
    updateChildrenPlan(diet, plan(id), day);
    return diet.plans.plans?.map(({ planId, day: at }) => `${planId}${at}`).join(' ');
  };
  put('A', 1);
  put('B', 2);
  put('C', 9);
  expect(put('B', 3)).toBe('A1 C2 B3');
  expect(put('D', 1)).toBe('D1 A2 C3 B4');
});

test('removes an ingredient together with its descendants, unless other ingredients contain them', () => {
  const dinner = emptyMeal();
  const bread = recipe('bread', 100, 250, { children: { entities: { products: { flour: product('flour', 350) } } } });
  bread.ingredients.products = [{ productId: 'flour', ...portion(80) }];
  updateChildrenIngredient(dinner, product('egg', 150), 50, 2, 'product', 'meal');
  updateChildrenIngredient(dinner, bread, 50, 1, 'recipe', 'meal');
  expect(Object.keys(dinner.children?.entities?.products ?? {})).toEqual(['egg', 'flour']);
  updateChildrenIngredient(dinner, product('egg', 150), 50, 1, 'product', 'meal');
  expect(dinner.ingredients).toMatchObject({ products: [{ weight: 50 }], combined: { nutrients: { calories: 200 } } });

  removeChildrenIngredient(dinner, bread, 'recipe', 'meal');
  expect(dinner.children).toEqual({
    entities: { products: { egg: product('egg', 150) } },
    details: { total: 1, products: { length: 1, ids: ['egg'] }, recipes: { length: 0, ids: [] } },
  });
});

test('keeps the newer of two copies of a child, without its own children', () => {
  const old = recipe('r', 1, 1, { updatedAt: 1 });
  const fresh = recipe('r', 2, 2, { updatedAt: 2, children: {} });
  expect(combineEntities({ recipes: { r: old } }, { recipes: { r: fresh } }).recipes?.r).toEqual({
    ...recipe('r', 2, 2),
    updatedAt: 2,
  });
  expect(combineEntities({ recipes: { r: old } }, { recipes: { r: { ...fresh, updatedAt: 1 } } }).recipes?.r).toBe(old);
});

test('detects that a recipe would contain itself', () => {
  const holds = (id: string, recipeId: string) =>
    recipe(id, 1, 1, { ingredients: { recipes: [{ recipeId, ...portion(1) }] } });
  const recipes = { a: holds('a', 'b'), b: holds('b', 'c'), c: holds('c', 'a') };
  expect(isCircularRecipeChildren(recipes.a, 'c', { recipes })).toBe(true);
  expect(isCircularRecipeChildren(recipes.a, 'other', { recipes })).toBe(false);
});
