import {
  type ChildrenEntities,
  type Composition,
  type Plan,
  refreshElementChildrenEntities,
  refreshPlanChildrenEntities,
} from 'calculators';
import type { DietTrackerMeal, DietTrackerPlan, DietTrackerRecipe } from 'documents';

type Entities = object | null | undefined;

/** An element out of those of its ancestor, with its own children, which the ancestor holds too. */
const finder =
  <T>(kind: 'recipes' | 'meals' | 'plans', refresh: (element: T, source: ChildrenEntities) => ChildrenEntities) =>
  (id: string | undefined, entities: Entities): T | undefined => {
    const source = entities as ChildrenEntities | undefined;
    const element = (source?.[kind] as Record<string, T> | undefined)?.[id ?? ''];
    return element && source && ({ ...element, children: { entities: refresh(element, source) } } as T);
  };

const refreshIngredients = (element: unknown, source: ChildrenEntities) =>
  refreshElementChildrenEntities(element as Composition, source);

export const getRecipeFromEntities = finder<DietTrackerRecipe>('recipes', refreshIngredients);
export const getMealFromEntities = finder<DietTrackerMeal>('meals', refreshIngredients);
export const getPlanFromEntities = finder<DietTrackerPlan>('plans', (plan, source) =>
  refreshPlanChildrenEntities(plan as unknown as Plan, source),
);
