import { combineReducers } from '@reduxjs/toolkit';
import { DAY_S, HOUR_S } from 'core';
import type { ConnectionChat, ConnectionPost } from 'documents';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  type EntitySlice,
  putItem,
  putList,
  requestHandlers,
} from 'store';

const prefix = 'connection_chat';
const takeChat = (state: EntitySlice<ConnectionChat>, { result }: { result: { chat: ConnectionChat | null } }) => {
  if (result.chat) putItem(state, result.chat);
};

const chatsReducers = createTableReducer<EntitySlice<ConnectionChat>>(
  createEntitySlice<ConnectionChat>(),
  clearHandlers(HOUR_S),
  requestHandlers({ prefix, action: 'create' }, { prefix, action: 'update' }),
  {
    CONNECTION_CHAT_CREATE_SUCCESS: takeChat,
    CONNECTION_CHAT_UPDATE_SUCCESS: takeChat,
    CONNECTION_CHAT_READ_SUCCESS: takeChat,
  },
);

const postsReducers = createTableReducer<EntitySlice<ConnectionPost>>(
  createEntitySlice<ConnectionPost>(),
  clearHandlers(HOUR_S, DAY_S),
  {
    CONNECTION_POST_READ_SUCCESS: (state, { result }: { result: { post: ConnectionPost } }) =>
      putItem(state, result.post),
    CONNECTION_POST_LIST_SUCCESS: (
      state,
      payload: { result: { postList: ConnectionPost[] }; additionalPayload: { listId: string } },
    ) => putList(state, payload.additionalPayload.listId, payload.result.postList),
  },
);

export const connectionElementsReducers = combineReducers({ posts: postsReducers, chats: chatsReducers });

export interface WithConnection {
  readonly connection: ReturnType<typeof connectionElementsReducers>;
}
