import { prepareDietDietTrackerBFF } from 'documents';
import { dietTrackerQueryDietsList } from 'queries';
import { createBitAccessors } from '../common/bitAccessors';
import { type DietBit, listDietBit, readDietBit } from '../common/bitRequests';
import { createElementAccessors } from '../common/elementAccessors';
import { createElementWrites, createWriteAccessor } from '../common/writes';
import { dietRequests, readDiet, removeDietPlan, updateDietPlan } from './requests';

export const {
  useDocument: useRawDiet,
  useFork: useForkDiet,
  Provider: DietProvider,
  StackWrapper: DietStackWrapper,
  useElement: useDietContext,
} = createElementAccessors({
  kind: 'diet',
  collection: 'diets',
  prepare: prepareDietDietTrackerBFF,
  buildQuery: dietTrackerQueryDietsList,
  readFork: readDiet,
});

export const {
  useBitList: useDietsBitList,
  useForkBit: useForkBitDiet,
  selectForkBit: selectForkBitDiet,
} = createBitAccessors<DietBit>({
  kind: 'diet',
  list: listDietBit,
  read: readDietBit,
});

export const dietWrites = createElementWrites('diets', dietRequests);
export const {
  useCreate: useDietCreate,
  useUpdate: useDietUpdate,
  useUpload: useDietUpload,
  useRemove: useDietRemove,
} = dietWrites;

export const useDietUpdatePlan = createWriteAccessor('diets', updateDietPlan);
export const useDietRemovePlan = createWriteAccessor('diets', removeDietPlan);
