import {
  calculateCombinedMeals,
  holds,
  type Product,
  type Recipe,
  refreshElementChildrenEntities,
  removeChildrenIngredient,
  removeChildrenMeal,
  sumNutrients,
  updateChildrenIngredient,
  updateChildrenMeal,
  withoutChildren,
} from 'calculators';
import { AppError, DAY_S, ERRORS, MEAL_START_TIMES, type Meal, Status } from 'core';
import {
  type DietTrackerDay,
  type DietTrackerMeal,
  type DietTrackerPlan,
  type DietTrackerUser,
  prepareDayDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
} from 'documents';
import type { Store } from '../../documents/store.js';
import { createId, now } from '../../signIn/tokens.js';
import type { Element, Elements } from './elements.js';
import { type ChildKind, type ElementKind, KINDS, PROJECT } from './kinds.js';
import { USERS } from './users.js';

/** The days that clients read from Firestore, without the meals and foods of their plans. */
const DAYS = `${PROJECT}/days`;
/** The same days with the meals and foods of their plans, which the REST API returns. */
const WHOLE_DAYS = `${PROJECT}/wholeDays`;

export type IngredientKind = 'product' | 'recipe';
export interface Ingredient {
  readonly kind: IngredientKind;
  readonly element: Product | Recipe;
  readonly portionWeight: number;
  readonly portionsNumber: number;
}

const getSlot = (day: DietTrackerDay, kind: Meal) => day.plan.meals.meals.find(({ meal }) => meal === kind);

function getMealWithChildren(plan: DietTrackerPlan, mealId: string): DietTrackerMeal {
  const { entities } = plan.children;
  const meal = entities.meals[mealId]!;
  return { ...meal, children: { entities: refreshElementChildrenEntities(meal, entities) } } as DietTrackerMeal;
}

const getMealById = (day: DietTrackerDay, id: string) =>
  day.otherMeal.id === id ? day.otherMeal : getMealWithChildren(day.plan, id);

/** Copies a plan or meal for a single day, so that changes don't affect the original or other days. */
export const copyForDay = <T extends { id: string }>(meal: T, userId: string): T => ({
  ...meal,
  id: createId(15),
  baseId: meal.id,
  userId,
  ownerId: '',
  public: false,
});

const hasFood = ({ ingredients: { products, recipes } }: DietTrackerMeal) => products.length + recipes.length > 0;

const createMeal = (userId: string, types: readonly Meal[]) =>
  prepareMealDietTrackerBFF({ id: createId(15), userId, types, shallow: true, createdAt: now(), updatedAt: now() });

function setMealStatus(day: DietTrackerDay, mealId: string, status: Status) {
  day.meals = [...day.meals.filter(({ id }) => id !== mealId), { id: mealId, status }];
}

function putMeal(day: DietTrackerDay, meal: DietTrackerMeal, kind: Meal) {
  const time = MEAL_START_TIMES[kind];
  updateChildrenMeal(day.plan, meal, kind, time, time);
}

/**
 * Replaces a meal of the day. An emptied meal stays, because the user may be about to fill it again, but it no longer
 * counts as eaten.
 */
function replaceMeal(day: DietTrackerDay, changed: DietTrackerMeal) {
  const meal = prepareMealDietTrackerBFF({ ...changed, updatedAt: Math.max(now(), changed.updatedAt + 1) });
  if (!hasFood(meal)) day.meals = day.meals.filter(({ id }) => id !== meal.id);
  const entry = day.plan.meals.meals.find(({ mealId }) => mealId === meal.id);
  if (entry) putMeal(day, meal, entry.meal);
  else day.otherMeal = meal;
  return meal;
}

/** Whether a plan or meal exists only as a part of this day. */
const IS_PART: Readonly<Partial<Record<ElementKind, (day: DietTrackerDay, id: string) => boolean>>> = {
  plan: (day, id) => day.plan.id === id,
  meal: (day, id) => day.otherMeal.id === id || Object.hasOwn(day.plan.children.entities.meals, id),
};

export const getPart = (day: DietTrackerDay, kind: ElementKind, id: string) =>
  kind === 'plan' ? day.plan : getMealById(day, id);

/** The days of all users, with the food that they have planned and eaten. */
export class Days {
  constructor(
    private readonly store: Store,
    private readonly elements: Elements,
  ) {}

  private *listOwn(userId: string) {
    for (const { data } of [...this.store.collection(WHOLE_DAYS).values()])
      if (data.userId === userId) yield data as DietTrackerDay;
  }

