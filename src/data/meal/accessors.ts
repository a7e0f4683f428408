import { prepareMealDietTrackerBFF } from 'documents';
import { dietTrackerQueryMealsList } from 'queries';
import { createElementAccessors } from '../common/elementAccessors';
import { readMeal } from './requests';

export const {
  useRaw: useRawMeal,
  useFork: useForkMeal,
  useForkedList: useMealsList,
  Provider: MealProvider,
  StackWrapper: MealStackWrapper,
  useElement: useMealContext,
} = createElementAccessors({
  kind: 'meal',
  collection: 'meals',
  prepare: prepareMealDietTrackerBFF,
  buildQuery: dietTrackerQueryMealsList,
  readFork: readMeal,
});
