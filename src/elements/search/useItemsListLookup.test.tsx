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
let requests: { query: URLSearchParams; respond: (reply: object) => Promise<void> }[];
beforeEach(() => {
  requests = [];
  global.fetch = jest.fn(
    (url: string, { signal }: { signal: AbortSignal }) =>
      new Promise((resolve, reject) => {
        signal.addEventListener('abort', () => reject(new Error('aborted')));
        const respond = (reply: object) =>
          act(async () => resolve({ ok: true, status: 200, text: async () => JSON.stringify({ ok: true, ...reply }) }));
        requests.push({ query: new URL(url).searchParams, respond });
      }),
  ) as never;
});

const store = configureStore({
  reducer: rootReducer,
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
});
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function search(name: string) {
  const hook = renderHook((filters: ListFilters) => useItemsListLookup('products', lookupProducts, filters), {
    wrapper,
    initialProps: { name },
  });
  await wait(1);
  return hook;
}

test('searches after a pause in typing, and keeps the previous ids until the response arrives', async () => {
  const { result, rerender } = await search('a');
  expect(result.current).toMatchObject({ ids: [], loading: true });
  await requests[0]?.respond({ allIds: ['apple'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: ['apple'], loading: false, isOutdated: false });

  rerender({ name: 'b' });
  await wait(499);
  rerender({ name: 'ba' });
  await wait(499);
  expect(requests).toHaveLength(1);
  expect(result.current).toMatchObject({ ids: ['apple'], isOutdated: true, requestedFilters: { name: 'a' } });
  await wait(2);
  expect(requests.map(({ query }) => query.get('name'))).toEqual(['a', 'ba']);

  rerender({ name: 'bag' });
  await requests[1]?.respond({ allIds: ['banana'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current.ids).toEqual(['apple']);
  await wait(501);
  await requests[2]?.respond({ allIds: [], paginatedBase: 0, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: [], loading: false, hasFailed: false });
  rerender({});
  expect(result.current).toMatchObject({ ids: [], loading: false });
});

test('takes the next ids from the response while it has some, then requests more', async () => {
  const { result } = await search('c');
  await requests[0]?.respond({ allIds: names(0, 15), paginatedBase: 10, paginatedForks: 5 });
  expect(result.current).toMatchObject({ ids: names(0, 10), isContinued: false });
  await act(async () => result.current.onNext?.());
  expect(result.current).toMatchObject({ ids: names(10, 5), isContinued: true, loading: false });
  expect(requests).toHaveLength(1);
  await act(async () => result.current.onNext?.());
  await wait(1);
  expect(Object.fromEntries(requests[1]?.query ?? [])).toMatchObject({ offset: '15', paginatedBase: '10', name: 'c' });
  expect(result.current).toMatchObject({ ids: names(10, 5), loading: true });
  await requests[1]?.respond({ allIds: names(15, 2), paginatedBase: 12, paginatedForks: 5 });
  expect(result.current).toMatchObject({ ids: names(15, 2), isContinued: true });
  await act(async () => result.current.onNext?.());
  await wait(1);
  expect(requests).toHaveLength(2);
});

test('skips no element on the next pages after the user has edited one of the first', async () => {
  const { result } = await search('h');
  const loadNext = async () => {
    await act(async () => result.current.onNext?.());
    await wait(1);
    return requests.at(-1)?.query.get('paginatedBase');
  };
  await requests[0]?.respond({ allIds: names(0, 10), paginatedBase: 10, paginatedForks: 0 });
  for (let edits = 0; edits < 2; edits++)
    act(() => emitDeviceEvent(EMITTER_ELEMENT_EDITED, { slice: 'products', id: 'food-3' }));
  expect(await loadNext()).toBe('9');
  await requests[1]?.respond({ allIds: names(10, 10), paginatedBase: 19, paginatedForks: 0 });
  expect(await loadNext()).toBe('19');
});

test('loads another page if the next one only contains known elements, because the user has edited them', async () => {
  const { result } = await search('i');
  await requests[0]?.respond({ allIds: names(0, 20), paginatedBase: 10, paginatedForks: 10 });
  for (const id of names(0, 10)) act(() => emitDeviceEvent(EMITTER_ELEMENT_EDITED, { slice: 'products', id }));
  for (let pages = 0; pages < 2; pages++) await act(async () => result.current.onNext?.());
  await wait(1);
  await requests[1]?.respond({ allIds: names(10, 10), paginatedBase: 10, paginatedForks: 10 });
  expect(result.current).toMatchObject({ ids: names(10, 10), loading: true });
  expect(requests[2]?.query.get('paginatedBase')).toBe('10');
  await requests[2]?.respond({ allIds: names(20, 3), paginatedBase: 13, paginatedForks: 10 });
  expect(result.current).toMatchObject({ ids: names(20, 3), isContinued: true, loading: false });
});

test('skips the cache on a refresh, which ends with the response or when the search is closed', async () => {
  const { result, unmount } = await search('d');
  const ended = jest.fn();
  const refetch = async () => {
    await act(async () => void result.current.refetch().then(ended));
    await wait(1);
  };
  await requests[0]?.respond({ allIds: ['date'], paginatedBase: 1, paginatedForks: 0 });
  await refetch();
  expect(ended).not.toHaveBeenCalled();
  await requests[1]?.respond({ ok: false });
  expect(ended).toHaveBeenCalledTimes(1);
  expect(result.current).toMatchObject({ ids: ['date'], hasFailed: true, loading: false });

  await refetch();
  await requests[2]?.respond({ allIds: ['durian'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: ['durian'], hasFailed: false });
  await refetch();
  unmount();
  await wait(1);
  expect(ended).toHaveBeenCalledTimes(3);
});

test('also requests the next page again after a refresh', async () => {
  const { result } = await search('n');
  const loadBoth = async (last: string) => {
    await requests.at(-1)?.respond({ allIds: names(0, 10), paginatedBase: 10, paginatedForks: 0 });
    await act(async () => result.current.onNext?.());
    await wait(1);
    await requests.at(-1)?.respond({ allIds: [last], paginatedBase: 11, paginatedForks: 0 });
    expect(result.current.ids).toEqual([last]);
  };
  await loadBoth('nougat');
  await act(async () => void result.current.refetch());
  await wait(1);
  await loadBoth('nut');
});

test('shows no previous results after a failed search', async () => {
  const { result, rerender } = await search('e');
  await requests[0]?.respond({ allIds: ['egg'], paginatedBase: 1, paginatedForks: 0 });
  rerender({ name: 'fig' });
  await wait(501);
  await requests[1]?.respond({ ok: false });
  expect(result.current).toMatchObject({ ids: [], hasFailed: true, loading: false });
  act(() => void result.current.refetch());
  expect(result.current).toMatchObject({ ids: [], loading: true });
});

test('requests a failed page again on a retry, and keeps the earlier ones', async () => {
  const { result } = await search('m');
  await requests[0]?.respond({ allIds: names(0, 10), paginatedBase: 10, paginatedForks: 0 });
  await act(async () => result.current.onNext?.());
  await wait(1);
  await requests[1]?.respond({ ok: false });
  expect(result.current).toMatchObject({ ids: names(0, 10), hasFailed: true });
  act(() => void result.current.refetch());
  await wait(1);
  expect(requests[2]?.query.get('paginatedBase')).toBe('10');
  await requests[2]?.respond({ allIds: names(10, 2), paginatedBase: 12, paginatedForks: 0 });
  expect(result.current).toMatchObject({ ids: names(10, 2), isContinued: true, hasFailed: false });
});

test("searches the user's own elements again when an edit has added one", async () => {
  const { rerender } = await search('g');
  await requests[0]?.respond({ allIds: ['grape'], paginatedBase: 1, paginatedForks: 0 });
  const edit = async (id: string) => {
    act(() => emitDeviceEvent(EMITTER_ELEMENT_EDITED, { slice: 'products', id }));
    await wait(1);
    return requests.length;
  };
  expect(await edit('melon')).toBe(1);
  rerender({ public: 'false' });
  await wait(501);
  await requests[1]?.respond({ allIds: ['egg'], paginatedBase: 0, paginatedForks: 1 });
  expect(await edit('egg')).toBe(2);
  expect(await edit('grape')).toBe(3);
});

test('repeats the search when the language changes', async () => {
  const { result } = await search('Milch');
  await requests[0]?.respond({ allIds: [], paginatedBase: 0, paginatedForks: 0 });
  act(() => emitDeviceEvent(EMITTER_CHANGE_LANGUAGE, 'de-DE'));
  await wait(1);
  await requests[1]?.respond({ allIds: ['milk'], paginatedBase: 1, paginatedForks: 0 });
  expect(result.current.ids).toEqual(['milk']);
});
