import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { EnhancedStore } from '@reduxjs/toolkit';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import * as SecureStore from 'expo-secure-store';
import { signInAnonymously, signInWithCustomToken } from 'firebase/auth';
import { terminate } from 'firebase/firestore';
import { type ReactNode, useContext } from 'react';
import { Provider } from 'react-redux';
import { prepareFirestore } from '../../jest.setup';
import { start } from '../../packages/services/local/src/server';
import type { RootState } from '../store';

// By default, the mocked device is in New York, where the date can differ from that of this process. Food would then
// count for the wrong day.
jest.mock('expo-localization', () => ({
  ...jest.requireActual('expo-localization'),
  getCalendars: () => [{ timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone }],
}));
prepareFirestore();

type Modules = ReturnType<typeof load>;
/** Loads the app's modules. They read the URL of the local backend on import, so it has to be set before. */
const load = () => ({
  ...(require('./day/accessors') as typeof import('./day/accessors')),
  ...(require('./meal/accessors') as typeof import('./meal/accessors')),
  ...(require('./product/accessors') as typeof import('./product/accessors')),
  ...(require('./product/requests') as typeof import('./product/requests')),
  ...(require('./recipe/accessors') as typeof import('./recipe/accessors')),
  ...(require('./plan/accessors') as typeof import('./plan/accessors')),
  ...(require('./diet/accessors') as typeof import('./diet/accessors')),
  ...(require('./user/requests') as typeof import('./user/requests')),
  ...(require('./user/accessors') as typeof import('./user/accessors')),
  ...(require('halvora-auth') as typeof import('halvora-auth')),
  ...(require('database') as typeof import('database')),
  ...(require('../initializeApp') as typeof import('../initializeApp')),
  ...(require('../store') as typeof import('../store')),
});

let services: Awaited<ReturnType<typeof start>>;
let app: Modules;
let store: EnhancedStore<RootState>;
let userId: string;
let token: string;

beforeAll(async () => {
  services = await start({ port: 0, file: join(mkdtempSync(join(tmpdir(), 'services-')), 'data.jsonl') });
  process.env.EXPO_PUBLIC_LOCAL_URL = `http://127.0.0.1:${services.port}`;
  app = load();
  app.initializeApp();
  store = app.configureStore().store;
  const { user } = await signInAnonymously(app.fcauth('auth'));
  userId = user.uid;
  token = await user.getIdToken();
  const reply = await app.registerUser({ body: {} })(store.dispatch);
  await signInWithCustomToken(app.fcauth('dietTracker'), reply?.token as string);
});
afterAll(async () => {
  await terminate(app.fcdb('dietTracker'));
  await services.stop();
});

function Frame({ children }: { children: ReactNode }) {
  const auth = useContext(app.AuthContext);
  return (
    <Provider store={store}>
      <app.AuthContext value={{ ...auth, globalUserId: userId, authorized: true }}>{children}</app.AuthContext>
    </Provider>
  );
}
const use = <Result,>(hook: () => Result) => renderHook(hook, { wrapper: Frame }).result;

/** Sends a request as if from another device of the user. */
const sendFromOtherDevice = (method: string, path: string, body?: object) =>
  act(async () => {
    const init = { method, headers: { authorization: token }, body: body && JSON.stringify(body) };
    return (await fetch(`http://127.0.0.1:${services.port}/api/${path}`, init)).json();
  });

