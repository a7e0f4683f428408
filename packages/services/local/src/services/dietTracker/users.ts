import { App, AppError, ERRORS, Status } from 'core';
import {
  type DietTrackerUser,
  prepareUserDietTrackerBFF,
  registerUserDietTrackerBFF,
  updateUserDietTrackerBFF,
} from 'documents';
import type { Store } from '../../documents/store.js';
import type { Route } from '../../http/routes.js';
import type { SignIn } from '../../signIn/signIn.js';
import { now } from '../../signIn/tokens.js';
import { type Accounts, getOwnId } from '../accounts.js';
import { merge, pick } from '../merge.js';
import { PROJECT } from './kinds.js';

export const USERS = `${PROJECT}/users`;

/** Refuses changes by users who are not registered: after a user was deleted, another device may still send some. */
export const forRegistered =
  (store: Store) =>
  (route: Route): Route => ({
    ...route,
    handle: (call) => {
      if (route.method !== 'GET' && !store.get(USERS, call.userId)) throw new AppError(ERRORS.NOT_FOUND);
      return route.handle(call);
    },
  });

export function createUserRoutes(
  store: Store,
  signIn: SignIn,
  accounts: Accounts,
  /** Deletes all days and elements of the user. */
  clear: (userId: string) => void,
): readonly Route[] {
  const find = (userId: string) => store.get(USERS, userId)?.data as DietTrackerUser | undefined;

  function save(userId: string, changes: object, before = find(userId)) {
    if (!before) throw new AppError(ERRORS.NOT_FOUND);
    const user = merge(before, { ...changes, id: userId, updatedAt: now() });
    store.commit([USERS, userId, user]);
    return user;
  }
  const create = (userId: string) => prepareUserDietTrackerBFF({ id: userId, createdAt: now() });

  const setMembership = (userId: string, isMember: boolean) =>
    accounts.save(userId, ({ apps }) => {
      const others = apps.filter(({ app }) => app !== App.dietTracker);
      return { apps: isMember ? [...others, { app: App.dietTracker }] : others };
    });

  return [
    {
      method: 'POST',
      path: 'api/users',
      handle: ({ userId, body }) => {
        const user = find(userId) ?? save(userId, pick(body, 'settings'), create(userId));
        setMembership(userId, true);
        return registerUserDietTrackerBFF(user, signIn.createCustomToken(PROJECT, userId));
      },
    },
    {
      method: 'PUT',
      path: 'api/users/:userId',
      handle: (call) => updateUserDietTrackerBFF(save(getOwnId(call), pick(call.body, 'settings', 'statistic'))),
    },
    {
      method: 'POST',
      path: 'api/users/reset/:userId',
      handle: (call) => {
        const userId = getOwnId(call);
        clear(userId);
        save(userId, {}, create(userId));
        return { ok: true };
      },
    },
    {
      method: 'POST',
      path: 'api/users/status/:userId',
      handle: (call) => {
        const { status } = call.body;
        if (status !== Status.active && status !== Status.removed) throw new AppError(ERRORS.WRONG_DATA);
        save(getOwnId(call), { status });
        return { ok: true };
      },
    },
    {
      method: 'DELETE',
      path: 'api/users/:userId',
      handle: (call) => {
        const userId = getOwnId(call);
        clear(userId);
        store.commit([USERS, userId, null]);
        if (accounts.find(userId)) setMembership(userId, false);
        return { ok: true };
      },
    },
  ];
}
