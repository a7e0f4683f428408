import {
  ANY_USER_ID,
  anyOf,
  asIs,
  catalogueOwner,
  daysOwner,
  type Filter,
  is,
  type ListParams,
  listOf,
  number,
  type OwnerRule,
  ownerlessListOf,
} from './list';

const withChildren = (...kinds: string[]) => kinds.map((kind) => anyOf(`${kind}Ids`, `children.details.${kind}s.ids`));

const PRODUCT: readonly Filter[] = [is('verified'), anyOf('tags'), anyOf('categoryIds')];
const RECIPE: readonly Filter[] = [
  is('verified'),
  ...['tags', 'cuisines', 'recipeTypes', 'dietPreferences', 'dietTypes', 'categoryIds', 'preferredMeals'].map((key) =>
    anyOf(key),
  ),
  ...withChildren('product', 'recipe'),
];
const MEAL: readonly Filter[] = [
  anyOf('type', 'types'),
  is('generated'),
  is('verified'),
  ...withChildren('product', 'recipe'),
];
const PLAN: readonly Filter[] = [
  ['goal'],
  ['dietType'],
  is('generated'),
  is('verified'),
  anyOf('tags'),
  ...withChildren('product', 'recipe', 'meal'),
];
const DIET: readonly Filter[] = [
  ['goal'],
  ['type'],
  is('verified'),
  anyOf('tags'),
  ...withChildren('product', 'recipe', 'meal', 'plan'),
];

const elementList = (lookup: string, filters: readonly Filter[]) =>
  listOf({ owner: catalogueOwner, filters, lookup, hidesDeleted: ({ baseId }) => !baseId, withOffset: true });

export const dietTrackerQueryProductsList = elementList('lookupProductIds', [
  is('liquid'),
  is('generic'),
  ['baseId'],
  ...PRODUCT,
]);
export const dietTrackerQueryRecipesList = elementList('lookupRecipeIds', [...RECIPE, ['baseId']]);
export const dietTrackerQueryMealsList = elementList('lookupMealIds', [...MEAL, ['baseId']]);
export const dietTrackerQueryPlansList = elementList('lookupPlanIds', [...PLAN, ['baseId']]);
export const dietTrackerQueryDietsList = elementList('lookupDietIds', [...DIET, ['baseId']]);

export const dietTrackerQueryDaysList = listOf({
  owner: daysOwner,
  filters: [
    ['timestamp', 'timestamp', '==', number],
    ['startTimestamp', 'timestamp', '>=', number],
    ['endTimestamp', 'timestamp', '<=', number],
    ['planId', 'plan.id'],
    ['dietId', 'diet.id'],
  ],
});

export const dietTrackerQueryCategoriesList = listOf({
  owner: catalogueOwner,
  filters: [is('verified'), is('generic'), ['baseId'], anyOf('parentCategoryIds')],
  hidesDeleted: ({ baseId }) => !baseId,
});

// The filter `deleted` of a query as a function, for documents that are already loaded.
const passesDeleted = (item: { deleted?: boolean }, { query }: ListParams) =>
  (query.deleted === 'true') === !!item.deleted;

export {
  passesDeleted as dietTrackerQueryCategoryFilter,
  passesDeleted as dietTrackerQueryDietFilter,
  passesDeleted as dietTrackerQueryMealFilter,
  passesDeleted as dietTrackerQueryPlanFilter,
  passesDeleted as dietTrackerQueryProductFilter,
  passesDeleted as dietTrackerQueryRecipeFilter,
};

/**
 * Selects the users' own versions of elements (forks) by `userId`, the user who created the original element. The user
 * who has changed it is in `ownerId`.
 */
const forkOwner: OwnerRule = (userId, query) => {
  const { userIds } = query;
  if (userId !== ANY_USER_ID && Array.isArray(userIds) && userIds.length) return [['userId', 'in', userIds]];
  return catalogueOwner(userId, query);
};

const forkList = (kind: string, filters: readonly Filter[]) =>
  listOf({
    owner: forkOwner,
    filters: [
      ['ownerId'],
      [`${kind.toLowerCase()}Id`],
      ...filters,
      [`base${kind}Ids`, `${kind.toLowerCase()}Id`, 'in'],
    ],
    lookup: `lookup${kind}Ids`,
    hidesDeleted: () => true,
  });

export const dietTrackerQueryProductsForksList = forkList('Product', [is('liquid'), is('generic'), ...PRODUCT]);
export const dietTrackerQueryRecipesForksList = forkList('Recipe', RECIPE);
export const dietTrackerQueryMealsForksList = forkList('Meal', MEAL);
export const dietTrackerQueryPlansForksList = forkList('Plan', PLAN);
export const dietTrackerQueryDietsForksList = forkList('Diet', DIET);

export const dietTrackerQueryUserForksList = ownerlessListOf([['userIds', 'userId', 'in', asIs]]);
