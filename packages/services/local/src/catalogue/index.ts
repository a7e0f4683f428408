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
import { createTranslate } from './languages.js';
import type { PictureName } from './pictures.js';
import { createProducts } from './products.js';
import { RECIPES, type RecipeSource } from './recipes.js';

const byName = <T extends { name: string }>(elements: readonly T[]) => {
  const index = new Map(elements.map((element) => [element.name, element]));
  return (name: string) => {
    const found = index.get(name);
    if (!found) throw new Error(`The catalogue has no "${name}"`);
    return found;
  };
};

/**
 * Converts a weight to portions, such as 1.25 pieces. If it is not a whole number of quarters of the usual portion (the
 * app's `PORTION_STEP`), returns one portion with this weight.
 */
function toPortions({ portions }: DietTrackerProduct, weight: number): [portionWeight: number, portionsNumber: number] {
  const usual = portions[0]?.weight ?? weight;
  return Number.isInteger((weight / usual) * 4) ? [usual, weight / usual] : [weight, 1];
}

/**
 * Returns the documents of the catalogue by collection. `foodNames` contains the synonyms by which a search also finds
 * a food.
 */
export function createCatalogue(address: string) {
  const translate = createTranslate();
  const { products, categories, names: foodNames } = createProducts(address, translate);
  const getProduct = byName(products);

  /** Describes a recipe, meal, plan or diet. Only its name is translated. */
  const describeDish = (source: { name: string; description: string; picture: PictureName }, index: number) => {
    const { name, description } = source;
    const langs = { name: translate('dishes', toId(name), name), description: { en: description } };
    return describe({ ...source, langs }, index, address);
  };

  const recipes = RECIPES.map((source: RecipeSource, index): DietTrackerRecipe => {
    const { servings, prep, cook, ingredients, steps, tags = [], utensils = [], note = '' } = source;
    const described = describeDish(source, index);
    const recipe = prepareRecipeDietTrackerBFF({
      ...described,
      langs: { ...described.langs, note: note && { en: note } },
      note,
      tags,
      utensils,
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
  const getRecipe = byName(recipes);

  const meals = MEALS.map((source: MealSource, index): DietTrackerMeal => {
    const meal = prepareMealDietTrackerBFF({ ...describeDish(source, index), types: source.kinds });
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
  const getMeal = byName(meals);

  const plans = PLANS.map((source: PlanSource, index): DietTrackerPlan => {
    const { goal, dietType, tips = [], tasks = [] } = source;
    const toInstruction = (type: 'tip' | 'task') => (description: string) => ({
      type,
      description,
      langs: { description: { en: description } },
    });
    const items = [...tips.map(toInstruction('tip')), ...tasks.map(toInstruction('task'))];
    const instructions = { items, length: items.length };
    const plan = preparePlanDietTrackerBFF({ ...describeDish(source, index), goal, dietType, instructions });
    for (const [kind, name] of Object.entries(source.meals) as [Meal, string][]) {
      const time = MEAL_START_TIMES[kind];
      updateChildrenMeal(plan, getMeal(name), kind, time, time);
    }
    return preparePlanDietTrackerBFF(plan);
  });
  const getPlan = byName(plans);

  const diets = DIETS.map((source: DietSource, index) => {
    const { goal, type } = source;
    const diet = prepareDietDietTrackerBFF({ ...describeDish(source, index), goal, type });
    for (const [day, name] of source.plans.entries()) updateChildrenPlan(diet, getPlan(name), day + 1);
    return prepareDietDietTrackerBFF(diet);
  });

  return { documents: { categories, products, recipes, meals, plans, diets }, foodNames };
}
