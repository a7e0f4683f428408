import {
  type ChildrenEntities,
  type Composition,
  refreshElementChildrenEntities,
  refreshPlanChildrenEntities,
} from 'calculators';
import { getOwn } from 'core';
import type { DietTrackerMeal, DietTrackerPlan, DietTrackerRecipe } from 'documents';
import { getMealTime } from '../data/common/vocabulary';

type Entities = object | null | undefined;

/**
 * Creates a function that finds an element among the `children` of an ancestor. These also contain the children of
 * the element, which the function adds to it.
 */
const finder =
  <T>(kind: 'recipes' | 'meals' | 'plans', refresh: (element: T, source: ChildrenEntities) => ChildrenEntities) =>
  (id: string | undefined, entities: Entities): T | undefined => {
    const source = entities as ChildrenEntities | undefined;
    const element = getOwn(source?.[kind] as Record<string, T> | undefined, id);
    return element && source && ({ ...element, children: { entities: refresh(element, source) } } as T);
  };

const refreshIngredients = (element: unknown, source: ChildrenEntities) =>
  refreshElementChildrenEntities(element as Composition, source);

export const getRecipeFromEntities = finder<DietTrackerRecipe>('recipes', refreshIngredients);
export const getMealFromEntities = finder<DietTrackerMeal>('meals', refreshIngredients);
export const getPlanFromEntities = finder<DietTrackerPlan>('plans', (plan, source) =>
  refreshPlanChildrenEntities(plan, source),
);

/** Returns the meals of a plan in the order of the day. `type` is the meal of the day, for example breakfast. */
export const getPlanMeals = ({ meals, children }: DietTrackerPlan) =>
  meals.meals
    .map(({ meal: type, mealId }) => ({ type, meal: children.entities.meals[mealId] as DietTrackerMeal }))
    .filter(({ meal }) => meal)
    .sort((a, b) => getMealTime(a.type) - getMealTime(b.type));
