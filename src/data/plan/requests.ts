import type { DietTrackerPlan } from 'documents';
import { createElementRequests } from '../common/requests';

const requests = createElementRequests<'plan', DietTrackerPlan>('plan', 'plans');

export const {
  types: planRequestTypes,
  create: createPlan,
  lookup: lookupPlans,
  update: updatePlan,
  uploadPicture: uploadPlan,
  removeOne: removePlan,
  readFork: readPlan,
} = requests;

export const updatePlanMeal = requests.put<{ plan: DietTrackerPlan }>('update_meal', '/:planId/meals/:mealId');
export const removePlanMeal = requests.remove<{ plan: DietTrackerPlan }>('remove_meal', '/:planId/meals/:mealId');

/** What brings the plan as the user now has it: changes of what it says of itself, and of its meals. */
export const planOwnChanges = [updatePlan, uploadPlan];
export const planChanges = [...planOwnChanges, updatePlanMeal, removePlanMeal];
