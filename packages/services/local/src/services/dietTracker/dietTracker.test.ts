/** @jest-environment node */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DAY_S, HOUR_S } from 'core';
import { start } from '../../server';

const today = Math.floor(Date.now() / 1000 / DAY_S) * DAY_S;
const file = join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl');

let services: Awaited<ReturnType<typeof start>>;
beforeAll(async () => {
  services = await start({ port: 0, file });
});
afterAll(() => services.stop());

async function post(path: string, init: RequestInit) {
  const reply = await fetch(`http://127.0.0.1:${services.port}/${path}`, { method: 'POST', ...init });
  return { status: reply.status, ...(await reply.json()) };
}

async function register() {
  const { idToken } = await post('identitytoolkit.googleapis.com/v1/accounts:signUp?key=local-auth', { body: '{}' });
  await post('api/users', { headers: { authorization: idToken } });
  return idToken as string;
}

/** Registers a new user, and returns a function that sends requests as this user. */
async function createClient(time_zone = '') {
  const idToken = await register();
  return (method: string, path: string, body?: object, requestId = '') =>
    post(`api/${path}`, {
      method,
      headers: { authorization: idToken, request_id: requestId, time_zone },
      body: body && JSON.stringify(body),
    });
}
type Ask = Awaited<ReturnType<typeof createClient>>;

const portion = (portionWeight: number, portionsNumber = 1) => ({ portionWeight, portionsNumber });
const eat = (ask: Ask, date: number, meal: string, food: string, weight: number) =>
  ask('PUT', `days/${date}/meals/ingredients/${food}`, { ...portion(weight), meal });

test('returns the best match of a search first, and the others page by page', async () => {
  const ask = await createClient();
  const found = await ask('GET', 'products/lookup?name=apple&limit=10');
  expect(found.allIds[0]).toBe('apple');
  const first = await ask('GET', 'products/lookup?name=a&limit=10');
  expect(first).toMatchObject({ page: 1, paginatedForks: 0, paginatedBase: 10 });
  const next = await ask('GET', 'products/lookup?name=a&limit=10&offset=10&paginatedForks=0&paginatedBase=10');
  expect(next).toMatchObject({ page: 2, paginatedBase: 20 });
  expect(first.allIds).not.toEqual(expect.arrayContaining(next.allIds));
  expect((await ask('GET', 'products/lookup?public=false')).allIds).toEqual([]);
  expect((await ask('GET', 'products/lookup?public=true')).allIds).toContain('apple'); // popular foods come first
  const light = await ask('GET', 'recipes/lookup?calories=100&calories=200&dietTypes=vegan&name=soup');
  expect(light.allIds).toEqual(['tomato-soup']);
});

test("lists the user's newest food first, and finds it by another form of its name", async () => {
  const ask = await createClient();
  await ask('PUT', 'products/apple', { name: 'My apple' });
  const { product } = await ask('POST', 'products', { name: 'Apple crumble' });
  expect((await ask('GET', 'products/lookup?public=false')).allIds).toEqual([product.id, 'apple']);
  expect((await ask('GET', 'products/lookup?name=crumbly')).allIds).toEqual([product.id]);
});

