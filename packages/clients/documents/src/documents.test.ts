import {
  createChatConnectionBFF,
  createFastItemFastingBFF,
  currentFastItemFastingBFF,
  defaultDayDietTrackerBFF,
  defaultProductForkDietTrackerBFF,
  defaultUserGlobalBFF,
  listArticleBlogBFF,
  prepareDayDietTrackerBFF,
  prepareDietDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  prepareProductDietTrackerBFF,
  prepareRecipeDietTrackerBFF,
  prepareUserDietTrackerBFF,
  prepareUserGlobalBFF,
  removeProductDietTrackerBFF,
  searchDietTrackerDietBFF,
  withDefaults,
} from '.';

test('adds the missing fields of an account, with separate objects for each weekday', () => {
  const user = prepareUserGlobalBFF({ auth: { email: 'a@b.c', providers: ['google'] }, profile: null, extra: 1 });
  expect(user).toMatchObject({
    auth: { email: 'a@b.c', verified: false, providers: ['google'] },
    profile: null,
    extra: 1,
  });
  user.common.days.monday.times.start = 5;
  expect(user.common.days.tuesday.times.start).toBe(0);
  expect(prepareUserGlobalBFF({})).toEqual(defaultUserGlobalBFF);
});

test('replaces damaged objects and arrays of a document with their defaults, and keeps the rest', () => {
  const damaged = { id: 'd', nutrients: { calories: 105, macro: null }, meals: null, plan: { children: 'x' }, more: 1 };
  const day = withDefaults(prepareDayDietTrackerBFF(damaged), defaultDayDietTrackerBFF);
  const { nutrients, plan } = defaultDayDietTrackerBFF;
  expect(day).toMatchObject({ id: 'd', nutrients: { calories: 105, macro: nutrients.macro }, meals: [], more: 1 });
  expect(day.plan.children).toEqual(plan.children);
});

test('keeps the stored fields of a meal slot and adds the missing ones', () => {
  const { settings } = prepareUserDietTrackerBFF({
    settings: { days: { monday: { meals: { lunch: { time: 43200 } } } } },
  });
  expect(settings.days.monday.meals.lunch).toEqual({
    time: 43200,
    nutrients: { calories: 0, carbs: 0, fats: 0, proteins: 0 },
  });
  expect(settings.notifications.enabled).toBe(true);
});

describe('the children of an element', () => {
  test('get all missing fields, but no children of their own', () => {
    const recipe = prepareRecipeDietTrackerBFF({
      children: {
        entities: {
          products: { p: { id: 'p', nutrients: { calories: 50 } } },
          recipes: { r: { id: 'r', children: { entities: { products: { x: {} } } } } },
        },
      },
    });
    expect(recipe.children.entities.products.p).toEqual(
      prepareProductDietTrackerBFF({ id: 'p', nutrients: { calories: 50 } }),
    );
    expect(recipe.children.entities.recipes.r).toMatchObject({ id: 'r', ingredients: { products: [] } });
    expect(recipe.children.entities.recipes.r).not.toHaveProperty('children');

    const diet = prepareDietDietTrackerBFF({ children: { entities: { plans: { a: { id: 'a' } } } } });
    expect(diet.children.entities.plans.a?.meals.combined.nutrients.calories).toBe(0);
  });

  test.each([null, 'text', [1], { details: null, entities: null }, { entities: { meals: null, recipes: 5 } }])(
    'are replaced with empty ones if they are damaged: %j',
    (children) => {
      expect(preparePlanDietTrackerBFF({ children }).children).toEqual(preparePlanDietTrackerBFF({}).children);
    },
  );

  test('are kept if their kind is unknown', () => {
    const meal = prepareMealDietTrackerBFF({ children: { entities: { sauces: { s: { id: 's' } } } } });
    expect(meal.children.entities).toEqual({ products: {}, recipes: {}, sauces: { s: { id: 's' } } });
  });

  test('become empty elements if they are null', () => {
    const meal = prepareMealDietTrackerBFF({ children: { entities: { products: { p: null } } } });
    expect(meal.children.entities.products.p).toEqual(prepareProductDietTrackerBFF({}));
  });
});

test('adds a plan to every day, but leaves the products in a plan as they are', () => {
  const products = { p: { nutrients: { calories: 50 } } };
  const day = prepareDayDietTrackerBFF({ plan: { id: 'x', children: { entities: { products } } } });
  expect(day.plan).toMatchObject({ id: 'x', day: 1, meals: { combined: { nutrients: { calories: 0 } } } });
  expect(day.plan.children.entities.products).toEqual(products);
  expect(prepareDayDietTrackerBFF({})).toMatchObject({ plan: { id: '' }, diet: { id: '', day: 1 } });
  expect(prepareDayDietTrackerBFF({ plan: null, otherMeal: null })).toEqual(prepareDayDietTrackerBFF({}));
});

test('creates response bodies', () => {
  expect(listArticleBlogBFF([])).toEqual({ ok: true, articleList: [] });
  expect(removeProductDietTrackerBFF('p')).toEqual({ ok: true, productId: 'p' });
  const counts = { page: 1, pages: 2, paginatedForks: 3, paginatedBase: 4 };
  expect(searchDietTrackerDietBFF({ dietList: [{ id: 'd' }], ...counts })).toMatchObject({
    ok: true,
    dietList: [{ id: 'd', type: 'classic' }],
    ...counts,
  });
  expect(createChatConnectionBFF('c', 'r', false)).toEqual({
    ok: true,
    chatId: 'c',
    runId: 'r',
    chat: null,
    completed: false,
  });
  expect(Object.keys(defaultProductForkDietTrackerBFF).slice(-2)).toEqual(['ownerId', 'productId']);
});

test('adds missing fields to every fast in the response, including those that a new fast affects', () => {
  const { fastItem, sideEffects } = createFastItemFastingBFF(
    { id: 'i', type: 'plan' },
    { start: { id: 'p' }, finish: { reason: 'new' }, customs: [{ id: 'c' }], other: 1 },
  );
  expect(fastItem).toMatchObject({ id: 'i', finished: false });
  expect(sideEffects).toMatchObject({
    start: { id: 'p', days: [] },
    finish: { reason: 'new', finish: null },
    customs: [{ id: 'c', fast: { hours: 0 } }],
    other: 1,
  });
  const current = currentFastItemFastingBFF(null, { fast: {} });
  expect(current).toMatchObject({ fastItem: null, sideEffects: { fast: { hours: 0 }, lastItem: null } });
});
