import {
  type DietTrackerDay,
  defaultDayDietTrackerBFF,
  prepareDayDietTrackerBFF,
  prepareMealDietTrackerBFF,
  preparePlanDietTrackerBFF,
  withDefaults,
} from 'documents';
import { DateInterval, useDate } from 'halvora-components';
import { storeReview } from 'halvora-utils';
import { dietTrackerQueryDaysList } from 'queries';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '../../store';
import { createElementProvider } from '../common/createElementProvider';
import { createDocumentAccessors } from '../common/documents';
import { createForkAccessor, getChangeTime, selectFork } from '../common/fork';
import { selectItem } from '../common/slices';
import { createIngredientWrites, createWriteAccessor } from '../common/writes';
import {
  attachDayDiet,
  attachDayPlan,
  dayIngredientRequests,
  readDay,
  removeDay,
  updateDayMealStatus,
} from './requests';

/** Adds the default values to a day, and to the plan and the meal inside it. */
function prepareDay(document: object): DietTrackerDay {
  const day = withDefaults(prepareDayDietTrackerBFF(document), defaultDayDietTrackerBFF);
  return { ...day, plan: preparePlanDietTrackerBFF(day.plan), otherMeal: prepareMealDietTrackerBFF(day.otherMeal) };
}

export const { useDocument: useDay, useDocumentList: useDayList } = createDocumentAccessors({
  kind: 'day',
  collection: 'days',
  prepare: prepareDay,
  buildQuery: dietTrackerQueryDaysList,
});

const selectDayFork = selectFork('daysForks', prepareDay);
export const useForkDay = createForkAccessor<DietTrackerDay>({
  kind: 'day',
  select: selectDayFork,
  // The cache may still contain a day that was removed on another device.
  read: (args) => readDay({ ...args, cache: { skip: true } }),
  selectDocument: selectItem('days'),
  // The time of the last change is not enough: it is in seconds, and food can be added twice within one second.
  getVersion: (day) => `${getChangeTime(day)} ${(day as DietTrackerDay).nutrients.calories}`,
});

/** Returns the document of a day or, until Firestore has sent a new one, the day that the response contained. */
function useLatestDay(id?: string | null) {
  const read = useDay(id);
  const fork = useSelector(selectDayFork(id));
  return read.item || !fork ? read : { ...read, item: fork, loading: false };
}

/**
 * Provides a day. Its document has the latest record of what the user has eaten, but only its fork contains the plan
 * with all children, so this combines them. After a change on this device, the fork is newer and replaces the document
 * until Firestore sends the changed one.
 */
export const {
  Provider: DayProvider,
  StackWrapper: DayStackWrapper,
  useElement: useDayContext,
} = createElementProvider<DietTrackerDay>({
  kind: 'day',
  useDocument: useLatestDay,
  useFork: useForkDay,
  join(document, fork) {
    if (!document || !fork?.plan) return document;
    return getChangeTime(fork) > getChangeTime(document) ? fork : { ...document, plan: fork.plan };
  },
});

/** Selects the day that a response contained, if Firestore has not sent it yet. */
const selectNewDay = (timestamp: number) => (state: RootState) => {
  const { allIds, byId } = state.daysForks;
  return selectDayFork(allIds.find((id) => byId[id]?.timestamp === timestamp && !state.days.byId[id]))(state);
};

/** Returns the day with the given timestamp, by default today. It is null if nothing is recorded on that day. */
export function useTargetDay(timestamp?: number) {
  const today = useDate(DateInterval.hour, 'utc', true);
  const dayTimestamp = timestamp ?? Math.floor(today.startOf('day').toSeconds());
  const params = useMemo(() => ({ query: { timestamp: dayTimestamp, limit: 1 } }), [dayTimestamp]);
  const { items, loading, error, refetch } = useDayList(params);
  const newDay = useSelector(selectNewDay(dayTimestamp));
  const day = items[0] ?? newDay ?? null;
  return useMemo(() => ({ day, loading, error, refetch, dayTimestamp }), [day, loading, error, refetch, dayTimestamp]);
}

export const dayIngredientWrites = createIngredientWrites('days', dayIngredientRequests, storeReview);
export const { useUpdate: useDayMealUpdateIngredientsProduct, useRemove: useDayMealRemoveIngredientsProduct } =
  dayIngredientWrites.product;
export const { useUpdate: useDayMealUpdateIngredientsRecipe, useRemove: useDayMealRemoveIngredientsRecipe } =
  dayIngredientWrites.recipe;
export const useDayUpdateMealStatus = createWriteAccessor('days', updateDayMealStatus, storeReview);
export const useDayAttachPlan = createWriteAccessor('days', attachDayPlan);
export const useDayAttachDiet = createWriteAccessor('days', attachDayDiet);
export const useDayRemove = createWriteAccessor('days', removeDay);
