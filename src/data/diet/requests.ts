import type { DietTrackerDiet } from 'documents';
import { createElementRequests } from '../common/requests';

export const dietRequests = createElementRequests<'diet', DietTrackerDiet>('diet', 'diets');

export const {
  types: dietRequestTypes,
  create: createDiet,
  lookup: lookupDiets,
  update: updateDiet,
  uploadPicture: uploadDiet,
  removeOne: removeDiet,
  readFork: readDiet,
} = dietRequests;

export const updateDietPlan = dietRequests.put<{ diet: DietTrackerDiet }>('update_plan', '/:dietId/plans/:planId');
export const removeDietPlan = dietRequests.remove<{ diet: DietTrackerDiet }>('remove_plan', '/:dietId/plans/:planId');
export const dietPlansOrder = dietRequests.post<{ diet: DietTrackerDiet }>('plans_order', '/:dietId/order');

/**
 * The requests that change a diet without adding or removing a plan. The store saves the user's new version from their
 * responses, both with its plans (fork) and without them (bit).
 */
export const dietOwnChanges = [updateDiet, uploadDiet, dietPlansOrder];
/** All requests that change a diet. The store saves the user's new version, the fork, from their responses. */
export const dietChanges = [...dietOwnChanges, updateDietPlan, removeDietPlan];
