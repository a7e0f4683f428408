import { createServiceRequests, type RequestArguments } from 'requests';
import { appConfig } from '../../config';

/** Makes the requests on one collection of the app's own service. */
export const createRequests = (prefix: string, collection: string) =>
  createServiceRequests(prefix, () => `${appConfig.values.app.url}api/${collection}`);

export interface LookupReply {
  readonly allIds: readonly string[];
  readonly page: number;
  readonly pages: number;
  readonly paginatedBase: number;
  readonly paginatedForks: number;
}

/** What every kind of element can be asked for; the user's own copy of one is its fork. */
export function createElementRequests<Kind extends string, Element>(kind: Kind, collection: string) {
  type One = Record<Kind, Element>;
  const requests = createRequests(kind, collection);
  const path = `/:${kind}Id`;
  const lookup = requests.get<LookupReply>('lookup', '/lookup');
  return {
    ...requests,
    create: requests.post<One>('create'),
    /** Gives null when it fails. */
    lookup: (args: RequestArguments<'get'>, requestId?: string) => lookup({ ...args, upthrow: false }, requestId),
    update: requests.put<One>('update', path),
    uploadPicture: requests.upload<One>('upload', `${path}/upload`),
    removeOne: requests.remove<Record<`${Kind}Id`, string>>('remove', path),
    readFork: createRequests(`${kind}_fork`, collection).get<One>('read', path),
  };
}

/** The four changes of ingredients, below the path of what holds them. */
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
