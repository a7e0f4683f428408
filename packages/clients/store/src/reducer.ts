import { createNextState, type Reducer } from '@reduxjs/toolkit';
import { type KnownRequest, requestActionType, type SuccessPayload } from 'requests';

/** Updates an Immer draft of the state with the payload of an action. */
// biome-ignore lint/suspicious/noExplicitAny: each action type has a payload of its own
export type Handler<State> = (state: State, payload: any) => void;

export type Handlers<State> = Readonly<Record<string, Handler<State>>>;

/** Returns handlers for the responses of one or more requests. */
export function onReply<State, Reply>(
  requests: KnownRequest<Reply> | readonly KnownRequest<Reply>[],
  handler: (state: State, reply: Reply, payload: SuccessPayload<Reply>) => void,
): Handlers<State> {
  const take: Handler<State> = (state, payload: SuccessPayload<Reply>) => handler(state, payload.result, payload);
  return Object.fromEntries([requests].flat().map(({ type }) => [requestActionType(type, 'SUCCESS'), take]));
}

/**
 * Creates a reducer from tables of handlers by action type. If several tables have a handler for an action, all of them
 * run.
 */
export function createTableReducer<State extends object>(
  initial: State,
  ...tables: readonly Handlers<State>[]
): Reducer<State> {
  const handlers = new Map<string, Handler<State>[]>();
  for (const [type, handler] of tables.flatMap((table) => Object.entries(table)))
    handlers.set(type, [...(handlers.get(type) ?? []), handler]);
  return (state = initial, action) => {
    const found = handlers.get(action.type);
    if (!found) return state;
    const { payload } = action as { payload?: unknown };
    return createNextState(state, (draft) => {
      for (const handler of found) handler(draft as State, payload);
    });
  };
}

export const RESET_REDUX_ACTION_TYPE = 'RESET_REDUX';

/** Makes a reducer return to its initial state on the action `RESET_REDUX_ACTION_TYPE`. */
export const resettableReducer =
  <State>(reducer: Reducer<State>): Reducer<State> =>
  (state, action) =>
    reducer(action.type === RESET_REDUX_ACTION_TYPE ? undefined : state, action);
