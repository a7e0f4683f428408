import type { DietTrackerPlan } from 'documents';
import { createElementRequests } from '../common/requests';

export const planRequests = createElementRequests<'plan', DietTrackerPlan>('plan', 'plans');

export const {
  types: planRequestTypes,
  create: createPlan,
  lookup: lookupPlans,
  update: updatePlan,
  uploadPicture: uploadPlan,
  removeOne: removePlan,
  readFork: readPlan,
} = planRequests;

export const updatePlanMeal = planRequests.put<{ plan: DietTrackerPlan }>('update_meal', '/:planId/meals/:mealId');
export const removePlanMeal = planRequests.remove<{ plan: DietTrackerPlan }>('remove_meal', '/:planId/meals/:mealId');

/**
 * The requests that change a plan, but not its meals. The store saves the user's new version from their responses, both
 * with its meals (fork) and without them (bit).
 */
export const planOwnChanges = [updatePlan, uploadPlan];
/** All requests that change a plan. The store saves the user's new version, the fork, from their responses. */
export const planChanges = [...planOwnChanges, updatePlanMeal, removePlanMeal];
