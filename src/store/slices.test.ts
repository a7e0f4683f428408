import { HOUR_MS } from 'core';
import type { DietTrackerUser } from 'documents';
import { setAuthorizedRedux } from 'halvora-auth';
import { clearReduxByIds, clearReduxStates, RESET_REDUX_ACTION_TYPE } from 'store';
import { RESTORED, type RootState, rootReducer } from './rootReducer';
import { setMyself } from './users';

type Action = { type: string; payload?: unknown };
const reduce = (...actions: Action[]) =>
  actions.reduce<RootState | undefined>(rootReducer, undefined) ?? rootReducer(undefined, { type: '' });
const succeed = (type: string, result: object, additionalPayload = {}) => ({
  type: `${type}_SUCCESS`,
  payload: { requestId: 'r', result, additionalPayload },
});

test.each(['product', 'recipe', 'meal', 'plan', 'diet', 'day'] as const)(
  'updates a %s from Firestore, and not from responses',
  (kind) => {
    const name = kind.toUpperCase();
    const payload = { listId: 'l', items: [{ id: 'a', name: 'old' }, { id: 'b' }] };
    const changed = reduce(
      { type: `${name}_FIREBASE_LIST_FETCHED`, payload },
      succeed(`${name}_${kind === 'day' ? 'ATTACH_PLAN' : 'UPDATE'}`, { [kind]: { id: 'a', name: 'new' } }),
    );
    const slice = changed[`${kind}s`];
    expect(slice.byId.a).toMatchObject({ name: 'old' });
    expect(slice.states.r?.finished).toBe(true);
    // Removed days stay until Firestore removes them; all other elements are removed immediately.
    const removed = rootReducer(changed, succeed(`${name}_REMOVE`, { [`${kind}Id`]: 'a' }))[`${kind}s`];
    expect(removed.allIds).toEqual(kind === 'day' ? ['a', 'b'] : ['b']);
    expect(removed.listItems.l?.ids).toEqual(['a', 'b']);
  },
);

test('changes nothing when Firestore sends the same document again, except once an hour to renew its age', () => {
  const send = (name: string) => ({
    type: 'DAY_FIREBASE_ITEM_FETCHED',
    payload: { item: { id: 'a', plan: { id: 'p', name } } },
  });
  const known = reduce(send('old'));
  expect(rootReducer(known, send('old'))).toBe(known);
  expect(rootReducer(known, send('new')).days.byId.a?.plan.name).toBe('new');
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * HOUR_MS);
  const age = (state: RootState) => state.days.byId.a?.persist ?? 0;
  expect(age(rootReducer(known, send('old')))).toBeGreaterThan(age(known));
  clock.mockRestore();
});

describe('bits', () => {
  const children = { entities: {} };

  test('stores the bits of two lists only once', () => {
    const items = { dietList: [{ id: 'a' }, { id: 'b' }] };
    const { dietsBits } = reduce(
      succeed('DIET_BIT_LIST', items, { listId: 'one' }),
      succeed('DIET_BIT_LIST', { dietList: [{ id: 'b' }] }, { listId: 'two' }),
    );
    expect(dietsBits.allIds).toEqual(['a', 'b']);
    expect([dietsBits.listItems.one?.ids, dietsBits.listItems.two?.ids]).toEqual([['a', 'b'], ['b']]);
  });

  test.each([
    ['DIET_UPDATE', 'diet', true],
    ['DIET_PLANS_ORDER', 'diet', true],
    ['DIET_UPDATE_PLAN', 'diet', false],
    ['PLAN_UPLOAD', 'plan', true],
    ['PLAN_UPDATE_MEAL', 'plan', false],
  ] as const)('after %s, updates the bit of the %s: %s', (type, kind, follows) => {
    const { byId } = reduce(succeed(type, { [kind]: { id: 'a', children } }))[`${kind}ForksBits`];
    expect(byId).toEqual(follows ? { a: { id: 'a', persist: expect.any(Number) } } : {});
  });

  test.each([
    ['PRODUCT_UPDATE', { product: { id: 'b' } }],
    ['MEAL_REMOVE_INGREDIENTS_PRODUCT', { meal: { id: 'b', children } }],
  ])('expires all bits after %s, since their totals may have changed', (type, reply) => {
    const { planForksBits } = reduce(succeed('PLAN_FORK_BIT_READ', { plan: { id: 'a' } }), succeed(type, reply));
    expect(planForksBits.byId.a?.persist).toBe(0);
  });

  test('marks a removed bit as deleted, and ignores unknown ones', () => {
    const read = succeed('PLAN_FORK_BIT_READ', { plan: { id: 'a' } });
    const remove = (planId: string) => succeed('PLAN_REMOVE', { planId });
    const { byId } = reduce(read, remove('a'), remove('b')).planForksBits;
    expect(byId).toEqual({ a: { id: 'a', persist: expect.any(Number), deleted: true } });
  });
});

test('updates the app user from Firestore and from responses, and removes it when the user signs out', () => {
  const user = (id: string) => ({ id }) as DietTrackerUser;
  const idsAfter = (...actions: Action[]) => reduce(setMyself(user('a')), ...actions).users.myself?.id;
  expect(idsAfter()).toBe('a');
  expect(idsAfter(succeed('USER_UPDATE', { user: user('b') }))).toBe('b');
  expect(idsAfter(succeed('USER_REGISTER', { user: user('b') }), setMyself(user('c')))).toBe('c');
  for (const type of ['USER_RESET', 'USER_REMOVE', 'USER_STATUS']) expect(idsAfter(succeed(type, {}))).toBe('a');
  expect(idsAfter(clearReduxStates(), clearReduxByIds(), setAuthorizedRedux(true))).toBe('a');
  expect(idsAfter(setAuthorizedRedux(false))).toBeUndefined();
});

test('restores the stored slices that are valid, and clears all of them on a reset', () => {
  const fresh = reduce();
  const users = { myself: { id: 'a' }, listItems: {}, states: {} };
  const restored = reduce({ type: RESTORED, payload: { users, ofAnOlderApp: {} } });
  expect(restored).toEqual({ ...fresh, users });
  const torn = { users: null, days: 'x', products: { allIds: [] } };
  expect(reduce({ type: RESTORED, payload: torn })).toEqual(fresh);
  expect(rootReducer(restored, { type: RESET_REDUX_ACTION_TYPE })).toEqual(fresh);
});
