import { createElementWrites, createWriteAccessor } from '../common/writes';
import { createPlan, removePlan, removePlanMeal, updatePlan, updatePlanMeal, uploadPlan } from './requests';

export const planWrites = createElementWrites('plans', {
  create: createPlan,
  update: updatePlan,
  upload: uploadPlan,
  remove: removePlan,
});
export const {
  useCreate: usePlanCreate,
  useUpdate: usePlanUpdate,
  useUpload: usePlanUpload,
  useRemove: usePlanRemove,
} = planWrites;

export const usePlanUpdateMeal = createWriteAccessor('plans', updatePlanMeal);
export const usePlanRemoveMeal = createWriteAccessor('plans', removePlanMeal);
