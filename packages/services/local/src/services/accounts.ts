import { App, AppError, ERRORS } from 'core';
import {
  authUserGlobalBFF,
  defaultResUserGlobalBFF,
  type GlobalUser,
  prepareUserGlobalBFF,
  removeUserGlobalBFF,
  updateUserGlobalBFF,
} from 'documents';
import type { Store } from '../documents/store.js';
import type { Call, Route } from '../http/routes.js';
import type { SignIn } from '../signIn/signIn.js';
import { now } from '../signIn/tokens.js';
import { isEmail } from '../signIn/users.js';
import { merge, pick } from './merge.js';
import { getProject } from './projects.js';

export const ACCOUNTS_PROJECT = getProject(App.auth);
const USERS = `${ACCOUNTS_PROJECT}/users`;

/** The user accounts, which the diet tracker shares with the other apps of the family. */
export class Accounts {
  constructor(
    private readonly store: Store,
    private readonly signIn: SignIn,
  ) {}

  find(userId: string) {
    return this.store.get(USERS, userId)?.data as GlobalUser | undefined;
  }

  /** Changes an account. Creates it first if there is none. */
  save(userId: string, change: (user: GlobalUser) => object) {
    const before = this.find(userId) ?? prepareUserGlobalBFF({ id: userId, createdAt: now() });
    const user = merge(before, { ...change(before), id: userId, updatedAt: Math.max(now(), before.updatedAt + 1) });
    this.store.commit([USERS, userId, user]);
    return user;
  }

  /** Updates the account from Firebase Auth. A name and picture that the account already has are kept. */
  private sync(userId: string) {
    const users = this.signIn.getUsers(ACCOUNTS_PROJECT);
    const { email = '', emailVerified = false, displayName, photoUrl, providers } = users.get(userId);
    return this.save(userId, ({ profile }) => ({
      auth: { email, verified: emailVerified, providers: providers.map(({ providerId }) => ({ providerId })) },
      profile: { name: profile.name || displayName || '', previewUrl: profile.previewUrl || photoUrl || '' },
    }));
  }

  readonly routes: readonly Route[] = [
    {
      method: 'POST',
      path: 'api/users/auth',
      handle: ({ userId }) =>
        authUserGlobalBFF(
          this.find(userId) ?? this.sync(userId),
          this.signIn.createCustomToken(ACCOUNTS_PROJECT, userId),
        ),
    },
    {
      method: 'POST',
      path: 'api/users/auth/providers/sync',
      handle: ({ userId }) => updateUserGlobalBFF(this.sync(userId)),
    },
    {
      method: 'PUT',
      path: 'api/users/:userId',
      handle: (call) => {
        const changes = pick(call.body, 'common', 'details', 'profile', 'connection');
        return updateUserGlobalBFF(this.save(getOwnId(call), () => changes));
      },
    },
    {
      method: 'DELETE',
      path: 'api/users/:userId',
      handle: (call) => {
        const userId = getOwnId(call);
        this.store.commit([USERS, userId, null]);
        this.signIn.getUsers(ACCOUNTS_PROJECT).remove(userId);
        return removeUserGlobalBFF(userId);
      },
    },
    {
      method: 'POST',
      path: 'api/validations/email',
      isPublic: true,
      handle: ({ body }) => {
        if (!isEmail(String(body.email))) throw new AppError(ERRORS.VALIDATION);
        return defaultResUserGlobalBFF();
      },
    },
  ];
}

/** Returns the user id in the path. Throws if it is not that of the signed-in user. */
export function getOwnId({ userId, params }: Call) {
  if (params.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
  return userId;
}
