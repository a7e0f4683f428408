import type { AppError } from 'core';

/** Names a request: its four actions are called after it. */
export interface RequestTypeInfo {
  readonly prefix: string;
  readonly action: string;
}

export type RequestPhase = 'BEGIN' | 'SUCCESS' | 'ERROR' | 'CANCEL';

type ActionTypeOf<T extends RequestTypeInfo, P extends RequestPhase> = Uppercase<`${T['prefix']}_${T['action']}_${P}`>;

/** The one place that names request actions: {prefix: "day", action: "read"} and BEGIN give "DAY_READ_BEGIN". */
export function requestActionType<const T extends RequestTypeInfo, const P extends RequestPhase>(
  { prefix, action }: T,
  phase: P,
) {
  return `${prefix}_${action}_${phase}`.toUpperCase() as ActionTypeOf<T, P>;
}

/** Aborts the request that it belongs to. */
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

/** The store's dispatch, as far as a request needs it. */
export type Dispatch = (action: { type: string; payload?: unknown }) => unknown;

/** What the data layer hands to the store's dispatch, which calls it and returns its promise. */
export type RequestFunction<Reply> = (dispatch: Dispatch) => Promise<Reply>;
