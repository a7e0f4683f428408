import { preparePlanDietTrackerBFF } from 'documents';
import { dietTrackerQueryPlansList } from 'queries';
import { createBitAccessors } from '../common/bitAccessors';
import { listPlanBit, type PlanBit, readPlanBit } from '../common/bitRequests';
import { createElementAccessors } from '../common/elementAccessors';
import { readPlan } from './requests';

export const {
  useRaw: useRawPlan,
  useFork: useForkPlan,
  useForkedList: usePlansList,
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

export const { useBitList: usePlansBitList, useForkBit: useForkBitPlan } = createBitAccessors<PlanBit>({
  kind: 'plan',
  list: listPlanBit,
  read: readPlanBit,
});