test('finds, records, changes and removes a food, then starts a diet', async () => {
  const found = await app.lookupProducts({ query: { name: 'ban', limit: 10 } })(store.dispatch);
  const lookupProductIds = found?.result.allIds as string[];
  const list = use(() => app.useProductsList({ query: { lookupProductIds, limit: lookupProductIds.length } }));
  await waitFor(() => expect(list.current.items[0]?.name).toBe('Banana'));

  const today = use(() => app.useTargetDay());
  const change = use(() => app.useDayMealUpdateIngredientsProduct());
  await waitFor(() => expect(today.current.loading).toBe(false));
  expect(today.current.day).toBeNull();
  const params = { timestamp: String(today.current.dayTimestamp), elementId: lookupProductIds[0] };
  const eat = (portionsNumber: number) =>
    act(() => change.current.action({ params, body: { portionWeight: 30, portionsNumber, meal: 'lunch' } }));
  await eat(2);
  await waitFor(() => expect(today.current.day?.nutrients.calories).toBeCloseTo(89 * 0.6));
  await eat(4);
  await waitFor(() => expect(today.current.day?.nutrients.calories).toBeCloseTo(89 * 1.2));

  const remove = use(() => app.useDayMealRemoveIngredientsProduct());
  const { id: dayId } = today.current.day as { id: string };
  await act(() =>
    remove.current.action({ params: { dayId, elementId: lookupProductIds[0] }, body: { meal: 'lunch' } }),
  );
  await waitFor(() => expect(today.current.day?.nutrients.calories).toBe(0));

  const diets = use(() => app.useDietsBitList({ query: { public: 'true', limit: 2, orderBy: 'createdAt' } }));
  await waitFor(() => expect(diets.current.items).toHaveLength(2));
  expect(diets.current.items[0]).not.toHaveProperty('children');
  const attach = use(() => app.useDayAttachDiet());
  const dietId = diets.current.items[0]?.id;
  await act(() => attach.current.action({ params: { dietId, timestamp: params.timestamp } }));
  await waitFor(() => expect(today.current.day?.diet.id).toBe(dietId));
  const days = use(() => app.useDayList({ query: { limit: 60, orderBy: 'timestamp', orderByDirection: 'asc' } }));
  await waitFor(() => expect(days.current.items.length).toBeGreaterThan(3));
});

test('finds a new day before Firestore has sent it, but not after it was removed on another device', async () => {
  const timestamp = 86_400;
  const day = { id: 'new', timestamp, nutrients: { calories: 1 } };
  const target = use(() => app.useTargetDay(timestamp));
  const page = renderHook(app.useDayContext, {
    wrapper: ({ children }) => (
      <Frame>
        <app.DayProvider itemId={day.id}>{children}</app.DayProvider>
      </Frame>
    ),
  }).result;
  await waitFor(() => expect(target.current).toMatchObject({ loading: false, day: null }));
  act(() => void store.dispatch({ type: 'DAY_UPDATE_INGREDIENTS_PRODUCT_SUCCESS', payload: { result: { day } } }));
  expect(target.current.day).toMatchObject(day);
  expect(page.current).toMatchObject({ loading: false, item: day });
  act(() => void store.dispatch({ type: 'DAY_FIREBASE_ITEM_FETCHED', payload: { item: day } }));
  expect(target.current.day).toBeNull();
  act(() => void store.dispatch({ type: 'DAY_FIREBASE_ITEM_CLEAR', payload: day.id }));
  expect(target.current.day).toBeNull();
});

test('does not take a day that was removed on another device from the cache', async () => {
  const portion = { meal: 'lunch', portionWeight: 100, portionsNumber: 1 };
  const { day } = await sendFromOtherDevice('PUT', 'days/86400/meals/ingredients/products/apple', portion);
  const fork = use(() => app.useForkDay(day.id));
  await waitFor(() => expect(fork.current.item).toBeDefined());
  await sendFromOtherDevice('DELETE', `days/${day.id}`);
  act(() => void store.dispatch({ type: 'DAY_FIREBASE_ITEM_CLEAR', payload: day.id }));
  await waitFor(() => expect(fork.current).toMatchObject({ item: undefined, error: { code: 'ERR_NOT_FOUND' } }));
});