test('counts food that is added to today as eaten, and keeps an emptied meal until a plan replaces it', async () => {
  const ask = await createClient();
  const { day } = await eat(ask, today, 'lunch', 'products/apple', 180);
  expect(day.nutrients.calories).toBeCloseTo(52 * 1.8);
  const more = await eat(ask, today, 'other', 'recipes/tomato-soup', 334);
  expect(more.day.id).toBe(day.id);
  expect(more.day.nutrients.calories).toBeCloseTo(52 * 1.8 + 121, -1);
  await eat(ask, today, 'lunch', 'products/apple', 90);
  const { day: left } = await ask('DELETE', `days/${day.id}/meals/ingredients/recipes/tomato-soup`, { meal: 'other' });
  expect(left.nutrients.calories).toBeCloseTo(52 * 0.9);
  const empty = await ask('DELETE', `days/${day.id}/meals/ingredients/products/apple`, { meal: 'lunch' });
  expect(empty.day).toMatchObject({ nutrients: { calories: 0 }, plan: { meals: { meals: [{ meal: 'lunch' }] } } });
  expect(empty.day.meals).toEqual([]); // an empty meal doesn't count as eaten
  const [{ mealId }] = empty.day.plan.meals.meals;
  // The app sends this request when the user adds food on the page of the meal.
  await ask('PUT', `meals/${mealId}/ingredients/products/apple?ancestorType=day&ancestorId=${day.id}`, portion(90));
  const again = await ask('GET', `days/${day.id}`);
  expect(again.day.nutrients.calories).toBeCloseTo(52 * 0.9);
  await ask('DELETE', `days/${day.id}/meals/ingredients/products/apple`, { meal: 'lunch' });
  const planned = await ask('POST', `days/${today}/schedule/plans/balanced-day`);
  const lunches = planned.day.plan.meals.meals.filter(({ meal }: { meal: string }) => meal === 'lunch');
  expect(lunches).toHaveLength(1);
  expect(planned.day.plan.children.entities.meals[lunches[0].mealId].name).toBe('Chicken curry lunch');
});

test.each([
  ['Etc/GMT-14', 14],
  ['Etc/GMT+12', -12],
  ['Etc/Unknown', 14], // sent by some browsers
])('counts food as eaten up to the current date in the time zone %s', async (zone, hours) => {
  const ask = await createClient(zone);
  const date = Math.floor((Date.now() / 1000 + hours * HOUR_S) / DAY_S) * DAY_S;
  const getEaten = async (day: number) => (await eat(ask, day, 'lunch', 'products/apple', 100)).day.nutrients.calories;
  expect([await getEaten(date), await getEaten(date + DAY_S)]).toEqual([52, 0]);
});

test('adds food to the snack whose page is open, not to another snack of the day', async () => {
  const ask = await createClient();
  const { plan } = await ask('POST', 'plans', { name: 'Hungry' });
  const ids = ['apple-and-nuts', (await ask('POST', 'meals', { name: 'Second' })).meal.id];
  for (const id of ids) await ask('PUT', `plans/${plan.id}/meals/${id}`, { meal: 'snack' });
  const { day } = await ask('POST', `days/${today}/schedule/plans/${plan.id}`);
  const { mealId } = day.plan.meals.meals[1];
  await ask('PUT', `meals/${mealId}/ingredients/products/banana`, portion(100));
  const { meal } = await ask('GET', `meals/${mealId}`);
  expect(meal.ingredients.products.map(({ productId }: { productId: string }) => productId)).toEqual(['banana']);
});

test('counts the days with food, and the length of the latest streak', async () => {
  const ask = await createClient();
  await ask('POST', 'users', {});
  const days: { id: string; userId: string }[] = [];
  for (const ago of [4, 2, 1, 0]) days.push((await eat(ask, today - ago * DAY_S, 'dinner', 'products/egg', 100)).day);
  const getStatistic = async () => (await ask('PUT', `users/${days[0]?.userId}`, {})).user.statistic;
  expect(await getStatistic()).toEqual({ tracked: 4, strikes: { length: 3, latestTimestamp: today } });
  await ask('DELETE', `days/${days[3]?.id}`);
  expect(await getStatistic()).toEqual({ tracked: 3, strikes: { length: 2, latestTimestamp: today - DAY_S } });
});

