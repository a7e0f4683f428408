import {
  ANY_USER_ID,
  blogQueryArticlesList,
  connectionQueryPostsList,
  dietTrackerQueryDaysList,
  dietTrackerQueryMealsForksList,
  dietTrackerQueryProductFilter,
  dietTrackerQueryProductsList,
  dietTrackerQueryRecipesForksList,
  dietTrackerQueryRecipesList,
  fastingQueryFastHourlysList,
  habitsQueryItemsList,
  habitsQueryItemsListFilter,
  programTrainingQueryDaysList,
  waterQueryDrinksList,
} from '.';

const documentId = () => '__name__';
const live = ['deleted', '==', false];
const products = (userId: string, query: object) =>
  dietTrackerQueryProductsList(userId, { query: { limit: 0, ...query } }, documentId).condition;

test.each([
  ["public ones and the user's own", 'me', {}, [['userId', 'in', ['', 'me']], live]],
  ['only public ones without a user', '', {}, [['userId', 'in', ['']], live]],
  ['only public ones on request', 'me', { public: 'true' }, [['public', '==', true], live]],
  ["only the user's own on request", 'me', { public: 'false' }, [['userId', '==', 'me'], live]],
  ['those of all users, whatever `public` says', ANY_USER_ID, { public: 'true' }, [live]],
  ['deleted ones', ANY_USER_ID, { deleted: 'true' }, [['deleted', '==', true]]],
  ['copies of one product, including deleted ones', ANY_USER_ID, { baseId: 'b' }, [['baseId', '==', 'b']]],
  ['a single one by id', ANY_USER_ID, { lookupProductIds: 'a' }, [['__name__', 'in', ['a']]]],
  ['"TRUE" in capitals counts as false', ANY_USER_ID, { verified: 'TRUE' }, [['verified', '==', false], live]],
])('products: %s', (_, userId, query, condition) => {
  expect(products(userId, query)).toEqual(condition);
});

test('looks up at most ten ids, and throws without `documentId`', () => {
  const lookupProductIds = Array.from({ length: 12 }, (_, i) => `p${i}`);
  expect(products(ANY_USER_ID, { lookupProductIds })).toEqual([['__name__', 'in', lookupProductIds.slice(0, 10)]]);
  expect(() => dietTrackerQueryProductsList('me', { query: { lookupProductIds } })).toThrow(
    'documentId was not provided',
  );
});

test('filters recipes by their ingredients, and sorts them', () => {
  const query = { productIds: ['p'], cuisines: ['thai'], limit: '5', orderBy: 'createdAt', offset: '25' };
  expect(dietTrackerQueryRecipesList('me', { query })).toEqual({
    condition: [
      ['userId', 'in', ['', 'me']],
      ['cuisines', 'array-contains-any', ['thai']],
      ['children.details.products.ids', 'array-contains-any', ['p']],
      live,
    ],
    limit: 5,
    orderBy: { fieldPath: 'createdAt', directionStr: 'desc' },
    offset: 25,
  });
});

test.each([101, -1, '101'])('throws for a limit of %s', (limit) => {
  expect(() => products('me', { limit })).toThrow(`Firebase list limit is out of range with value = ${limit}`);
});

test("lists only the user's own days", () => {
  const query = { startTimestamp: '86400', endTimestamp: '172800', planId: 'p' };
  expect(dietTrackerQueryDaysList('me', { query }).condition).toEqual([
    ['userId', '==', 'me'],
    ['timestamp', '>=', 86400],
    ['timestamp', '<=', 172800],
    ['plan.id', '==', 'p'],
  ]);
  expect(dietTrackerQueryDaysList('').condition).toEqual([]);
});

test('finds published articles by slug or id', () => {
  const slug = 'a'.repeat(20);
  expect(blogQueryArticlesList().condition).toEqual([['public', '==', true]]);
  expect(blogQueryArticlesList({ query: { slug } }, documentId).condition[1]).toEqual(['__name__', 'in', [slug]]);
  expect(blogQueryArticlesList({ query: { slug: 'how-to-eat-an-apple-' } }, documentId).condition[1]).toEqual([
    'slug',
    '==',
    'how-to-eat-an-apple-',
  ]);
});

test('finds forks by several owners and by their original elements', () => {
  const query = { userIds: ['a', 'b'], baseRecipeIds: ['r'], baseId: 'ignored' };
  expect(dietTrackerQueryRecipesForksList('me', { query }).condition).toEqual([
    ['userId', 'in', ['a', 'b']],
    ['recipeId', 'in', ['r']],
    live,
  ]);
  expect(dietTrackerQueryMealsForksList('me', { query: { userIds: [] } }).condition).toEqual([
    ['userId', 'in', ['', 'me']],
    live,
  ]);
});

test('filters loaded documents by `deleted`', () => {
  expect(dietTrackerQueryProductFilter({ deleted: true }, { query: {} })).toBe(false);
  expect(dietTrackerQueryProductFilter({ deleted: true }, { query: { deleted: 'true' } })).toBe(true);
});

test('creates the queries of the other services', () => {
  expect(habitsQueryItemsList('', { query: { public: 'false' } }).condition).toEqual([['public', '==', false]]);
  expect(habitsQueryItemsList(ANY_USER_ID).condition).toEqual([['userId', '==', 'any']]);
  const items = [
    { start: 5, end: 9, infinite: false },
    { start: 0, end: 1, infinite: true },
    { start: 0, end: 1, infinite: false },
  ];
  expect(habitsQueryItemsListFilter(items, { query: { started: 'true', finished: 'false' } }, 3)).toEqual([items[1]]);
  expect(waterQueryDrinksList('me', { query: { drinkIds: ['d'] } }).condition).toEqual([['__name__', 'in', ['d']]]);
  expect(programTrainingQueryDaysList('').condition).toEqual([['app', '==', 'programTraining']]);
  expect(connectionQueryPostsList({ query: { app: 'all', apps: ['all', 'water'] } }).condition).toEqual([
    ['app', 'in', ['all', 'water']],
  ]);
  const custom = { custom: 'true', public: 'true' };
  expect(fastingQueryFastHourlysList('me', { query: custom }).condition).toEqual([['userId', '==', 'me']]);
  expect(fastingQueryFastHourlysList('', { query: custom }).condition).toEqual([['public', '==', true]]);
});