test('keeps the previous foods in their order until the next ones arrive', async () => {
  const seen = new Set<string>();
  const { result, rerender } = renderHook(
    ({ ids }: { ids: readonly string[] }) => {
      const query = { lookupProductIds: ids, limit: ids.length };
      const { items } = app.useProductsList({ query }, { ofAnyUser: true, loadingOnce: true });
      seen.add(items.map(({ id }) => id).join());
      return items;
    },
    { wrapper: Frame, initialProps: { ids: ['tomato', 'apple'] } },
  );
  await waitFor(() => expect(result.current).toHaveLength(2));
  rerender({ ids: ['orange', 'carrot', 'lettuce'] });
  await waitFor(() => expect(result.current).toHaveLength(3));
  expect([...seen]).toEqual(['', 'tomato,apple', 'orange,carrot,lettuce']);
});

test('updates the forks in the store that contain a changed food', async () => {
  const fork = use(() => app.useForkMeal('apple-and-nuts'));
  await waitFor(() => expect(fork.current.item).toBeTruthy());
  const getCalories = () => fork.current.item?.ingredients.combined.nutrients.calories ?? 0;
  const before = getCalories();
  const update = use(() => app.useProductUpdate());
  await act(() =>
    update.current.action({ params: { productId: 'apple' }, query: {}, body: { nutrients: { calories: 162 } } }),
  );
  expect(getCalories() - before).toBeCloseTo(198);
});

test('shows changes and the removal of a diet on another device after a refresh', async () => {
  const { diet } = await sendFromOtherDevice('POST', 'diets', { name: 'My week' });
  const fork = use(() => app.useForkDiet(diet.id));
  await waitFor(() => expect(fork.current.item?.name).toBe('My week'));
  const list = use(() => app.useDietsBitList({ query: { lookupDietIds: [diet.id], limit: 1 } }));
  await waitFor(() => expect(list.current.items).toHaveLength(1));
  await sendFromOtherDevice('PUT', `diets/${diet.id}/plans/balanced-day`, { day: 1 });
  await act(() => list.current.refetch());
  await waitFor(() => expect(list.current.items[0]?.plans.plans).toHaveLength(1));

  const card = use(() => app.useForkBitDiet(diet.id));
  expect(card.current.item?.plans.plans).toHaveLength(1);
  await sendFromOtherDevice('DELETE', `diets/${diet.id}`);
  await act(() => card.current.refetch());
  expect(card.current.item).toBeUndefined();
});

test('resolves with null and provides the error if a change is refused', async () => {
  const remove = use(() => app.useProductRemove());
  let reply: unknown;
  await act(async () => {
    reply = await remove.current.action({ params: { productId: 'milk' } });
  });
  expect(reply).toBeNull();
  expect(remove.current.error).toMatchObject({ code: 'ERR_NOT_FOUND', status: 404 });
});

test.each(['product', 'recipe', 'meal', 'plan', 'diet'] as const)(
  'does not find a %s that was removed on another device',
  async (kind) => {
    const itemId: string = (await sendFromOtherDevice('POST', `${kind}s`, { name: 'Mine' }))[kind].id;
    const [Holder, useElement] = {
      product: [Frame, () => app.useProductState({ itemId })] as const, // foods have no provider
      recipe: [app.RecipeProvider, app.useRecipeContext] as const,
      meal: [app.MealProvider, app.useMealContext] as const,
      plan: [app.PlanProvider, app.usePlanContext] as const,
      diet: [app.DietProvider, app.useDietContext] as const,
    }[kind];
    const { result } = renderHook<object, unknown>(useElement, {
      wrapper: ({ children }) => (
        <Frame>
          <Holder itemId={itemId}>{children}</Holder>
        </Frame>
      ),
    });
    await waitFor(() => expect(result.current).toMatchObject({ item: { name: 'Mine' }, resolved: true }));
    await sendFromOtherDevice('DELETE', `${kind}s/${itemId}`);
    const gone = { item: null, error: { code: 'ERR_NOT_FOUND' }, forkLoading: false };
    await waitFor(() => expect(result.current).toMatchObject(gone));
  },
);