test('gives each day of a diet its own meals, keeps eaten food, and counts meals marked as eaten', async () => {
  const ask = await createClient();
  await eat(ask, today, 'breakfast', 'products/banana', 118);
  const { dayList } = await ask('POST', `days/${today}/schedule/diets/vegetarian-days`);
  expect(dayList.map(({ timestamp }: { timestamp: number }) => (timestamp - today) / DAY_S)).toEqual([0, 1, 2]);
  const [first, second] = dayList;
  const entities = Object.values<{ ingredients: { products: { productId: string }[] } }>(
    first.plan.children.entities.meals,
  );
  expect(entities.some(({ ingredients }) => ingredients.products[0]?.productId === 'banana')).toBe(true);
  const before = first.nutrients.calories;
  const { day } = await ask('POST', `days/${first.id}/meals/status`, { meal: 'lunch', status: 'active' });
  expect(day.nutrients.calories).toBeGreaterThan(before + 300);

  const lunch = day.plan.meals.meals.find(({ meal }: { meal: string }) => meal === 'lunch').mealId;
  const changed = await ask(
    'PUT',
    `meals/${lunch}/ingredients/products/almonds?ancestorType=day&ancestorId=${first.id}`,
    portion(30),
  );
  expect(changed.meal.ingredients.products.map(({ productId }: { productId: string }) => productId)).toContain(
    'almonds',
  );
  const again = await ask('GET', `days/${first.id}`);
  expect(again.day.nutrients.calories).toBeCloseTo(day.nutrients.calories + 579 * 0.3, -1);
  expect((await ask('GET', `days/${second.id}`)).day).toEqual(second);
});

test('changes an element of the catalogue only for the user who edits it, also inside other elements', async () => {
  const [ask, other] = [await createClient(), await createClient()];
  const { meal } = await ask('GET', 'meals/apple-and-nuts');
  const { meal: mine } = await ask('PUT', 'meals/apple-and-nuts/ingredients/products/almonds', portion(40));
  const calories = ({ ingredients }: typeof meal) => ingredients.combined.nutrients.calories;
  expect(calories(mine) - calories(meal)).toBeCloseTo(579 * 0.2, -1);
  const { product } = await ask('PUT', 'products/apple', {
    name: 'My apple',
    nutrients: { calories: 100 },
    public: false,
  });
  expect(product).toMatchObject({ id: 'apple', name: 'My apple', public: true, originLang: 'en', verified: false });
  expect(calories((await ask('GET', 'meals/apple-and-nuts')).meal)).toBeCloseTo(calories(mine) + 48 * 1.8, -1);
  expect((await other('GET', 'meals/apple-and-nuts')).meal).toEqual(meal);
  expect((await other('GET', 'products/apple')).product.name).toBe('Apple');
});

test('updates all totals that include a changed food, also in a recipe, until the change is undone', async () => {
  const ask = await createClient();
  const { day } = await ask('POST', `days/${today}/schedule/plans/balanced-day`);
  await ask('POST', `days/${day.id}/meals/status`, { meal: 'breakfast', status: 'active' });
  await eat(ask, today, 'lunch', 'products/banana', 50);
  const read = async () => [
    (await ask('GET', `days/${day.id}`)).day.nutrients.calories,
    (await ask('GET', 'meals/pancakes-and-fruit')).meal.ingredients.combined.nutrients.calories,
    (await ask('GET', 'plans/balanced-day/bit')).plan.meals.combined.nutrients.calories,
  ];
  const before = await read();
  await ask('PUT', 'products/banana', { nutrients: { calories: 189 } });
  const changed = await read(); // a serving of the pancakes contains 118 g of banana
  const more = changed.map((calories, i) => calories - before[i]);
  expect(more).toEqual([118 + 50, 118, 118].map((calories) => expect.closeTo(calories)));
  await ask('DELETE', 'products/banana');
  expect(await read()).toEqual(before.map((calories) => expect.closeTo(calories)));

  const eaten = await eat(ask, today, 'dinner', 'recipes/quinoa-breakfast-bowl', 300);
  await ask('PUT', 'products/almonds', { nutrients: { calories: 0 } });
  await ask('PUT', 'products/apple', { name: 'Later than the almonds, in the same bowl' });
  await ask('DELETE', 'products/almonds');
  expect((await read())[0]).toBeCloseTo(eaten.day.nutrients.calories);
});

