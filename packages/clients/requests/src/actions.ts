import type { AppError } from 'core';

/** Identifies a kind of request. The types of its four Redux actions, one for each phase, are derived from this. */
export interface RequestTypeInfo {
  readonly prefix: string;
  readonly action: string;
}

export type RequestPhase = 'BEGIN' | 'SUCCESS' | 'ERROR' | 'CANCEL';

type ActionTypeOf<T extends RequestTypeInfo, P extends RequestPhase> = Uppercase<`${T['prefix']}_${T['action']}_${P}`>;

/** Returns the type of a request's action, such as "DAY_READ_BEGIN" for `{ prefix: 'day', action: 'read' }`. */
export function requestActionType<const T extends RequestTypeInfo, const P extends RequestPhase>(
  { prefix, action }: T,
  phase: P,
) {
  return `${prefix}_${action}_${phase}`.toUpperCase() as ActionTypeOf<T, P>;
}

export interface CancelTokenSource {
  cancel(): void;
}

export type Fields = Readonly<Record<string, unknown>>;

export interface BeginPayload {
  readonly source: CancelTokenSource;
  readonly requestId: string;
  readonly query?: Fields;
  readonly params?: Fields;
  readonly body?: unknown;
}

export interface SuccessPayload<Result = Fields> {
  readonly result: Result;
  readonly requestId: string;
  readonly additionalPayload?: Fields;
  readonly appCached?: true;
}

export interface FailurePayload {
  readonly error: AppError;
  readonly requestId: string;
}

/** The part of the store's `dispatch` that requests use. */
export type Dispatch = (action: { type: string; payload?: unknown }) => unknown;

/** A thunk: the store's `dispatch` calls this function and returns its promise. */
export type RequestFunction<Reply> = (dispatch: Dispatch) => Promise<Reply>;