test("shows the original again on an open page when the user's copy is removed", async () => {
  const params = { productId: 'egg' };
  const food = use(() => app.useProductState({ itemId: params.productId }));
  const update = use(() => app.useProductUpdate());
  const remove = use(() => app.useProductRemove());
  const see = (name: string) => waitFor(() => expect(food.current).toMatchObject({ error: null, item: { name } }));
  await see('Egg');
  for (let times = 0; times < 2; times++) {
    await act(() => update.current.action({ params, query: {}, body: { name: 'My egg' } }));
    await see('My egg');
    await act(() => remove.current.action({ params }));
    await see('Egg');
  }
});

test("keeps the user's copy when the original is removed, even if the copy still has to be loaded", async () => {
  const food = use(() => app.useProductState({ itemId: 'egg' }));
  await waitFor(() => expect(food.current).toMatchObject({ resolved: true, item: { name: 'Egg' } }));
  await sendFromOtherDevice('PUT', 'products/egg', { name: 'My egg' });
  const egg = store.getState().products.byId.egg!;
  const item = { ...egg, deleted: true, updatedAt: egg.updatedAt + 1 };
  act(() => void store.dispatch({ type: 'PRODUCT_FIREBASE_ITEM_FETCHED', payload: { item } }));
  expect(food.current).toMatchObject({ loading: true, error: null });
  await waitFor(() => expect(food.current).toMatchObject({ loading: false, error: null, item: { name: 'My egg' } }));
});

test('treats damaged fields of a day and of the user as empty', async () => {
  const day = { id: 'damaged', nutrients: { calories: 105, macro: null } };
  store.dispatch({ type: 'DAY_FORK_READ_SUCCESS', payload: { result: { day } } });
  expect(use(() => app.useForkDay('damaged')).current.item?.nutrients).toMatchObject({
    calories: 105,
    macro: { carbs: { value: 0 } },
  });
  const myself = use(() => app.useMyself());
  await act(() => app.updateUser({ params: { userId }, body: { settings: { diet: null } } })(store.dispatch));
  await waitFor(() => expect(myself.current.user?.settings.diet).toMatchObject({ meals: [] }));
});

test('drops all forks when the account is reset or removed on another device, but keeps the user signed in', async () => {
  const myself = use(() => app.useMyself());
  const fork = use(() => app.useForkProduct('apple'));
  await waitFor(() => expect(myself.current.user).toHaveProperty('persist'));
  await act(() => fork.current.refetch()); // the app must not rely on this response after the reset
  expect(fork.current.item?.nutrients.calories).toBe(162);
  await new Promise((resolve) => setTimeout(resolve, 1000)); // a reset must change `createdAt`, which is in seconds
  await sendFromOtherDevice('POST', `users/reset/${userId}`);
  await waitFor(() => expect(fork.current.item?.nutrients.calories).toBe(52));

  await sendFromOtherDevice('DELETE', `users/${userId}`);
  await waitFor(() => expect(myself.current).toEqual({ user: null, error: null, loading: false }));
  expect(app.fcauth('auth').currentUser?.uid).toBe(userId);
});

test('signs the user out after the first refused request if the session was ended elsewhere', async () => {
  const stored = JSON.stringify({ value: token, expires: Number.MAX_SAFE_INTEGER });
  jest.spyOn(SecureStore, 'getItemAsync').mockResolvedValueOnce(stored);
  const url = `http://127.0.0.1:${services.port}/identitytoolkit.googleapis.com/v1/accounts:delete?key=local-auth`;
  await fetch(url, { method: 'POST', body: JSON.stringify({ idToken: token }) });
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await expect(app.updateUser({ params: { userId }, body: {} })(store.dispatch)).rejects.toThrow('cancelled');
  await waitFor(() => expect(app.fcauth('auth').currentUser).toBeNull());
  await waitFor(() => expect(warn.mock.calls).toMatchObject([[{ code: 'auth/user-token-expired' }]]));
});
