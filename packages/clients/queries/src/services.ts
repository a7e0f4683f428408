import { App, nowSeconds } from 'core';
import {
  anyOf,
  type Condition,
  catalogueOwner,
  type DocumentId,
  daysOwner,
  type Filter,
  getConditions,
  is,
  type ListParams,
  listOf,
  NO_PARAMS,
  number,
  type OwnerRule,
  ownerlessListOf,
  PUBLIC_USER_ID,
  prepareInArrayCondition,
  toDescriptor,
} from './list';

export const habitsQueryHabitsList = listOf({ owner: catalogueOwner, filters: [['type'], ['kind'], anyOf('tags')] });

const itemsOwner: OwnerRule = (userId, query) => {
  if (query.public === 'true') return [['public', '==', true]];
  if (userId !== PUBLIC_USER_ID) return [['userId', '==', userId]];
  return query.public === 'false' ? [['public', '==', false]] : [];
};

export const habitsQueryItemsList = listOf({
  owner: itemsOwner,
  filters: [
    is('finished'),
    is('started'),
    is('infinite'),
    ['type', 'habit.type'],
    ['kind', 'habit.kind'],
    ['startTimestamp', 'start', '<=', number],
    ['endTimestamp', 'end', '<=', number],
    ['habitId', 'habit.id'],
    ['infiniteCheck', 'metadata.infiniteCheck', '<='],
  ],
});

/**
 * Applies the filters `started` and `finished` to loaded items. Compares their `start` and `end` with `now`, because
 * the fields `started` and `finished`, which the query uses, don't change by themselves.
 */
export function habitsQueryItemsListFilter<T extends { start: number; end: number; infinite: boolean }>(
  items: T[],
  { query }: ListParams,
  now: number,
): T[] {
  const { started, finished } = query;
  if (!started && !finished) return items;
  return items.filter(
    ({ start, end, infinite }) =>
      !(started === 'true' && start > now) && !(finished === 'false' && !infinite && end <= now),
  );
}

export const waterQueryDaysList = listOf({
  owner: daysOwner,
  filters: [['timestamp'], ['drinkId', 'drinkIds', 'array-contains']],
});

/** `query.drinkIds` selects drinks by id, even those of other users. */
export function waterQueryDrinksList(
  userId: string,
  { query }: ListParams = NO_PARAMS,
  documentId: DocumentId = () => '__name__',
) {
  const condition: readonly Condition[] = query.drinkIds
    ? [[documentId(), 'in', query.drinkIds]]
    : catalogueOwner(userId, query);
  return toDescriptor(condition, query);
}

const trainingDays = listOf({
  owner: daysOwner,
  filters: [
    ['timestamp', 'timestamp', '==', number],
    ['startTimestamp', 'timestamp', '>=', number],
    ['endTimestamp', 'timestamp', '<=', number],
    ['app'],
    ['trainingId', 'trainingDay.details.trainings.ids', 'array-contains'],
  ],
});
export const programTrainingQueryDaysList = (
  userId: string,
  params: ListParams = { query: { limit: 0, app: App.programTraining } },
) => trainingDays(userId, params);

export const programTrainingQueryExercisesList = listOf({
  owner: catalogueOwner,
  filters: [is('isCoolDown'), is('isWarmUp'), ['level'], ['trackType'], anyOf('trainingTypes')],
});
export const programTrainingQueryTrainingsList = listOf({
  owner: catalogueOwner,
  filters: [
    is('generated'),
    ['trainingType'],
    ['exercises', 'exercises.details.exercises.length'],
    ['level', 'exercises.details.combined.level'],
    ['duration', 'exercises.details.combined.duration'],
  ],
});
export const programTrainingQueryProgramsList = listOf({
  owner: catalogueOwner,
  filters: [
    is('generated'),
    ['trainingType'],
    ['days', 'days.details.trainings.length'],
    ['level', 'days.details.combined.level'],
    ['duration', 'days.details.combined.duration'],
    ['trainingId', 'days.details.trainings.ids', 'array-contains'],
  ],
});

export const connectionQueryPostsList = ({ query }: ListParams = NO_PARAMS) => {
  const filters: Filter[] = [is('public'), ['availableAfter', 'availableAfter', '<=', number]];
  if (query.app !== 'all') filters.push(['app']);
  return toDescriptor(getConditions([...filters, ['apps', 'app', 'in']], query), query);
};

const MESSAGE: readonly Filter[] = [['userId'], ['timestamp', 'timestamp', '<=', number], is('sent'), ['app']];
export const connectionQueryNotificationsList = ownerlessListOf(MESSAGE);
export const connectionQueryEmailsList = ownerlessListOf(MESSAGE);

export function connectionQueryChatsList({ query }: ListParams = NO_PARAMS, userId?: string) {
  const filters: readonly Filter[] = [['userId'], ['weekTimestamp', 'weekTimestamp', '==', number]];
  return toDescriptor(getConditions(filters, { ...query, userId }), query);
}

export const globalQueryUsersList = ownerlessListOf([is('verifiedEmail', 'auth.verified')], true);

/** Like `catalogueOwner`, but `query.custom` limits the list to the fasts that the user has created. */
const customOwner: OwnerRule = (userId, query) =>
  catalogueOwner(userId, query.custom && userId !== PUBLIC_USER_ID ? { public: 'false' } : query);

export const fastingQueryFastHourlysList = listOf({
  owner: customOwner,
  filters: [['hours', 'hours', '==', number]],
});
export const fastingQueryFastPlansList = listOf({ owner: customOwner, filters: [anyOf('tags')] });
export const fastingQueryFastItemsList = listOf({
  owner: catalogueOwner,
  filters: [
    is('finished'),
    ['types', 'type', 'in', (types) => (Array.isArray(types) ? types : [types])],
    ['started', 'start', '<=', nowSeconds],
    ['startTimestamp', 'start', '>=', number],
    ['endTimestamp', 'end', '<=', number],
    ['fastId', 'fast.id'],
  ],
});

const isDocumentId = (slug: string) => slug.length === 20 && !slug.includes('-');

/** Lists published articles by default. `query.slug` can also be a document's id. */
export function blogQueryArticlesList({ query }: ListParams = NO_PARAMS, documentId?: DocumentId) {
  const condition: Condition[] = [['public', '==', !query.public || query.public === 'true']];
  const slug = String(query.slug || '');
  if (slug)
    condition.push(
      documentId && isDocumentId(slug) ? [documentId(), 'in', prepareInArrayCondition(slug)] : ['slug', '==', slug],
    );
  return toDescriptor(condition, query);
}
