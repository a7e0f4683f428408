import {
  type ChildrenEntities,
  type Composition,
  calculateCombinedMeals,
  type Plan,
  type Product,
  type Recipe,
  refreshElementChildrenEntities,
  removeChildrenIngredient,
  removeChildrenMeal,
  sumNutrients,
  updateChildrenIngredient,
  updateChildrenMeal,
  withChangedChild,
  withoutChildren,
} from 'calculators';
import { AppError, ERRORS, MEAL_START_TIMES, type Meal, Status } from 'core';
import {
  type DietTrackerDay,
  type DietTrackerMeal,
  type DietTrackerPlan,
  prepareDayDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
} from 'documents';
import type { Store } from '../../documents/store.js';
import { createId, now } from '../../signIn/tokens.js';
import { type Element, PROJECT } from './elements.js';

/** What the database shows, without the children of the plan. */
const DAYS = `${PROJECT}/days`;
/** The whole days. */
const WHOLE_DAYS = `${PROJECT}/wholeDays`;

const DAY = 86_400;
/** Somewhere it is tomorrow already. */
const EARLIEST_ZONE = 14 * 3600;

export type IngredientKind = 'product' | 'recipe';
export interface Ingredient {
  readonly kind: IngredientKind;
  readonly element: Product | Recipe;
  readonly portionWeight: number;
  readonly portionsNumber: number;
}

const getSlot = (day: DietTrackerDay, kind: Meal) => day.plan.meals.meals.find(({ meal }) => meal === kind);

/** A meal of the day's plan with its own children, which stand in the plan. */
function takeMeal({ plan }: DietTrackerDay, mealId: string): DietTrackerMeal {
  const entities = plan.children.entities as ChildrenEntities;
  const meal = entities.meals?.[mealId];
  if (!meal) throw new AppError(ERRORS.NOT_FOUND);
  return {
    ...meal,
    children: { entities: refreshElementChildrenEntities(meal, entities) },
  } as unknown as DietTrackerMeal;
}

const createMeal = (userId: string, types: readonly Meal[]) =>
  prepareMealDietTrackerBFF({ id: createId(15), userId, types, shallow: true, createdAt: now(), updatedAt: now() });

function mark(day: DietTrackerDay, mealId: string, status: Status) {
  day.meals = [...day.meals.filter(({ id }) => id !== mealId), { id: mealId, status }];
}

/** What each user has planned and eaten, by calendar day. */
export class Days {
  constructor(private readonly store: Store) {}

