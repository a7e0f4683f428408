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
/** What a caller adds to a request: the values of its address, its query, its body and how it is to run. */
export type RequestArguments<M extends Method = Method> = M extends 'get'
  ? Omit<FetchDescription, Described>
  : M extends 'upload'
    ? Omit<UploadDescription, Described>
    : Omit<WriteDescription, Described>;

type ReplyOf<M extends Method, Reply> = (M extends 'get' ? SuccessPayload<Reply> : Reply) | null;

interface RequestSpec<M extends Method> {
  readonly type: RequestTypeInfo;
  readonly method: M;
  /** Worked out at each call, since the addresses are settings. */
  readonly url: () => string;
}

/** By its own name the store's tables know a request, and what it brings. */
export interface KnownRequest<Reply> {
  readonly type: RequestTypeInfo;
  /** Never there: it carries the type of the reply. */
  readonly reply?: Reply;
}

/** Makes what the data layers dispatch: `dispatch(readDay({params}, requestId))` gives the promise of the reply. */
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

/** Makes the requests below one address of a service; `types` tells the store which there are. */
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
