import {
  updateChildrenIngredient,
  updateChildrenMeal,
  updateChildrenPlan,
  updateRecipeServingPortion,
} from 'calculators';
import { MEAL_START_TIMES, type Meal, SERVING_PORTION_ALIAS } from 'core';
import {
  type DietTrackerMeal,
  type DietTrackerPlan,
  type DietTrackerProduct,
  type DietTrackerRecipe,
  prepareDietDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  prepareRecipeDietTrackerBFF,
} from 'documents';
import { DIETS, type DietSource, MEALS, type MealSource, PLANS, type PlanSource } from './days.js';
import { describe, toId } from './describe.js';
import { type Compositions, createProducts } from './products.js';
import { RECIPES, type RecipeSource } from './recipes.js';

const byId = <T extends { id: string }>(elements: readonly T[]) => {
  const index = new Map(elements.map((element) => [element.id, element]));
  return (name: string) => {
    const found = index.get(toId(name));
    if (!found) throw new Error(`The catalogue has no "${name}"`);
    return found;
  };
};

/** A weight as a number of the food's usual portions, where it comes out even. */
function toPortions({ portions }: DietTrackerProduct, weight: number): [portionWeight: number, portionsNumber: number] {
  const usual = portions[0]?.weight ?? weight;
  return Number.isInteger((weight / usual) * 4) ? [usual, weight / usual] : [weight, 1];
}

/** All that the catalogue holds, by collection. Every total is worked out as the app does it. */
export function createCatalogue(compositions: Compositions, address: string) {
  const { products, categories } = createProducts(compositions, address);
  const getProduct = byId(products);

  const recipes = RECIPES.map((source: RecipeSource, index): DietTrackerRecipe => {
    const { servings, prep, cook, ingredients, steps } = source;
    const recipe = prepareRecipeDietTrackerBFF({
      ...describe(source, index, address),
      servings,
      times: { prep, cook, wait: 0, total: prep + cook },
      cookingLevel: source.level ?? 'easy',
      preferredMeals: source.meals,
      recipeTypes: source.types ?? [],
      cuisines: source.cuisine ? [source.cuisine] : [],
      dietTypes: source.diets,
      dietPreferences: source.preferences ?? [],
      steps: {
        items: steps.map((description) => ({
          description,
          langs: { description: { en: description } },
          previewUrl: '',
        })),
        length: steps.length,
      },
      portions: [{ alias: SERVING_PORTION_ALIAS, name: 'Serving', langs: { name: { en: 'Serving' } }, weight: 0 }],
    });
    for (const [name, weight] of Object.entries(ingredients)) {
      const product = getProduct(name);
      updateChildrenIngredient(recipe, product, ...toPortions(product, weight), 'product', 'recipe', 1 / servings);
    }
    updateRecipeServingPortion(recipe);
    return prepareRecipeDietTrackerBFF(recipe);
  });
  const getRecipe = byId(recipes);

  const meals = MEALS.map((source: MealSource, index): DietTrackerMeal => {
    const meal = prepareMealDietTrackerBFF({ ...describe(source, index, address), types: source.kinds });
    for (const [name, number] of Object.entries(source.recipes ?? {})) {
      const recipe = getRecipe(name);
      const { totalWeight } = recipe.ingredients.combined;
      updateChildrenIngredient(meal, recipe, totalWeight, number, 'recipe', 'meal');
    }
    for (const [name, weight] of Object.entries(source.foods ?? {})) {
      const product = getProduct(name);
      updateChildrenIngredient(meal, product, ...toPortions(product, weight), 'product', 'meal');
    }
    return prepareMealDietTrackerBFF(meal);
  });
  const getMeal = byId(meals);

  const plans = PLANS.map((source: PlanSource, index): DietTrackerPlan => {
    const { goal, dietType } = source;
    const plan = preparePlanDietTrackerBFF({ ...describe(source, index, address), goal, dietType });
    for (const [kind, name] of Object.entries(source.meals) as [Meal, string][]) {
      const time = MEAL_START_TIMES[kind];
      updateChildrenMeal(plan, getMeal(name), kind, time, time);
    }
    return preparePlanDietTrackerBFF(plan);
  });
  const getPlan = byId(plans);

  const diets = DIETS.map((source: DietSource, index) => {
    const { goal, type } = source;
    const diet = prepareDietDietTrackerBFF({ ...describe(source, index, address), goal, type });
    for (const [day, name] of source.plans.entries()) updateChildrenPlan(diet, getPlan(name), day + 1);
    return prepareDietDietTrackerBFF(diet);
  });

  return { categories, products, recipes, meals, plans, diets };
}
