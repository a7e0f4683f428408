import { createStore } from '@reduxjs/toolkit';
import { persist, type StateStorage } from './persistence';

type State = Record<string, unknown>;
const reducer = (state: State = { days: {}, users: {} }, { type, ...change }: { type: string }) =>
  type === 'change' ? { ...state, ...change } : state;

function setUp(stored: State = {}) {
  const entries = new Map(Object.entries(stored));
  const storage: StateStorage = {
    read: jest.fn(async () => [...entries]),
    write: jest.fn(async (changed) => {
      for (const [key, value] of changed) entries.set(key, value);
    }),
    clear: jest.fn(async () => entries.clear()),
  };
  const store = createStore(reducer as never) as unknown as Parameters<typeof persist>[0];
  const onError = jest.fn();
  const change = (fields: State) => store.dispatch({ type: 'change', ...fields });
  return { entries, storage, store, onError, change, start: () => persist(store, storage, change, onError) };
}

test('restores the stored state, and writes only the slices that have changed', async () => {
  const { start, store, storage, change, entries } = setUp({ days: { a: 1 } });
  const { restored, flush } = start();
  await restored;
  expect(store.getState().days).toEqual({ a: 1 });
  change({ users: { b: 2 } });
  change({ users: { b: 3 } });
  await flush();
  expect(jest.mocked(storage.write).mock.calls).toEqual([[[['users', { b: 3 }]]]]);
  expect(entries.get('users')).toEqual({ b: 3 });
});

test('keeps the stored state if the app enters the background while it starts', async () => {
  const { start, store, storage, entries } = setUp({ days: { a: 1 } });
  jest.mocked(storage.read).mockImplementationOnce(async () => {
    const found = [...entries];
    await new Promise((resolve) => setTimeout(resolve));
    return found;
  });
  const { restored, flush } = start();
  await Promise.all([flush(), restored]);
  expect(entries.get('days')).toEqual({ a: 1 });
  expect(store.getState().days).toEqual({ a: 1 });
});

test('does not store running requests, not even those in nested slices', async () => {
  const { start, change, entries } = setUp();
  const { restored, flush } = start();
  await restored;
  const states = { old: { loading: false }, now: { loading: true, cancelTokenSource: {} } };
  change({ days: { states, byId: { a: {} } }, forks: { diets: { states } } });
  await flush();
  const left = { old: { loading: false } };
  expect(entries.get('days')).toEqual({ states: left, byId: { a: {} } });
  expect(entries.get('forks')).toEqual({ diets: { states: left } });
});

test('writes less often if writing takes long', async () => {
  jest.useFakeTimers();
  const { start, storage, change } = setUp();
  await start().restored;
  const scroll = async () => {
    jest.mocked(storage.write).mockClear();
    for (let step = 0; step < 100; step++) {
      change({ days: { step } });
      await jest.advanceTimersByTimeAsync(100);
    }
    return jest.mocked(storage.write).mock.calls.length;
  };
  expect(await scroll()).toBeGreaterThan(15);
  jest.mocked(storage.write).mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 200)));
  expect(await scroll()).toBeLessThan(5);
  jest.useRealTimers();
});

test('reports failures to read and to write, and stores later changes all the same', async () => {
  const { start, storage, change, entries, onError } = setUp();
  jest.mocked(storage.read).mockRejectedValueOnce(new Error('torn'));
  jest.mocked(storage.write).mockRejectedValueOnce(new Error('full'));
  const { restored, flush } = start();
  await restored;
  change({ days: { a: 1 } });
  await flush();
  await flush();
  expect(onError.mock.calls.map(([error]) => error.message)).toEqual(['torn', 'full']);
  expect(entries.get('days')).toEqual({ a: 1 });
});

test('stores every slice again after a purge', async () => {
  const { start, change, entries } = setUp({ days: { a: 1 } });
  const { restored, flush, purge } = start();
  await restored;
  await purge();
  expect(entries.size).toBe(0);
  change({ users: { b: 1 } });
  await flush();
  expect([...entries.keys()].sort()).toEqual(['days', 'users']);
});

test('rejects if a purge fails, and overwrites all old data with the next change', async () => {
  const { start, storage, change, entries } = setUp({ days: { a: 1 }, users: { b: 1 } });
  jest.mocked(storage.clear).mockRejectedValueOnce(new Error('refused'));
  const { restored, flush, purge } = start();
  await restored;
  change({ days: {}, users: {} });
  await expect(purge()).rejects.toThrow('refused');
  change({ days: { a: 2 } });
  await flush();
  expect(Object.fromEntries(entries)).toEqual({ days: { a: 2 }, users: {} });
});

test('deletes an abandoned state, and stores nothing after that', async () => {
  const { start, change, entries } = setUp({ days: { a: 1 } });
  const { restored, flush, abandon } = start();
  await restored;
  change({ days: { a: 2 } });
  await Promise.all([abandon(), flush()]);
  change({ days: { a: 3 } });
  await flush();
  expect(entries.size).toBe(0);
});
