import { App } from 'core';
import type { Doc, Store } from '../documents/store.js';
import type { Route } from '../http/routes.js';
import type { SignIn } from '../signIn/signIn.js';
import { Accounts } from './accounts.js';
import { createUserRoutes } from './dietTrackerUsers.js';
import { getProject } from './projects.js';

/** What each service answers. */
export function createServices(store: Store, signIn: SignIn): Readonly<Record<App, readonly Route[]>> {
  const accounts = new Accounts(store, signIn);
  const own: Partial<Record<App, readonly Route[]>> = {
    auth: accounts.routes,
    dietTracker: createUserRoutes(store, signIn, accounts),
  };
  /** Lets whoever is signed in to the account sign in to the service's own database project. */
  const createTokenRoute = (app: App): Route => ({
    method: 'POST',
    path: 'api/users/auth/tokens/custom',
    handle: ({ userId }) => ({ ok: true, token: signIn.createCustomToken(getProject(app), userId) }),
  });
  return Object.fromEntries(
    Object.values(App).map((app): [App, readonly Route[]] => [app, [createTokenRoute(app), ...(own[app] ?? [])]]),
  ) as Record<App, readonly Route[]>;
}

/** Who may read the documents of a collection; the others are read by nobody. */
const READERS: Readonly<Record<string, (doc: Doc, userId?: string) => boolean>> = {
  [`${getProject(App.auth)}/users`]: (doc, userId) => doc.id === userId,
  [`${getProject(App.dietTracker)}/users`]: (doc, userId) => doc.id === userId,
};

export const mayRead = (collection: string, doc: Doc, userId?: string) => !!READERS[collection]?.(doc, userId);