test('finds the plan and the meals of a day by their ids, and changes them only in that day', async () => {
  const ask = await createClient();
  const { dayList } = await ask('POST', `days/${today}/schedule/diets/vegetarian-days`);
  const [{ id: dayId, plan }, other] = dayList;
  const getMeals = async (): Promise<Record<string, string>> =>
    Object.fromEntries(
      (await ask('GET', `days/${dayId}`)).day.plan.meals.meals.map((entry: { meal: string; mealId: string }) => [
        entry.meal,
        entry.mealId,
      ]),
    );
  const { snack, lunch, dinner } = await getMeals();
  const { meal } = await ask('DELETE', `meals/${snack}/ingredients/products/carrot`, {});
  expect([meal.id, meal.ingredients.products]).toEqual([snack, []]);
  await ask('DELETE', `meals/${lunch}`);
  await ask('PUT', `plans/${plan.id}/meals/${dinner}`, { meal: 'supper' });
  await ask('PUT', `plans/${plan.id}/meals/light-supper`, { meal: 'dinner' });
  const meals = await getMeals();
  expect(Object.keys(meals).sort()).toEqual(['breakfast', 'dinner', 'snack', 'supper']);
  expect(meals).toMatchObject({ snack, supper: dinner, dinner: expect.not.stringMatching('light-supper') });
  await ask('POST', `days/${dayId}/meals/status`, { meal: 'supper', status: 'active' });
  await ask('DELETE', `plans/${plan.id}`);
  expect(await getMeals()).toEqual({ supper: dinner }); // the eaten meal stays
  expect((await ask('GET', `days/${other.id}`)).day).toEqual(other);
});

test('leaves a day open for all meals if its plan has none', async () => {
  const ask = await createClient();
  const { plan } = await ask('POST', 'plans', { name: 'Free day' });
  const schedule = (id: string) => ask('POST', `days/${today}/schedule/plans/${id}`);
  expect((await schedule(plan.id)).day.plan).toMatchObject({ name: 'Free day', shallow: true });
  await eat(ask, today, 'breakfast', 'products/apple', 100);
  expect((await schedule(plan.id)).day.plan.shallow).toBe(true);
  expect((await schedule('balanced-day')).day.plan.shallow).toBe(false);
});

test('lets only the owner copy the plan of a day to another day', async () => {
  const [ask, other] = [await createClient(), await createClient()];
  const { day } = await ask('POST', `days/${today}/schedule/plans/balanced-day`);
  const path = `days/${today + DAY_S}/schedule/plans/${day.plan.id}?ancestorType=day&ancestorId=${day.id}`;
  const { day: next } = await ask('POST', path);
  expect(next.id).not.toBe(day.id);
  expect(next.plan.meals.combined.nutrients).toEqual(day.plan.meals.combined.nutrients);
  expect((await ask('GET', `days/${day.id}`)).day).toEqual(day);
  expect(await other('POST', path)).toMatchObject({ status: 403 });
});

test('creates an element only once if the form is sent again after a lost response', async () => {
  const [ask, other] = [await createClient(), await createClient()];
  const make = (who: Ask, name: string, requestId: string) =>
    who('POST', 'meals', { name, types: ['lunch'] }, requestId);
  const { meal } = await make(ask, 'Leftovers', 'r1');
  expect((await make(ask, 'Lunch box', 'r1')).meal).toMatchObject({ id: meal.id, name: 'Lunch box' });
  await make(ask, 'Picnic', 'r2');
  await make(other, 'Leftovers', 'r1');
  expect((await ask('GET', 'meals/lookup?public=false')).allIds).toHaveLength(2);
  await ask('DELETE', `meals/${meal.id}`);
  expect((await make(ask, 'Leftovers', 'r1')).meal).toMatchObject({ name: 'Leftovers', deleted: false });
});

