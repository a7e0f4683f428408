import type { Fields, RequestFunction, RequestTypeInfo, SuccessPayload } from './actions';
import {
  defaultFetch,
  defaultPatch,
  defaultPost,
  defaultPut,
  defaultRemove,
  defaultUpload,
  type FetchDescription,
  type UploadDescription,
  type WriteDescription,
} from './request';

const METHODS = {
  get: defaultFetch,
  post: defaultPost,
  put: defaultPut,
  delete: defaultRemove,
  patch: defaultPatch,
  upload: defaultUpload,
};
type Method = keyof typeof METHODS;

type Described = 'url' | 'type' | 'dispatch' | 'reqId';
export type RequestArguments<M extends Method = Method> = M extends 'get'
  ? Omit<FetchDescription, Described>
  : M extends 'upload'
    ? Omit<UploadDescription, Described>
    : Omit<WriteDescription, Described>;

type ReplyOf<M extends Method, Reply> = (M extends 'get' ? SuccessPayload<Reply> : Reply) | null;

interface RequestSpec<M extends Method> {
  readonly type: RequestTypeInfo;
  readonly method: M;
  /** Called for each request: packages define their requests before the app has set its configuration. */
  readonly url: () => string;
}

/** Request functions have these properties, so that reducers can handle their responses. */
export interface KnownRequest<Reply> {
  readonly type: RequestTypeInfo;
  /** Never set. It only carries the type of the response. */
  readonly reply?: Reply;
}

/**
 * Creates a request function, for example `readDay`. Then `dispatch(readDay({ params }, requestId))` sends the request
 * and returns a promise of the response.
 */
export const requestFunction = <Reply = Fields, const M extends Method = Method>({
  type,
  method,
  url,
}: RequestSpec<M>) => {
  const request =
    (args = {} as RequestArguments<M>, requestId?: string): RequestFunction<ReplyOf<M, Reply>> =>
    (dispatch) =>
      METHODS[method]<Reply>({ ...args, url: url(), type, dispatch, reqId: requestId } as never) as Promise<
        ReplyOf<M, Reply>
      >;
  return Object.assign(request, { type } as KnownRequest<Reply>);
};

/**
 * Creates request functions for the paths below one URL. Pass `types` to `requestHandlers` to track the state of all
 * these requests in the store.
 */
export function createServiceRequests(prefix: string, getAddress: () => string) {
  const types: RequestTypeInfo[] = [];
  const on =
    <const M extends Method>(method: M) =>
    <Reply extends object>(action: string, path = '') => {
      const type = { prefix, action };
      types.push(type);
      return requestFunction<{ ok: true } & Reply, M>({ type, method, url: () => getAddress() + path });
    };
  return { types, get: on('get'), post: on('post'), put: on('put'), remove: on('delete'), upload: on('upload') };
}
