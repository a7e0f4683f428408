import { configureStore } from '@reduxjs/toolkit';
import {
  prepareDayDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  prepareProductDietTrackerBFF,
  prepareRecipeDietTrackerBFF,
} from 'documents';
import { rootReducer } from './rootReducer';

const createStore = () =>
  configureStore({
    reducer: rootReducer,
    // On slow machines, `immutableCheck` would warn that it takes long.
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: { warnAfter: Infinity } }),
  });
let store: ReturnType<typeof createStore>;
beforeEach(() => {
  store = createStore();
});

const succeed = (type: string, result: object) =>
  store.dispatch({ type: `${type}_SUCCESS`, payload: { requestId: 'r', result } });

const product = (calories: number) => prepareProductDietTrackerBFF({ id: 'p', nutrients: { calories }, updatedAt: 1 });
const ingredients = { products: [{ productId: 'p', portionWeight: 200, portionsNumber: 1, weight: 200 }] };
const children = { entities: { products: { p: product(50) } } };
const meal = prepareMealDietTrackerBFF({ id: 'm', ingredients, children });
const recipe = (id: string, alias: string) =>
  prepareRecipeDietTrackerBFF({ id, servings: 4, portions: [{ alias, weight: 1 }], ingredients, children });

test('updates a changed child and the totals in all forks that contain it', () => {
  succeed('MEAL_FORK_READ', { meal });
  succeed('RECIPE_FORK_READ', { recipe: recipe('r', 'serving') });
  const { persist } = store.getState().mealsForks.byId.m as { persist: number };
  succeed('PRODUCT_UPDATE', { product: product(100) });
  const { mealsForks, recipesForks, productsForks } = store.getState();
  expect(mealsForks.byId.m).toMatchObject({ persist, ingredients: { combined: { nutrients: { calories: 200 } } } });
  expect(recipesForks.byId.r).toMatchObject({
    ingredients: { combined: { totalWeight: 50, nutrients: { calories: 50 } } },
    portions: [{ alias: 'serving', weight: 50 }],
  });
  expect(productsForks.byId.p?.nutrients.calories).toBe(100);
});

test('requests a fork again if it contains a changed child indirectly, or if a child was removed', () => {
  const plan = preparePlanDietTrackerBFF({
    id: 'pl',
    meals: { meals: [{ mealId: 'm', meal: 'lunch' }] },
    children: { entities: { meals: { m: meal }, products: { p: product(50) } } },
  });
  const getStamp = () => store.getState().plansForks.byId.pl?.persist;
  for (const [type, result, isRead] of [
    ['MEAL_UPDATE', { meal }, false],
    ['PRODUCT_UPDATE', { product: product(100) }, true],
    ['PRODUCT_REMOVE', { productId: 'p' }, true],
  ] as const) {
    succeed('PLAN_FORK_READ', { plan });
    succeed(type, result);
    expect([type, getStamp() === 0]).toEqual([type, isRead]);
  }
});

test('reports a fork that cannot be recalculated and keeps it as it was, but updates the others', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  succeed('RECIPE_FORK_READ', { recipe: recipe('broken', 'cup') });
  succeed('MEAL_FORK_READ', { meal });
  const broken = store.getState().recipesForks.byId.broken;
  succeed('PRODUCT_UPDATE', { product: product(100) });
  expect(store.getState().recipesForks.byId.broken).toBe(broken);
  expect(store.getState().mealsForks.byId.m?.ingredients.combined.nutrients.calories).toBe(200);
  expect(warn.mock.calls).toEqual([[expect.any(Error)]]);
  warn.mockRestore();
});

test('marks a removed child, drops a removed day, and replaces a changed plan as a whole', () => {
  const plan = preparePlanDietTrackerBFF({
    id: 'pl',
    meals: { meals: [{ mealId: 'm', meal: 'lunch' }] },
    children: { entities: { meals: { m: meal }, products: { p: product(50) } } },
  });
  succeed('DAY_FORK_READ', { day: prepareDayDietTrackerBFF({ id: 'd', plan }) });
  const getPlan = () => store.getState().daysForks.byId.d?.plan;
  succeed('PRODUCT_REMOVE', { productId: 'p' });
  expect(getPlan()?.children.entities.products.p?.deleted).toBe(true);
  succeed('PLAN_UPDATE', { plan: preparePlanDietTrackerBFF({ id: 'pl', name: 'New' }) });
  expect(getPlan()).toMatchObject({ name: 'New', meals: { meals: [] } });
  succeed('DAY_REMOVE', { dayId: 'd' });
  expect(store.getState().daysForks).toMatchObject({ byId: {}, allIds: [] });
});

test('keeps the latest state of a day if an earlier response arrives late', () => {
  const day = (updatedAt: number) => ({ day: prepareDayDietTrackerBFF({ id: 'd', updatedAt }) });
  succeed('DAY_FORK_READ', day(1));
  succeed('DAY_UPDATE_INGREDIENTS_PRODUCT', day(3));
  succeed('DAY_FORK_READ', day(2));
  expect(store.getState().daysForks.byId.d?.updatedAt).toBe(3);
});

test('requests a fork again if a day contains a newer copy of it', () => {
  const plan = preparePlanDietTrackerBFF({ id: 'pl', children: { entities: { products: { p: product(50) } } } });
  const getStamp = () => store.getState().productsForks.byId.p?.persist;
  succeed('PRODUCT_FORK_READ', { product: product(50) });
  succeed('DAY_FORK_READ', { day: prepareDayDietTrackerBFF({ id: 'd', plan }) });
  expect(getStamp()).toBeGreaterThan(0);
  succeed('PRODUCT_FORK_READ', { product: { ...product(50), updatedAt: 0 } });
  succeed('DAY_FORK_READ', { day: prepareDayDietTrackerBFF({ id: 'd', plan }) });
  expect(getStamp()).toBe(0);
});

test('drops all forks when the account is reset', () => {
  const fresh = store.getState();
  succeed('MEAL_FORK_READ', { meal });
  succeed('PLAN_FORK_BIT_READ', { plan: preparePlanDietTrackerBFF({ id: 'pl' }) });
  succeed('USER_RESET', {});
  const { mealsForks, planForksBits } = fresh;
  expect(store.getState()).toMatchObject({ mealsForks, planForksBits });
});

test('keeps forks that an action does not affect', () => {
  succeed('MEAL_FORK_READ', { meal });
  const before = store.getState();
  succeed('PRODUCT_UPDATE', { product: { ...product(9), id: 'other' } });
  expect(store.getState().mealsForks).toBe(before.mealsForks);
  succeed('MEAL_LOOKUP', { allIds: [] });
  expect(store.getState().mealsForks).toBe(before.mealsForks);
});
