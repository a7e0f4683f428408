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

/** An element out of those of its ancestor, with its own children, which the ancestor holds too. */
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

/** The meals of a plan in the order of the day, each with the meal of the day that it is eaten as. */
export const getPlanMeals = ({ meals, children }: DietTrackerPlan) =>
  meals.meals
    .map(({ meal: type, mealId }) => ({ type, meal: children.entities.meals[mealId] as DietTrackerMeal }))
    .filter(({ meal }) => meal)
    .sort((a, b) => getMealTime(a.type) - getMealTime(b.type));
