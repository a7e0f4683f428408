import type { DietTrackerDiet, DietTrackerPlan } from 'documents';
import { createRequests } from './requests';

/** A diet or plan without its children. */
export type DietBit = Omit<DietTrackerDiet, 'children'>;
export type PlanBit = Omit<DietTrackerPlan, 'children'>;

export const listDietBit = createRequests('diet_bit', 'diets').get<{ dietList: DietBit[] }>('list', '/bit');
export const listPlanBit = createRequests('plan_bit', 'plans').get<{ planList: PlanBit[] }>('list', '/bit');
export const readDietBit = createRequests('diet_fork_bit', 'diets').get<{ diet: DietBit }>('read', '/:dietId/bit');
export const readPlanBit = createRequests('plan_fork_bit', 'plans').get<{ plan: PlanBit }>('read', '/:planId/bit');
