import { preparePlanDietTrackerBFF } from 'documents';
import { dietTrackerQueryPlansList } from 'queries';
import { createBitAccessors } from '../common/bitAccessors';
import { listPlanBit, type PlanBit, readPlanBit } from '../common/bitRequests';
import { createElementAccessors } from '../common/elementAccessors';
import { createElementWrites, createWriteAccessor } from '../common/writes';
import { planRequests, readPlan, removePlanMeal, updatePlanMeal } from './requests';

export const {
  useDocument: useRawPlan,
  useFork: useForkPlan,
  Provider: PlanProvider,
  StackWrapper: PlanStackWrapper,
  useElement: usePlanContext,
} = createElementAccessors({
  kind: 'plan',
  collection: 'plans',
  prepare: preparePlanDietTrackerBFF,
  buildQuery: dietTrackerQueryPlansList,
  readFork: readPlan,
});

export const {
  useBitList: usePlansBitList,
  useForkBit: useForkBitPlan,
  selectForkBit: selectForkBitPlan,
} = createBitAccessors<PlanBit>({
  kind: 'plan',
  list: listPlanBit,
  read: readPlanBit,
});

export const planWrites = createElementWrites('plans', planRequests);
export const {
  useCreate: usePlanCreate,
  useUpdate: usePlanUpdate,
  useUpload: usePlanUpload,
  useRemove: usePlanRemove,
} = planWrites;

export const usePlanUpdateMeal = createWriteAccessor('plans', updatePlanMeal);
export const usePlanRemoveMeal = createWriteAccessor('plans', removePlanMeal);
