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
import { planOwnChanges, removePlan } from '../data/plan/requests';
import { dropHandlers, FORK_TTL } from './forks';

type Bit = { id: string; deleted: boolean };

/** Lists of bits, each under the key that its request names. */
const listsOf = <Kind extends string, T extends Bit>(kind: Kind, list: KnownRequest<Record<`${Kind}List`, T[]>>) =>
  createTableReducer<EntitySlice<T>>(
    createEntitySlice<T>(),
    clearHandlers(FORK_TTL),
    dropHandlers,
    onReply(list, (state: EntitySlice<T>, reply, { additionalPayload }) =>
      putList(state, additionalPayload?.listId as string, reply[`${kind}List`]),
    ),
  );

/** The bits of the user's forks, which follow the user's changes of the element itself. */
const forksOf = <Kind extends string, T extends Bit>(
  kind: Kind,
  changes: readonly KnownRequest<Record<Kind, T>>[],
  remove: KnownRequest<Record<`${Kind}Id`, string>>,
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
  );

export const bitsReducers = {
  dietsBits: listsOf<'diet', DietBit>('diet', listDietBit),
  plansBits: listsOf<'plan', PlanBit>('plan', listPlanBit),
  dietForksBits: forksOf<'diet', DietBit>('diet', [readDietBit, ...dietOwnChanges], removeDiet),
  planForksBits: forksOf<'plan', PlanBit>('plan', [readPlanBit, ...planOwnChanges], removePlan),
};
