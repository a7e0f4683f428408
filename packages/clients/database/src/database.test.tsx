import { configureStore, createAction } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { type DocumentReference, getDocs, onSnapshot, type Query } from 'firebase/firestore';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createEntitySlice, createTableReducer, databaseHandlers, type EntitySlice } from 'store';
import {
  fcdb,
  initializeFirebase,
  type PlainDocument,
  prepareFBQuery,
  prepareFBRef,
  useCollection,
  useDocument,
  useItem,
  useList,
  useListOnce,
} from '.';

jest.mock('firebase/firestore', () => ({
  ...jest.requireActual('firebase/firestore'),
  onSnapshot: jest.fn(),
  getDocs: jest.fn(),
  queryEqual: (a: { name: string }, b: { name: string }) => a.name === b.name,
  refEqual: (a: unknown, b: unknown) => a === b,
}));

interface Subscription {
  target: unknown;
  next: (snapshot: object) => void;
  fail: (error: Error) => void;
  stop: jest.Mock;
}
let subscriptions: Subscription[] = [];
beforeEach(() => {
  subscriptions = [];
  jest.mocked(onSnapshot).mockImplementation(((target: unknown, _: object, next: never, fail: never) => {
    const stop = jest.fn();
    subscriptions.push({ target, next, fail, stop });
    return stop;
  }) as never);
});

const list = (ids: string[], fromCache = false) => ({
  metadata: { fromCache },
  docs: ids.map((id) => ({ id, data: () => ({ name: `food ${id}` }) })),
});
const query = (name: string) => ({ name }) as unknown as Query;
const last = () => subscriptions.at(-1) as Subscription;

test('shares one listener between all components that show a list, even if they mount later', () => {
  const first = renderHook(() => useCollection('shared', query('q')));
  expect(first.result.current.loading).toBe(true);
  act(() => last().next(list(['cached'], true)));
  expect(first.result.current.loading).toBe(true);
  act(() => last().next(list(['1', '2'])));
  const second = renderHook(() => useCollection('shared', query('q')));
  expect(second.result.current.documents?.map(({ id }) => id)).toEqual(['1', '2']);
  expect(subscriptions).toHaveLength(1);
});

test('keeps the items of a failed list, and listens again when another component shows it', () => {
  const first = renderHook(() => useCollection('failing', query('q')));
  act(() => last().next(list(['1'])));
  act(() => last().fail(new Error('denied')));
  expect(first.result.current).toMatchObject({
    loading: false,
    error: { message: 'denied' },
    documents: [{ id: '1' }],
  });
  const second = renderHook(() => useCollection('failing', query('q')));
  expect(second.result.current).toMatchObject({ error: { message: 'denied' }, documents: [{ id: '1' }] });
  renderHook(() => useCollection('failing', query('q')));
  expect(subscriptions).toHaveLength(2);
  act(() => last().next(list(['1', '2'])));
  expect(first.result.current).toMatchObject({ documents: [{ id: '1' }, { id: '2' }] });
  expect(first.result.current.error).toBeUndefined();
});

test('stops the least recently used listener when there are more than a hundred', () => {
  for (let i = 0; i < 100; i++) renderHook(() => useCollection(`list ${i}`, query('q'))).unmount();
  const oldest = subscriptions[0] as Subscription;
  expect(oldest.stop).not.toHaveBeenCalled();
  renderHook(() => useCollection('one more', query('q')));
  expect(subscriptions.filter(({ stop }) => stop.mock.calls.length)).toHaveLength(1);
});

