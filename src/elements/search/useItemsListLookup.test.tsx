import { configureStore } from '@reduxjs/toolkit';
import { act, renderHook } from '@testing-library/react-native';
import { EMITTER_CHANGE_LANGUAGE } from 'halvora-localization';
import { emitDeviceEvent } from 'halvora-utils';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { EMITTER_ELEMENT_EDITED } from '../../data/common/vocabulary';
import { lookupProducts } from '../../data/product/requests';
import { rootReducer } from '../../store/rootReducer';
import type { ListFilters } from './filters';
import { useItemsListLookup } from './useItemsListLookup';

jest.useFakeTimers();

const names = (from: number, count: number) => Array.from({ length: count }, (_, index) => `food-${from + index}`);

/** All requests so far, with a function that responds to each. */
let asked: { query: URLSearchParams; answer: (reply: object) => Promise<void> }[];
beforeEach(() => {
  asked = [];
  global.fetch = jest.fn(
    (url: string, { signal }: { signal: AbortSignal }) =>
      new Promise((resolve, reject) => {
        signal.addEventListener('abort', () => reject(new Error('aborted')));
        const answer = (reply: object) =>
          act(async () => resolve({ ok: true, status: 200, text: async () => JSON.stringify({ ok: true, ...reply }) }));
        asked.push({ query: new URL(url).searchParams, answer });
      }),
  ) as never;
});

const store = configureStore({
  reducer: rootReducer,
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
});
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function search(name: string) {
  const hook = renderHook((filters: ListFilters) => useItemsListLookup('products', lookupProducts, filters), {
    wrapper,
    initialProps: { name },
  });
  await pass(1);
  return hook;
}

test('searches after a pause in typing, and keeps the previous ids until the response arrives', async () => {
  const { result, rerender } = await search('a');
  expect(result.current).toMatchObject({ ids: [], loading: true });
  await asked[0]?.answer({ allIds: ['apple'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: ['apple'], loading: false });

  rerender({ name: 'b' });
  await pass(499);
  rerender({ name: 'ba' });
  await pass(499);
  expect(asked).toHaveLength(1);
  expect(result.current).toMatchObject({ ids: ['apple'], loading: true });
  await pass(2);
  expect(asked.map(({ query }) => query.get('name'))).toEqual(['a', 'ba']);

  rerender({ name: 'bag' });
  await asked[1]?.answer({ allIds: ['banana'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current.ids).toEqual(['apple']);
  await pass(501);
  await asked[2]?.answer({ allIds: [], paginatedBase: 0, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: [], loading: false, hasFailed: false });
  rerender({});
  expect(result.current).toMatchObject({ ids: [], loading: false });
});

test('takes the next ids from the response while it has some, then requests more', async () => {
  const { result } = await search('c');
  await asked[0]?.answer({ allIds: names(0, 15), paginatedBase: 10, paginatedForks: 5 });
  expect(result.current).toMatchObject({ ids: names(0, 10), isContinued: false });
  await act(async () => result.current.onNext());
  expect(result.current).toMatchObject({ ids: names(10, 5), isContinued: true, loading: false });
  expect(asked).toHaveLength(1);
  await act(async () => result.current.onNext());
  await pass(1);
  expect(Object.fromEntries(asked[1]?.query ?? [])).toMatchObject({ offset: '15', paginatedBase: '10', name: 'c' });
  expect(result.current).toMatchObject({ ids: names(10, 5), loading: true });
  await asked[1]?.answer({ allIds: names(15, 2), paginatedBase: 12, paginatedForks: 5 });
  expect(result.current).toMatchObject({ ids: names(15, 2), isContinued: true });
  await act(async () => result.current.onNext());
  await pass(1);
  expect(asked).toHaveLength(2);
});

test('skips the cache on a refresh, which ends with the response or when the search is closed', async () => {
  const { result, unmount } = await search('d');
  const ended = jest.fn();
  const refetch = async () => {
    await act(async () => void result.current.refetch().then(ended));
    await pass(1);
  };
  await asked[0]?.answer({ allIds: ['date'], paginatedBase: 1, paginatedForks: 0 });
  await refetch();
  expect(ended).not.toHaveBeenCalled();
  await asked[1]?.answer({ ok: false });
  expect(ended).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ ids: ['date'], hasFailed: true, loading: false });

  await refetch();
  await asked[2]?.answer({ allIds: ['durian'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: ['durian'], hasFailed: false });
  await refetch();
  unmount();
  await pass(1);
  expect(ended).toHaveBeenCalledTimes(3);
});

test('shows no previous results after a failed search', async () => {
  const { result, rerender } = await search('e');
  await asked[0]?.answer({ allIds: ['egg'], paginatedBase: 1, paginatedForks: 0 });
  rerender({ name: 'fig' });
  await pass(501);
  await asked[1]?.answer({ ok: false });
  expect(result.current).toMatchObject({ ids: [], hasFailed: true, loading: false });
});

test("searches the user's own elements again when an edit has added one", async () => {
  const { rerender } = await search('g');
  await asked[0]?.answer({ allIds: ['grape'], paginatedBase: 1, paginatedForks: 0 });
  const edit = async (id: string) => {
    act(() => emitDeviceEvent(EMITTER_ELEMENT_EDITED, { slice: 'products', id }));
    await pass(1);
    return asked.length;
  };
  expect(await edit('melon')).toBe(1);
  rerender({ public: 'false' });
  await pass(501);
  await asked[1]?.answer({ allIds: ['egg'], paginatedBase: 0, paginatedForks: 1 });
  expect(await edit('egg')).toBe(2);
  expect(await edit('grape')).toBe(3);
});

test('repeats the search when the language changes', async () => {
  const { result } = await search('Milch');
  await asked[0]?.answer({ allIds: [], paginatedBase: 0, paginatedForks: 0 });
  act(() => emitDeviceEvent(EMITTER_CHANGE_LANGUAGE, 'de-DE'));
  await pass(1);
  await asked[1]?.answer({ allIds: ['milk'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current.ids).toEqual(['milk']);
});
