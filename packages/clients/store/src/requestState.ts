import type { ErrorInfo } from 'core';
import {
  type BeginPayload,
  type CancelTokenSource,
  type FailurePayload,
  type RequestTypeInfo,
  requestActionType,
  type SuccessPayload,
} from 'requests';
import type { Handlers } from './reducer';

export interface RequestState {
  readonly loading: boolean;
  readonly finished: boolean;
  readonly error: ErrorInfo | null;
  readonly cancelTokenSource: CancelTokenSource | null;
}

export const defaultRequestState: RequestState = Object.freeze({
  loading: false,
  finished: false,
  error: null,
  cancelTokenSource: null,
});

export interface WithStates {
  states: Record<string, RequestState>;
}

const toInfo = ({ message, code, status }: ErrorInfo): ErrorInfo => ({ message, code, status });

/** Returns handlers that track the state of the given requests. To store their responses, use `onReply`. */
export const requestHandlers = (...requests: readonly RequestTypeInfo[]): Handlers<WithStates> =>
  Object.fromEntries(
    requests.flatMap((type) => [
      [
        requestActionType(type, 'BEGIN'),
        (state: WithStates, { requestId, source }: BeginPayload) => {
          state.states[requestId] = { ...defaultRequestState, loading: true, cancelTokenSource: source };
        },
      ],
      [
        requestActionType(type, 'SUCCESS'),
        (state: WithStates, { requestId }: SuccessPayload) => {
          state.states[requestId] = { ...defaultRequestState, finished: true };
        },
      ],
      [
        requestActionType(type, 'ERROR'),
        (state: WithStates, { requestId, error }: FailurePayload) => {
          state.states[requestId] = { ...defaultRequestState, error: toInfo(error) };
        },
      ],
      [
        requestActionType(type, 'CANCEL'),
        (state: WithStates, { requestId }: FailurePayload) => {
          state.states[requestId] = defaultRequestState;
        },
      ],
    ]),
  );
