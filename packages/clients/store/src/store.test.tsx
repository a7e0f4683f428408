import { combineReducers, configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { AppError, DAY_S, ERRORS } from 'core';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { RequestFunction } from 'requests';
import {
  clearHandlers,
  clearReduxByIds,
  clearReduxStates,
  createEntitySlice,
  createTableReducer,
  databaseHandlers,
  defaultRequestState,
  dropItem,
  RESET_REDUX_ACTION_TYPE,
  requestHandlers,
  resettableReducer,
  useRead,
  useRequestAction,
} from '.';

const days = createTableReducer(
  createEntitySlice<{ id: string; eaten?: number }>(),
  clearHandlers(2 * DAY_S, DAY_S),
  databaseHandlers('DAY'),
  requestHandlers({ prefix: 'day', action: 'remove' }, { prefix: 'day', action: 'read' }),
  { DAY_REMOVE_SUCCESS: (state, { result }) => dropItem(state, result.dayId) },
);
const reduce = (...actions: { type: string; payload?: unknown }[]) =>
  actions.reduce<ReturnType<typeof days> | undefined>(days, undefined) as ReturnType<typeof days>;
const list = (...ids: string[]) => ({
  type: 'DAY_FIREBASE_LIST_FETCHED',
  payload: { listId: 'l', items: ids.map((id) => ({ id })) },
});

afterEach(() => jest.useRealTimers());

test('replaces the ids of a list, but keeps the documents that it no longer contains', () => {
  const state = reduce(list('1', '2', '3'), list('2', '3'), { type: 'DAY_FIREBASE_ITEM_CLEAR', payload: '2' });
  expect(state.listItems.l?.ids).toEqual(['2', '3']);
  expect(state.allIds).toEqual(['1', '3']);
  expect(Object.keys(state.byId)).toEqual(['1', '3']);
});

test('replaces an element completely, and lists its id only once', () => {
  const fetched = (item: object) => ({ type: 'DAY_FIREBASE_ITEM_FETCHED', payload: { item } });
  const state = reduce(fetched({ id: '1', eaten: 5 }), fetched({ id: '1' }));
  expect(state.byId['1']).toEqual({ id: '1', persist: expect.any(Number) });
  expect(state.allIds).toEqual(['1']);
});

test('tracks the state of a request', () => {
  const source = { cancel: () => undefined };
  const at = (phase: string, payload: object = {}) => ({
    type: `DAY_READ_${phase}`,
    payload: { requestId: 'r', ...payload },
  });
  const stateOf = (...actions: { type: string }[]) => reduce(...actions).states.r;
  expect(stateOf(at('BEGIN', { source }))).toEqual({
    ...defaultRequestState,
    loading: true,
    cancelTokenSource: source,
  });
  expect(stateOf(at('SUCCESS'))).toMatchObject({ loading: false, finished: true });
  const error = new AppError(ERRORS.NOT_FOUND);
  expect(stateOf(at('BEGIN', { source }), at('ERROR', { error }))).toEqual({
    ...defaultRequestState,
    error: ERRORS.NOT_FOUND,
  });
  expect(stateOf(at('BEGIN', { source }), at('CANCEL', { error }))).toEqual(defaultRequestState);
  const removed = reduce(list('1'), {
    type: 'DAY_REMOVE_SUCCESS',
    payload: { requestId: 'r', result: { dayId: '1' } },
  });
  expect([removed.allIds, removed.states.r?.finished]).toEqual([[], true]);
});

test('removes expired elements and old request states when the app starts', () => {
  jest.useFakeTimers({ now: 0 });
  const read = { type: 'DAY_READ_SUCCESS', payload: { requestId: 'r' } };
  let state = days(reduce(list('old')), read);
  jest.setSystemTime(DAY_S * 1000 + 1000);
  state = days(state, { type: 'DAY_FIREBASE_ITEM_FETCHED', payload: { item: { id: 'new' } } });
  state = days(days(state, clearReduxStates()), clearReduxByIds());
  expect(state).toMatchObject({ allIds: ['new'], listItems: { l: { ids: ['old'] } }, states: {} });
  expect(Object.keys(state.byId)).toEqual(['new']);
  expect(days(days(state, clearReduxStates()), clearReduxByIds())).toBe(state); // the same object: nothing re-renders
});

test('restores the initial state on a reset, and ignores unknown actions', () => {
  const root = resettableReducer(combineReducers({ days }));
  const filled = root(undefined, list('1'));
  expect(root(filled, { type: 'OTHER' })).toBe(filled);
  expect(root(filled, { type: RESET_REDUX_ACTION_TYPE })).toEqual({ days: createEntitySlice() });
});

test('sends a write only once for two quick taps, and never rejects', async () => {
  const store = configureStore({ reducer: { days }, middleware: (all) => all({ serializableCheck: false }) });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  let settle: { resolve: (reply: string) => void; reject: (error: Error) => void } | undefined;
  const request = jest.fn(
    (): RequestFunction<string> => () =>
      new Promise((resolve, reject) => {
        settle = { resolve, reject };
      }),
  );
  const onSuccess = jest.fn();
  const onError = jest.fn();
  const selectState = (id: string) => (state: { days: ReturnType<typeof days> }) =>
    state.days.states[id] ?? defaultRequestState;
  const { result } = renderHook(() => useRequestAction({ request, selectState, onSuccess, onError }), { wrapper });

  await act(async () => {
    const both = [result.current.action('a'), result.current.action('a')];
    settle?.resolve('reply');
    expect(await Promise.all(both)).toEqual(['reply', null]);
    const failed = result.current.action('b');
    settle?.reject(new AppError(ERRORS.SOME_ERROR));
    expect(await failed).toBeNull();
  });
  expect(request).toHaveBeenCalledTimes(2);
  expect(onSuccess).toHaveBeenCalledWith('reply', 'a');
  expect(onError).toHaveBeenCalledTimes(1);
});

test('reports that it is loading from the first render on, before the request is sent', () => {
  const loading: boolean[] = [];
  const endless = () => new Promise(() => undefined);
  const { rerender } = renderHook(({ key }: { key: string }) => loading.push(useRead(key, false, endless).loading), {
    initialProps: { key: 'a' },
  });
  rerender({ key: 'b' });
  expect(loading).not.toContain(false);
});
