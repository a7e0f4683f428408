import { withoutChildren } from 'calculators';
import type { KnownRequest } from 'requests';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  type EntitySlice,
  onReply,
  putItem,
  putList,
} from 'store';
import {
  type DietBit,
  listDietBit,
  listPlanBit,
  type PlanBit,
  readDietBit,
  readPlanBit,
} from '../data/common/bitRequests';
import { dietOwnChanges, removeDiet } from '../data/diet/requests';
import { mealChanges, removeMeal } from '../data/meal/requests';
import { planChanges, planOwnChanges, removePlan } from '../data/plan/requests';
import { productChanges, removeProduct } from '../data/product/requests';
import { recipeChanges, removeRecipe } from '../data/recipe/requests';
import { dropHandlers, FORK_TTL } from './forks';

type Bit = { id: string; deleted: boolean };

/**
 * Creates the reducer for lists of bits (diets or plans without their children). `useBitList` creates the `listId` of a
 * list from its query.
 */
const createBitListReducer = <Kind extends string, T extends Bit>(
  kind: Kind,
  list: KnownRequest<Record<`${Kind}List`, T[]>>,
) =>
  createTableReducer<EntitySlice<T>>(
    createEntitySlice<T>(),
    clearHandlers(FORK_TTL),
    dropHandlers,
    onReply(list, (state: EntitySlice<T>, reply, { additionalPayload }) =>
      putList(state, additionalPayload?.listId as string, reply[`${kind}List`]),
    ),
  );

const PLAN_PARTS: readonly KnownRequest<object>[] = [
  ...productChanges,
  removeProduct,
  ...recipeChanges,
  removeRecipe,
  ...mealChanges,
  removeMeal,
];

/**
 * Creates the reducer for the bits of the user's forks: their own versions of elements, without the children. A change
 * of the element itself replaces its bit. A bit doesn't list the foods, recipes, meals or plans in the element, so a
 * change of any of these expires all bits.
 */
const createForkBitReducer = <Kind extends string, T extends Bit>(
  kind: Kind,
  changes: readonly KnownRequest<Record<Kind, T>>[],
  remove: KnownRequest<Record<`${Kind}Id`, string>>,
  parts: readonly KnownRequest<object>[],
) =>
  createTableReducer<EntitySlice<T>>(
    createEntitySlice<T>(),
    clearHandlers(FORK_TTL),
    dropHandlers,
    onReply(changes, (state: EntitySlice<T>, reply) => putItem(state, withoutChildren(reply[kind]))),
    onReply(remove, (state: EntitySlice<T>, reply) => {
      const bit = state.byId[reply[`${kind}Id`]];
      if (bit) bit.deleted = true;
    }),
    onReply(parts, (state: EntitySlice<T>) => {
      for (const bit of Object.values(state.byId)) Object.assign(bit, { persist: 0 });
    }),
  );

export const bitsReducers = {
  dietsBits: createBitListReducer<'diet', DietBit>('diet', listDietBit),
  plansBits: createBitListReducer<'plan', PlanBit>('plan', listPlanBit),
  dietForksBits: createForkBitReducer<'diet', DietBit>('diet', [readDietBit, ...dietOwnChanges], removeDiet, [
    ...PLAN_PARTS,
    ...planChanges,
    removePlan,
  ]),
  planForksBits: createForkBitReducer<'plan', PlanBit>(
    'plan',
    [readPlanBit, ...planOwnChanges],
    removePlan,
    PLAN_PARTS,
  ),
};
