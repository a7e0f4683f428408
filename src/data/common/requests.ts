import { createServiceRequests, type RequestArguments } from 'requests';
import { appConfig } from '../../config';

/** Creates functions that send requests for one collection of the app's own backend. */
export const createRequests = (prefix: string, collection: string) =>
  createServiceRequests(prefix, () => `${appConfig.values.app.url}api/${collection}`);

export interface LookupReply {
  readonly allIds: readonly string[];
  readonly page: number;
  readonly pages: number;
  readonly paginatedBase: number;
  readonly paginatedForks: number;
}

/** Creates the requests that all kinds of element have in common. */
export function createElementRequests<Kind extends string, Element>(kind: Kind, collection: string) {
  type One = Record<Kind, Element>;
  const requests = createRequests(kind, collection);
  const path = `/:${kind}Id`;
  const lookup = requests.get<LookupReply>('lookup', '/lookup');
  return {
    ...requests,
    create: requests.post<One>('create'),
    /** Resolves with null if the request fails. */
    lookup: (args: RequestArguments<'get'>, requestId?: string) => lookup({ ...args, upthrow: false }, requestId),
    update: requests.put<One>('update', path),
    uploadPicture: requests.upload<One>('upload', `${path}/upload`),
    removeOne: requests.remove<Record<`${Kind}Id`, string>>('remove', path),
    readFork: createRequests(`${kind}_fork`, collection).get<One>('read', path),
  };
}

/** Creates the requests that change a list of ingredients. Only a day has a different path for removing them. */
export function createIngredientRequests<Reply extends object>(
  { put, remove }: Pick<ReturnType<typeof createRequests>, 'put' | 'remove'>,
  updatePath: string,
  removePath = updatePath,
) {
  return {
    updateProduct: put<Reply>('update_ingredients_product', `${updatePath}/products/:elementId`),
    updateRecipe: put<Reply>('update_ingredients_recipe', `${updatePath}/recipes/:elementId`),
    removeProduct: remove<Reply>('remove_ingredients_product', `${removePath}/products/:elementId`),
    removeRecipe: remove<Reply>('remove_ingredients_recipe', `${removePath}/recipes/:elementId`),
  };
}