describe('hooks that use the store', () => {
  type Food = { id: string; name: string };
  const reducer = { foods: createTableReducer(createEntitySlice<Food>(), databaseHandlers('FOOD')) };
  type State = { foods: EntitySlice<Food> };
  const selectItem = (id: string) => (state: State) => state.foods.byId[id];
  const prepare = ({ id, name = '' }: PlainDocument) => ({ id, name: String(name) });
  const setUp = () => {
    const store = configureStore({
      reducer,
      middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }), // slow machines print warnings
    });
    return { store, wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider> };
  };

  const toOptions = (listId: string) => ({
    listId,
    query: query(listId),
    selectList: (id: string) => (state: State) => state.foods.listItems[id],
    selectItems: (state: State) => state.foods.byId,
    prepare,
    listFetched: (id: string, items: readonly Food[]) => ({
      type: 'FOOD_FIREBASE_LIST_FETCHED',
      payload: { listId: id, items },
    }),
  });

  test('load a failed list again with `refetch`', () => {
    const { wrapper } = setUp();
    const { result } = renderHook(() => useList(toOptions('retried')), { wrapper });
    act(() => result.current.refetch()); // does nothing while the listener is active
    act(() => last().fail(new Error('offline')));
    expect(result.current.error).toBeTruthy();
    act(() => result.current.refetch());
    expect(subscriptions).toHaveLength(2);
    expect(result.current).toMatchObject({ error: null, loading: true });
    act(() => last().next(list(['1'])));
    expect(result.current.items).toHaveLength(1);
  });
  test('return the items in order, and the previous list while the next one is loading', () => {
    const { wrapper } = setUp();
    const { result, rerender } = renderHook(
      ({ listId }: { listId: string }) => useList({ ...toOptions(listId), loadingOnce: true }),
      { wrapper, initialProps: { listId: 'May' } },
    );
    expect(result.current).toMatchObject({ loading: true, items: [] });
    act(() => last().next(list(['b', 'a'])));
    expect(result.current).toMatchObject({ loading: false, items: [{ id: 'b', name: 'food b' }, { id: 'a' }] });
    rerender({ listId: 'June' });
    expect(result.current).toMatchObject({ loading: false, items: [{ id: 'b' }, { id: 'a' }] });
    act(() => last().next(list(['c'])));
    expect(result.current.items.map(({ id }) => id)).toEqual(['c']);
  });

  test('ignore the late response to a previous query', async () => {
    const { store, wrapper } = setUp();
    const answers: Record<string, (snapshot: object) => void> = {};
    jest.mocked(getDocs).mockImplementation(
      ((asked: { name: string }) =>
        new Promise((resolve) => {
          answers[asked.name] = resolve;
        })) as never,
    );
    const { result, rerender } = renderHook(({ listId }: { listId: string }) => useListOnce(toOptions(listId)), {
      wrapper,
      initialProps: { listId: 'first' },
    });
    await act(async () => answers.first?.(list(['a'])));
    rerender({ listId: 'late' });
    rerender({ listId: 'last' });
    await act(async () => answers.last?.(list(['c'])));
    await act(async () => answers.late?.(list(['b'])));
    expect(result.current.items.map(({ id }) => id)).toEqual(['c']);
    const { listItems } = store.getState().foods;
    expect(Object.entries(listItems).map(([id, { ids }]) => [id, ...ids])).toEqual([
      ['first', 'a'],
      ['last', 'c'],
    ]);
  });

  test('remove an item from the store, and no other one, if reading it fails', () => {
    const { store, wrapper } = setUp();
    for (const id of ['a', 'b'])
      store.dispatch({ type: 'FOOD_FIREBASE_ITEM_FETCHED', payload: { item: { id, name: 'old' } } });
    const references: Record<string, DocumentReference> = {};
    const { result, rerender } = renderHook(
      ({ itemId }: { itemId: string }) => {
        references[itemId] ??= {} as DocumentReference;
        return useItem({
          itemId,
          reference: references[itemId],
          selectItem,
          prepare,
          itemFetched: (item: Food) => ({ type: 'FOOD_FIREBASE_ITEM_FETCHED', payload: { item } }),
          itemClear: createAction<string>('FOOD_FIREBASE_ITEM_CLEAR'),
        });
      },
      { wrapper, initialProps: { itemId: 'a' } },
    );
    expect(result.current).toMatchObject({ item: { name: 'old' }, loading: false });
    act(() => last().next({ id: 'a', exists: () => true, data: () => ({ name: 'new' }) }));
    expect(result.current.item?.name).toBe('new');
    act(() => last().fail(new Error('denied')));
    expect(result.current).toMatchObject({ item: undefined, error: { message: 'denied' } });
    rerender({ itemId: 'b' });
    expect(result.current).toMatchObject({ item: { name: 'old' }, error: null });
  });

  test('report a new document as loading from the first render until the server responds', () => {
    const seen: boolean[] = [];
    const { rerender } = renderHook(
      ({ reference }: { reference: DocumentReference }) => seen.push(useDocument(reference).loading),
      { initialProps: { reference: {} as DocumentReference } },
    );
    act(() => last().next({ id: 'a', exists: () => false, metadata: { fromCache: true } }));
    act(() => last().next({ id: 'a', exists: () => false, metadata: { fromCache: false } }));
    rerender({ reference: {} as DocumentReference });
    expect(seen).toEqual([true, false, true]);
  });
});

test('creates queries and references, but none for invalid ids or empty arrays', () => {
  const clientAccount = { apiKey: 'p', projectId: 'p' };
  initializeFirebase({
    apps: [
      { alias: 'auth', clientAccount },
      { alias: 'auth', clientAccount: { apiKey: 'x', projectId: 'x' } },
    ],
  });
  const database = fcdb('auth');
  expect(database.app.options.projectId).toBe('p');
  expect(() => fcdb('connection')).toThrow('App "connection" was not initialized');
  for (const id of ['', 'empty:item', 'a/b', 'a/days/b', '..', '__proto__'])
    expect(prepareFBRef(database, 'days', id)).toBeUndefined();
  expect(prepareFBRef(database, 'days', 'd1')?.path).toBe('days/d1');
  expect(prepareFBQuery(database, 'days', { condition: ['userId', '==', 'me'], limit: 5 })).toBeDefined();
  expect(prepareFBQuery(database, 'products', { condition: [['__name__', 'in', []]] })).toBeUndefined();
});