test('reports removed elements as missing, unless another element or a day still contains them', async () => {
  const ask = await createClient();
  const make = async (kind: string) => `${kind}s/${(await ask('POST', `${kind}s`, { name: 'Mine' }))[kind].id}`;
  for (const kind of ['product', 'recipe', 'meal', 'plan', 'diet']) {
    const path = await make(kind);
    await ask('DELETE', path);
    expect(await ask('PUT', path, { name: 'Back' })).toMatchObject({ code: 'ERR_NOT_FOUND' });
    expect(await ask('GET', path)).toMatchObject({ code: 'ERR_NOT_FOUND' });
  }

  const [meal, recipe, product] = [await make('meal'), await make('recipe'), await make('product')];
  await ask('PUT', `${meal}/ingredients/${recipe}`, portion(100));
  await eat(ask, today, 'lunch', product, 100);
  for (const path of [recipe, product]) {
    await ask('DELETE', path);
    expect(await ask('PUT', path, { name: 'Held' })).toMatchObject({ ok: true });
  }
  expect(Object.values((await ask('GET', meal)).meal.children.entities.recipes)).toMatchObject([{ name: 'Held' }]);

  await ask('PUT', 'products/almonds', { nutrients: { calories: 100 } });
  await ask('PUT', `${recipe}/ingredients/products/almonds`, portion(100));
  await ask('DELETE', 'products/almonds'); // removes the user's changes
  expect((await ask('GET', meal)).meal.ingredients.combined.nutrients.calories).toBeCloseTo(579);
});

test('creates a complete recipe that others cannot see or change, and that cannot contain itself', async () => {
  const [ask, other] = [await createClient(), await createClient()];
  const { recipe } = await ask('POST', 'recipes', { name: 'Toast', servings: 2 });
  const path = `recipes/${recipe.id}`;
  const { recipe: filled } = await ask('PUT', `${path}/ingredients/products/wholewheat-flour`, portion(120));
  expect(filled.portions).toEqual([expect.objectContaining({ alias: 'serving', name: 'Serving', weight: 60 })]);
  expect(filled.ingredients.combined.nutrients.calories).toBeCloseTo(340 * 0.6);
  expect((await ask('GET', 'recipes/lookup?name=toast')).allIds).toEqual([recipe.id]);
  expect((await other('GET', 'recipes/lookup?name=toast')).allIds).toEqual([]);
  expect(await other('PUT', path, { name: 'Mine' })).toMatchObject({ ok: false, status: 403 });
  expect(await other('DELETE', path)).toMatchObject({ ok: false, status: 403 });
  expect(await ask('PUT', `${path}/ingredients/recipes/${recipe.id}`, portion(10))).toMatchObject({
    code: 'CIRCULAR_DEPENDENCY',
  });
  expect(await ask('DELETE', 'recipes/hummus')).toMatchObject({ ok: false, status: 403 });
  expect(await ask('PUT', path, { servings: null })).toMatchObject({ code: 'WRONG_DATA_PASSED' });
  expect(await ask('DELETE', path)).toEqual({ status: 200, ok: true, recipeId: recipe.id });
});

test('leaves the user’s own plans out of the list of public plans', async () => {
  const ask = await createClient();
  const { plan } = await ask('POST', 'plans', { name: 'My day' });
  const list = async (query: string) =>
    (await ask('GET', `plans/bit?${query}`)).planList.map(({ id }: { id: string }) => id);
  expect(await list('public=true')).toEqual(expect.not.arrayContaining([plan.id]));
  expect(await list('')).toEqual(expect.arrayContaining([plan.id, 'balanced-day']));
});

test('serves uploaded pictures, and refuses other files', async () => {
  const idToken = await register();
  const upload = (type: string) => {
    const body = new FormData();
    body.append('file', new File([new Uint8Array([255, 216, 255])], 'file.jpeg', { type }));
    return post(`api/products/apple/upload`, { headers: { authorization: idToken }, body });
  };
  const { previewUrl } = (await upload('image/jpeg')).product;
  const picture = await fetch(previewUrl);
  expect([picture.headers.get('content-type'), (await picture.arrayBuffer()).byteLength]).toEqual(['image/jpeg', 3]);
  expect(await upload('text/html')).toMatchObject({ ok: false });
});
