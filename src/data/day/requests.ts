import type { DietTrackerDay } from 'documents';
import { createIngredientRequests, createRequests } from '../common/requests';

type DayReply = { day: DietTrackerDay };

const requests = createRequests('day', 'days');
const { types, post, remove } = requests;
export const dayRequestTypes = types;

// Adding food can create the day, so the path contains the date. Removing food needs the id of an existing day.
export const dayIngredientRequests = createIngredientRequests<DayReply>(
  requests,
  '/:timestamp/meals/ingredients',
  '/:dayId/meals/ingredients',
);
export const {
  updateProduct: updateDayMealIngredientsProduct,
  updateRecipe: updateDayMealIngredientsRecipe,
  removeProduct: removeDayMealIngredientsProduct,
  removeRecipe: removeDayMealIngredientsRecipe,
} = dayIngredientRequests;

/** "active" marks a meal as eaten, "removed" removes the mark. */
export const updateDayMealStatus = post<DayReply>('update_meal_status', '/:dayId/meals/status');
export const attachDayPlan = post<DayReply>('attach_plan', '/:timestamp/schedule/plans/:planId');
export const detachDayPlan = remove('detach_plan', '/:dayId/schedule/plans/:planId');
/** Schedules the plans of a diet, one for each day from the given date on. */
export const attachDayDiet = post<{ dayList: DietTrackerDay[] }>('attach_diet', '/:timestamp/schedule/diets/:dietId');
export const removeDay = remove<{ dayId: string }>('remove', '/:dayId');

export const readDay = createRequests('day_fork', 'days').get<DayReply>('read', '/:dayId');

/** The requests that respond with the changed day. */
export const dayChanges = [...Object.values(dayIngredientRequests), updateDayMealStatus, attachDayPlan];