  get(id: string, userId: string): DietTrackerDay {
    const day = this.store.get(WHOLE_DAYS, id)?.data as DietTrackerDay | undefined;
    if (!day) throw new AppError(ERRORS.NOT_FOUND);
    if (day.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
    return prepareDayDietTrackerBFF(day);
  }

  getPlan(dayId: string, planId: string, userId: string): DietTrackerPlan {
    const { plan } = this.get(dayId, userId);
    if (plan.id !== planId) throw new AppError(ERRORS.NOT_FOUND);
    return plan;
  }

  /** Returns the day with this date (its start in UTC, in seconds), or a new one that is not stored yet. */
  getByDate(date: unknown, userId: string): DietTrackerDay {
    const timestamp = Number(date);
    if (!Number.isInteger(timestamp / DAY_S)) throw new AppError(ERRORS.WRONG_DATA);
    for (const day of this.listOwn(userId)) if (day.timestamp === timestamp) return prepareDayDietTrackerBFF(day);
    return prepareDayDietTrackerBFF({ id: createId(15), userId, timestamp, createdAt: now() });
  }

  /** Calculates the totals of a day and stores it. */
  save(day: DietTrackerDay): DietTrackerDay {
    const meals = day.meals.filter(({ id }) => day.plan.meals.meals.some(({ mealId }) => mealId === id));
    const eaten = meals.filter(({ status }) => status === Status.active).map(({ id }) => id);
    const planned = calculateCombinedMeals(day.plan, eaten).nutrients;
    const saved = prepareDayDietTrackerBFF({
      ...day,
      meals,
      nutrients: sumNutrients([
        [planned, 1],
        [day.otherMeal.ingredients.combined.nutrients, 1],
      ]),
      updatedAt: Math.max(now(), day.updatedAt + 1),
    });
    const shown = { ...saved, plan: withoutChildren(saved.plan) };
    this.store.commit([WHOLE_DAYS, day.id, saved], [DAYS, day.id, shown]);
    this.updateStatistic(day.userId);
    return saved;
  }

  /** Updates the user's statistic: the number of days with food, and the length of the latest streak. */
  private updateStatistic(userId: string) {
    const user = this.store.get(USERS, userId)?.data as DietTrackerUser | undefined;
    if (!user) return;
    const dates = [...this.listOwn(userId)]
      .filter(({ nutrients }) => nutrients.calories > 0)
      .map(({ timestamp }) => timestamp)
      .sort((a, b) => b - a);
    const [latestTimestamp = 0] = dates;
    const { tracked, strikes } = user.statistic;
    if (dates.length === tracked && latestTimestamp === strikes.latestTimestamp) return;
    const length = dates.filter((date, i) => date === latestTimestamp - i * DAY_S).length;
    const statistic = { tracked: dates.length, strikes: { length, latestTimestamp } };
    this.store.commit([USERS, userId, { ...user, statistic }]);
  }

  remove(id: string, userId: string) {
    this.get(id, userId);
    this.store.commit([WHOLE_DAYS, id, null], [DAYS, id, null]);
    this.updateStatistic(userId);
  }

  clear(userId: string) {
    for (const { id } of this.listOwn(userId)) this.remove(id, userId);
  }

  /** Adds food to the day's first meal of a kind, such as the first snack. Creates the meal if there is none. */
  addIngredient(day: DietTrackerDay, kind: Meal, ingredient: Ingredient, today: number) {
    if (kind === 'other') {
      if (!day.otherMeal.id) day.otherMeal = createMeal(day.userId, [kind]);
    } else if (!getSlot(day, kind)) {
      if (!day.plan.id) day.plan = preparePlanDietTrackerBFF({ id: createId(15), userId: day.userId, shallow: true });
      putMeal(day, createMeal(day.userId, [kind]), kind);
    }
    const mealId = kind === 'other' ? day.otherMeal.id : (getSlot(day, kind)?.mealId as string);
    return this.addToMeal(day, mealId, ingredient, today);
  }

  /**
   * Adds food to a meal of the day, or changes its portion if the meal already contains it. Marks the meal as eaten,
   * unless the day is in the future. `otherMeal` always counts as eaten.
   */
  addToMeal(day: DietTrackerDay, mealId: string, ingredient: Ingredient, today: number) {
    if (mealId !== day.otherMeal.id && day.timestamp <= today) setMealStatus(day, mealId, Status.active);
    const { element, portionWeight, portionsNumber } = ingredient;
    const meal = getMealById(day, mealId);
    updateChildrenIngredient(meal, element, portionWeight, portionsNumber, ingredient.kind, 'meal');
    replaceMeal(day, meal);
    return this.save(day);
  }

  removeIngredient(day: DietTrackerDay, kind: Meal, childKind: IngredientKind, id: string) {
    const mealId = kind === 'other' ? day.otherMeal.id : getSlot(day, kind)?.mealId;
    if (!mealId) throw new AppError(ERRORS.NOT_FOUND);
    const meal = getMealById(day, mealId);
    removeChildrenIngredient(meal, { id }, childKind, 'meal');
    replaceMeal(day, meal);
    return this.save(day);
  }

  setStatus(day: DietTrackerDay, kind: Meal, status: Status) {
    if (status !== Status.active && status !== Status.removed) throw new AppError(ERRORS.WRONG_DATA);
    for (const { meal, mealId } of day.plan.meals.meals) if (meal === kind) setMealStatus(day, mealId, status);
    return this.save(day);
  }

  /** Copies a plan and its meals to a day. A meal that was eaten stays, and replaces the plan's meal of that kind. */
  attachPlan(day: DietTrackerDay, source: DietTrackerPlan, diet = { id: '', day: 1 }) {
    const eaten = new Set(day.meals.filter(({ status }) => status === Status.active).map(({ id }) => id));
    const kept = day.plan.meals.meals.filter(
      ({ mealId }) => eaten.has(mealId) && hasFood(getMealWithChildren(day.plan, mealId)),
    );
    const plan = preparePlanDietTrackerBFF({ ...copyForDay(withoutChildren(source), day.userId), meals: {} });
    // If the plan has no meals, mark it as `shallow`, so that the app shows the default meals for the day. Otherwise it
    // would show only the meal in which the user first records food.
    if (!source.meals.meals.length && (day.plan.shallow || !kept.length)) plan.shallow = true;
    const planned: DietTrackerDay = { ...day, diet, plan };
    for (const { meal: kind, mealId } of source.meals.meals)
      if (!kept.some(({ meal }) => meal === kind))
        putMeal(planned, copyForDay(getMealWithChildren(source, mealId), day.userId), kind);
    for (const { meal: kind, mealId } of kept) putMeal(planned, getMealWithChildren(day.plan, mealId), kind);
    return this.save(planned);
  }

  /** Returns the day that a plan or meal is a part of, or `undefined`. */
  findHolder(kind: ElementKind, id: string, userId: string) {
    for (const day of this.listOwn(userId)) if (IS_PART[kind]?.(day, id)) return prepareDayDietTrackerBFF(day);
    return undefined;
  }

  changePart(day: DietTrackerDay, kind: ElementKind, id: string, edit: (element: Element) => Element): object {
    const part = edit(getPart(day, kind, id));
    if (kind === 'plan') return this.save({ ...day, plan: part as DietTrackerPlan }).plan;
    const meal = replaceMeal(day, part as DietTrackerMeal);
    this.save(day);
    return meal;
  }

  removePart(day: DietTrackerDay, kind: ElementKind, id: string) {
    if (kind === 'plan') return this.attachPlan(day, preparePlanDietTrackerBFF({ shallow: true }));
    if (day.otherMeal.id === id) day.otherMeal = prepareMealDietTrackerBFF({});
    else removeChildrenMeal(day.plan, { id });
    return this.save(day);
  }

  private listHolders(kind: ChildKind, id: string, userId: string) {
    const { collection } = KINDS[kind];
    return [...this.listOwn(userId)].filter(({ plan, otherMeal }) =>
      [plan, otherMeal].some((holder) => holds(holder, collection, id)),
    );
  }

  isUsed(kind: ChildKind, id: string, userId: string) {
    return this.listHolders(kind, id, userId).length > 0;
  }

  /**
   * Updates a changed product or recipe in the user's days, and recalculates the total of each day. The app updates
   * the plans of these days in its store itself, but takes the totals of the days from the backend.
   */
  update(kind: ElementKind, id: string, userId: string) {
    if (kind !== 'product' && kind !== 'recipe') return;
    for (const stored of this.listHolders(kind, id, userId)) {
      const day = prepareDayDietTrackerBFF(stored);
      const mealIds = [day.otherMeal.id, ...day.plan.meals.meals.map((entry) => entry.mealId)];
      // Read all meals before replacing any. The meals of a plan share one copy of each food, so after the first
      // replacement, the others would look up to date and keep their old totals.
      for (const meal of mealIds.map((mealId) => getMealById(day, mealId))) {
        const current = this.elements.withCurrentChildren('meal', meal, userId);
        if (current !== meal) replaceMeal(day, current);
      }
      this.save(day);
    }
  }
}
