import { createElementWrites, createWriteAccessor } from '../common/writes';
import { createPlan, removePlan, removePlanMeal, updatePlan, updatePlanMeal, uploadPlan } from './requests';

export const {
  useCreate: usePlanCreate,
  useUpdate: usePlanUpdate,
  useUpload: usePlanUpload,
  useRemove: usePlanRemove,
} = createElementWrites('plans', { create: createPlan, update: updatePlan, upload: uploadPlan, remove: removePlan });

export const usePlanUpdateMeal = createWriteAccessor('plans', updatePlanMeal);
export const usePlanRemoveMeal = createWriteAccessor('plans', removePlanMeal);
