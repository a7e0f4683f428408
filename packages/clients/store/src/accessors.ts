import type { AppError } from 'core';
import { createUuid } from 'core';
import { useLatest, useOneAtATime } from 'hooks';
import { useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { CancelTokenSource, Dispatch, RequestFunction } from 'requests';
import type { RequestState } from './requestState';

/** The store's `dispatch`. For a request function it returns the promise of the response. */
export type StoreDispatch = Dispatch & (<Reply>(request: RequestFunction<Reply>) => Promise<Reply>);
export const useStoreDispatch = () => useDispatch() as StoreDispatch;

/**
 * Returns an id for the component's requests, by which it finds their state in the store. Stays the same until the
 * component unmounts.
 */
export const useRequestId = () => useState(createUuid)[0];

/** The return value of all hooks that send write requests. */
export interface ElementActionState<Args, Reply> {
  /** Resolves to the response, or to null if the request failed or another one is still running. */
  readonly action: (...args: undefined extends Args ? [args?: Args] : [args: Args]) => Promise<Reply | null>;
  readonly loading: boolean;
  readonly finished: boolean;
  readonly error: RequestState['error'];
  readonly cancelTokenSource: CancelTokenSource | null;
}

interface RequestActionOptions<Args, Reply> {
  readonly request: (args: Args, requestId: string) => RequestFunction<Reply>;
  // biome-ignore lint/suspicious/noExplicitAny: the state's shape belongs to the app
  readonly selectState: (requestId: string) => (state: any) => RequestState;
  /** Components with the same id share the state of their requests. By default, each has an id of its own. */
  readonly requestId?: string;
  readonly onSuccess?: (reply: NonNullable<Reply>, args: Args) => void;
  readonly onError?: (error: AppError) => void;
}

/** Returns an `action` that sends a write request, one at a time. It never rejects: errors go to `onError`. */
export function useRequestAction<Args, Reply>(
  options: RequestActionOptions<Args, Reply>,
): ElementActionState<Args, NonNullable<Reply>> {
  const dispatch = useStoreDispatch();
  const ownId = useRequestId();
  const { requestId = ownId } = options;
  const state = useSelector(options.selectState(requestId));
  const run = useOneAtATime(); // `loading` changes too late to stop the second of two quick taps
  const latest = useLatest(options);

  const action = useCallback(
    (args?: Args) =>
      run(async () => {
        try {
          const reply = await dispatch(latest.current.request(args as Args, requestId));
          if (reply === null || reply === undefined) return null;
          latest.current.onSuccess?.(reply, args as Args);
          return reply;
        } catch (error) {
          latest.current.onError?.(error as AppError);
          return null;
        }
      }),
    [run, dispatch, requestId, latest],
  );
  const { loading, finished, error, cancelTokenSource } = state;
  return { action, loading, finished, error, cancelTokenSource };
}
