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
import { createElementProvider } from '../common/createElementProvider';
import { createForkAccessor, getChangeTime, selectFork } from '../common/fork';
import { createLiveAccessors, selectItem } from '../common/live';
import { createIngredientWrites, createWriteAccessor } from '../common/writes';
import {
  attachDayDiet,
  attachDayPlan,
  dayIngredientRequests,
  readDay,
  removeDay,
  updateDayMealStatus,
} from './requests';

/** Completes the food inside, too. */
function prepareDay(document: object): DietTrackerDay {
  const day = withDefaults(prepareDayDietTrackerBFF(document), defaultDayDietTrackerBFF);
  return { ...day, plan: preparePlanDietTrackerBFF(day.plan), otherMeal: prepareMealDietTrackerBFF(day.otherMeal) };
}

export const { useLiveItem: useDay, useLiveList: useDayList } = createLiveAccessors({
  kind: 'day',
  collection: 'days',
  prepare: prepareDay,
  buildQuery: dietTrackerQueryDaysList,
});

export const useForkDay = createForkAccessor<DietTrackerDay>({
  kind: 'day',
  select: selectFork('daysForks', prepareDay),
  read: readDay,
  selectLive: selectItem('days'),
  // Food can come in twice within the second that is its time of change.
  getVersion: (day) => `${getChangeTime(day)} ${(day as DietTrackerDay).nutrients.calories}`,
});

/** The live day has what was eaten, its copy the plan with all children; the copy follows each change of the day. */
export const {
  Provider: DayProvider,
  StackWrapper: DayStackWrapper,
  useElement: useDayContext,
} = createElementProvider<DietTrackerDay>({
  kind: 'day',
  useRaw: useDay,
  useFork: useForkDay,
  join: (day, copy) => (day && copy?.plan ? { ...day, plan: copy.plan } : day),
});

/** The day of a date, by default of today; null when nothing is recorded on it. */
export function useTargetDay(timestamp?: number) {
  const today = useDate(DateInterval.hour, 'utc', true);
  const dayTimestamp = timestamp ?? Math.floor(today.startOf('day').toSeconds());
  const params = useMemo(() => ({ query: { timestamp: dayTimestamp, limit: 1 } }), [dayTimestamp]);
  const { items, loading, error, refetch } = useDayList(params);
  const day = items[0] ?? null;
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
