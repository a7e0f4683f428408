import { withoutChildren } from 'calculators';
import { clearHandlers, createEntitySlice, createTableReducer, type EntitySlice, putItem, putList } from 'store';
import type { DietBit, PlanBit } from '../data/common/bitRequests';
import { dropHandlers, FORK_TTL } from './forks';

type Item = { id: string };
type Result<T> = { result: Record<string, T> };
type Kind = 'diet' | 'plan';

/** Changes of the element itself; the others are of what it is made of, which the short record leaves out. */
const OWN_CHANGES = { diet: ['update', 'upload', 'plans_order'], plan: ['update', 'upload'] };

/** Lists of short records, each under the key that its request names. */
const listsOf = <T extends Item>(kind: Kind) =>
  createTableReducer<EntitySlice<T>>(createEntitySlice<T>(), clearHandlers(FORK_TTL), dropHandlers, {
    [`${kind}_bit_list_success`.toUpperCase()]: (
      state,
      { result, additionalPayload }: Result<T[]> & { additionalPayload: { listId: string } },
    ) => putList(state, additionalPayload.listId, result[`${kind}List`] as T[]),
  });

/** The short records of the user's own copies, which follow the user's changes of the element itself. */
const forksOf = <T extends Item & { deleted: boolean }>(kind: Kind) => {
  const take = (state: EntitySlice<T>, { result }: Result<T>) => putItem(state, withoutChildren(result[kind] as T));
  return createTableReducer<EntitySlice<T>>(createEntitySlice<T>(), clearHandlers(FORK_TTL), dropHandlers, {
    ...Object.fromEntries(
      ['fork_bit_read', ...OWN_CHANGES[kind]].map((action) => [`${kind}_${action}_success`.toUpperCase(), take]),
    ),
    [`${kind}_remove_success`.toUpperCase()]: (state, { result }: Result<string>) => {
      const bit = state.byId[result[`${kind}Id`] as string];
      if (bit) bit.deleted = true;
    },
  });
};

export const bitsReducers = {
  dietsBits: listsOf<DietBit>('diet'),
  plansBits: listsOf<PlanBit>('plan'),
  dietForksBits: forksOf<DietBit>('diet'),
  planForksBits: forksOf<PlanBit>('plan'),
};
