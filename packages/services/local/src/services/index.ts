import { App } from 'core';
import { createCatalogue } from '../catalogue/index.js';
import { createArticles, createPosts } from '../catalogue/reading.js';
import type { Doc, Store } from '../documents/store.js';
import type { Route } from '../http/routes.js';
import type { Uploads } from '../http/uploads.js';
import type { SignIn } from '../signIn/signIn.js';
import { ACCOUNTS_PROJECT, Accounts } from './accounts.js';
import { type AssistantMode, createConnectionRoutes } from './connection.js';
import { createDayRoutes } from './dietTracker/dayRoutes.js';
import { Days } from './dietTracker/days.js';
import { createElementRoutes } from './dietTracker/elementRoutes.js';
import { Elements } from './dietTracker/elements.js';
import { PROJECT } from './dietTracker/kinds.js';
import { createUserRoutes, forRegistered } from './dietTracker/users.js';
import { getProject } from './projects.js';

interface Context {
  readonly store: Store;
  readonly signIn: SignIn;
  readonly uploads: Uploads;
  /** The base URL for pictures. */
  readonly address: string;
  readonly assistant?: AssistantMode;
}

/** Adds the catalogue and the articles to the store, and returns the routes of each service. */
export function createServices({ store, signIn, uploads, address, assistant }: Context) {
  const { documents, foodNames } = createCatalogue(address);
  for (const [collection, elements] of Object.entries(documents)) store.seed(`${PROJECT}/${collection}`, elements);
  store.seed(`${getProject(App.blog)}/articles`, createArticles(address));

  const accounts = new Accounts(store, signIn);
  const elements = new Elements(store);
  const days = new Days(store, elements);
  const clear = (userId: string) => {
    elements.clear(userId);
    days.clear(userId);
  };
  const own: Partial<Record<App, readonly Route[]>> = {
    auth: accounts.routes,
    dietTracker: [
      ...createUserRoutes(store, signIn, accounts, clear),
      ...[...createDayRoutes(elements, days), ...createElementRoutes({ elements, days, uploads, foodNames })].map(
        forRegistered(store),
      ),
    ],
    connection: createConnectionRoutes(store, createPosts(address), assistant),
  };
  /** Creates the route that returns a custom token, with which the app signs in to the service's Firebase project. */
  const createTokenRoute = (app: App): Route => ({
    method: 'POST',
    path: 'api/users/auth/tokens/custom',
    handle: ({ userId }) => ({ ok: true, token: signIn.createCustomToken(getProject(app), userId) }),
  });
  return Object.fromEntries(
    Object.values(App).map((app): [App, readonly Route[]] => [app, [createTokenRoute(app), ...(own[app] ?? [])]]),
  ) as Record<App, readonly Route[]>;
}

type Reader = (doc: Doc, userId?: string) => boolean;
const isSelf: Reader = ({ id }, userId) => id === userId;
const isOwner: Reader = ({ data }, userId) => !!userId && data.userId === userId;
const isPublic: Reader = ({ data }) => data.public === true;
const isOwnerOrPublic: Reader = (doc, userId) => isPublic(doc) || isOwner(doc, userId);

/** Who may read the documents of each collection. Clients can't read collections that are not listed here. */
const READERS: Readonly<Record<string, Reader>> = {
  [`${ACCOUNTS_PROJECT}/users`]: isSelf,
  [`${PROJECT}/users`]: isSelf,
  [`${PROJECT}/days`]: isOwner,
  ...Object.fromEntries(
    ['categories', 'products', 'recipes', 'meals', 'plans', 'diets'].map((name) => [
      `${PROJECT}/${name}`,
      isOwnerOrPublic,
    ]),
  ),
  [`${getProject(App.blog)}/articles`]: isPublic,
};

export const mayRead = (collection: string, doc: Doc, userId?: string) => !!READERS[collection]?.(doc, userId);
