import { createElementWrites, createWriteAccessor } from '../common/writes';
import { createDiet, removeDiet, removeDietPlan, updateDiet, updateDietPlan, uploadDiet } from './requests';

export const dietWrites = createElementWrites('diets', {
  create: createDiet,
  update: updateDiet,
  upload: uploadDiet,
  remove: removeDiet,
});
export const {
  useCreate: useDietCreate,
  useUpdate: useDietUpdate,
  useUpload: useDietUpload,
  useRemove: useDietRemove,
} = dietWrites;

export const useDietUpdatePlan = createWriteAccessor('diets', updateDietPlan);
export const useDietRemovePlan = createWriteAccessor('diets', removeDietPlan);