  get(id: string, userId: string): DietTrackerDay {
    const day = this.store.get(WHOLE_DAYS, id)?.data as DietTrackerDay | undefined;
    if (!day) throw new AppError(ERRORS.NOT_FOUND);
    if (day.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
    return prepareDayDietTrackerBFF(day);
  }

  /** The day of a date, a new one when nothing is recorded on it. */
  getByDate(date: unknown, userId: string): DietTrackerDay {
    const timestamp = Number(date);
    if (!Number.isInteger(timestamp / DAY)) throw new AppError(ERRORS.WRONG_DATA);
    for (const { data } of this.store.collection(WHOLE_DAYS).values())
      if (data.userId === userId && data.timestamp === timestamp) return prepareDayDietTrackerBFF(data);
    return prepareDayDietTrackerBFF({ id: createId(15), userId, timestamp, createdAt: now() });
  }

  save(day: DietTrackerDay): DietTrackerDay {
    const eaten = day.meals.filter(({ status }) => status === Status.active).map(({ id }) => id);
    const planned = calculateCombinedMeals(day.plan as unknown as Plan, eaten).nutrients;
    const saved = prepareDayDietTrackerBFF({
      ...day,
      nutrients: sumNutrients([
        [planned, 1],
        [day.otherMeal.ingredients.combined.nutrients, 1],
      ]),
      updatedAt: Math.max(now(), day.updatedAt + 1),
    });
    const shown = { ...saved, plan: withoutChildren(saved.plan) };
    this.store.commit([WHOLE_DAYS, day.id, saved], [DAYS, day.id, shown]);
    return saved;
  }

  remove(id: string, userId: string) {
    this.get(id, userId);
    this.store.commit([WHOLE_DAYS, id, null], [DAYS, id, null]);
  }

  clear(userId: string) {
    for (const { id, data } of [...this.store.collection(WHOLE_DAYS).values()])
      if (data.userId === userId) this.remove(id, userId);
  }

  /** Puts food into a meal of the day, or changes its portion there. What is recorded up to today counts as eaten. */
  addIngredient(day: DietTrackerDay, kind: Meal, ingredient: Ingredient) {
    const slot = getSlot(day, kind);
    if (kind === 'other') {
      if (!day.otherMeal.id) day.otherMeal = createMeal(day.userId, [kind]);
    } else if (!slot) {
      if (!day.plan.id) day.plan = preparePlanDietTrackerBFF({ id: createId(15), userId: day.userId, shallow: true });
      this.putMeal(day, createMeal(day.userId, [kind]), kind);
    }
    const mealId = kind === 'other' ? day.otherMeal.id : (getSlot(day, kind)?.mealId as string);
    if (kind !== 'other' && day.timestamp <= now() + EARLIEST_ZONE) mark(day, mealId, Status.active);
    return this.changeMeal(day, mealId, (meal) => {
      const { element, portionWeight, portionsNumber } = ingredient;
      updateChildrenIngredient(meal as Composition, element, portionWeight, portionsNumber, ingredient.kind, 'meal');
    });
  }

  removeIngredient(day: DietTrackerDay, kind: Meal, childKind: IngredientKind, id: string) {
    const mealId = kind === 'other' ? day.otherMeal.id : getSlot(day, kind)?.mealId;
    if (!mealId) throw new AppError(ERRORS.NOT_FOUND);
    return this.changeMeal(day, mealId, (meal) => {
      removeChildrenIngredient(meal as Composition, { id }, childKind, 'meal');
    });
  }

  /** Changes one meal of the day, or the food outside the plan. An improvised meal without food goes. */
  changeMeal(day: DietTrackerDay, mealId: string, change: (meal: DietTrackerMeal) => void) {
    const isOther = day.otherMeal.id === mealId;
    const meal = isOther ? structuredClone(day.otherMeal) : takeMeal(day, mealId);
    change(meal);
    const whole = prepareMealDietTrackerBFF({ ...meal, updatedAt: now() });
    if (isOther) return this.save({ ...day, otherMeal: whole });
    const { products, recipes } = whole.ingredients;
    const kind = day.plan.meals.meals.find((entry) => entry.mealId === mealId)?.meal as Meal;
    if (whole.shallow && !products.length && !recipes.length) {
      removeChildrenMeal(day.plan as unknown as Plan, { id: mealId });
      day.meals = day.meals.filter(({ id }) => id !== mealId);
    } else this.putMeal(day, whole, kind);
    return this.save(day);
  }

  /** Changes the day's plan or one of its meals, which belong to this day alone. */
  change(day: DietTrackerDay, kind: 'meal' | 'plan', id: string, edit: (element: Element) => Element): object {
    if (kind === 'plan') return this.save({ ...day, plan: edit(day.plan as never) as never }).plan;
    let changed: object = {};
    this.changeMeal(day, id, (meal) => {
      changed = Object.assign(meal, edit(meal as never));
    });
    return changed;
  }

  /** Carries a changed product or recipe into the day's meals that have it. */
  carryInto(day: DietTrackerDay, kind: IngredientKind, child: Element) {
    const key = kind === 'product' ? 'products' : 'recipes';
    const meals = [...Object.values(day.plan.children.entities.meals), day.otherMeal];
    const holders = meals.filter(({ ingredients }) =>
      ingredients[key].some((entry) => entry[`${kind}Id`] === child.id),
    );
    holders.reduce(
      (changed, { id }) =>
        this.changeMeal(changed, id, (meal) => {
          Object.assign(meal, withChangedChild(meal as never, 'meal', key, child));
        }),
      day,
    );
  }

  private putMeal(day: DietTrackerDay, meal: DietTrackerMeal, kind: Meal) {
    const time = MEAL_START_TIMES[kind];
    updateChildrenMeal(day.plan as unknown as Plan, meal as unknown as Composition, kind, time, time);
  }

  setStatus(day: DietTrackerDay, kind: Meal, status: Status) {
    if (status !== Status.active && status !== Status.removed) throw new AppError(ERRORS.WRONG_DATA);
    for (const { meal, mealId } of day.plan.meals.meals) if (meal === kind) mark(day, mealId, status);
    return this.save(day);
  }

  /** Plans a day. Each day has meals of its own, so that food added to one shows on no other; what is eaten stays. */
  attachPlan(day: DietTrackerDay, source: DietTrackerPlan, diet = { id: '', day: 1 }) {
    const eaten = new Set(day.meals.filter(({ status }) => status === Status.active).map(({ id }) => id));
    const kept = day.plan.meals.meals.filter(({ mealId }) => eaten.has(mealId));
    const planned: DietTrackerDay = {
      ...day,
      diet,
      meals: day.meals.filter(({ id }) => eaten.has(id)),
      plan: preparePlanDietTrackerBFF({
        ...withoutChildren(source),
        id: createId(15),
        baseId: source.id,
        userId: day.userId,
        public: false,
        meals: {},
      }),
    };
    for (const { meal: kind, mealId } of source.meals.meals)
      if (!kept.some(({ meal }) => meal === kind)) {
        const meal = takeMeal({ plan: source } as DietTrackerDay, mealId);
        this.putMeal(planned, { ...meal, id: createId(15), baseId: mealId, userId: day.userId }, kind);
      }
    for (const { meal: kind, mealId } of kept) this.putMeal(planned, takeMeal(day, mealId), kind);
    return this.save(planned);
  }
}
