import { combineReducers } from '@reduxjs/toolkit';
import { DAY_S, HOUR_S } from 'core';
import type { ConnectionChat, ConnectionPost } from 'documents';
import {
  clearHandlers,
  createEntitySlice,
  createTableReducer,
  type EntitySlice,
  onReply,
  putItem,
  putList,
  requestHandlers,
} from 'store';
import {
  createConnectionChat,
  listConnectionPosts,
  readConnectionChat,
  readConnectionPost,
  updateConnectionChat,
} from './requests';

type Chats = EntitySlice<ConnectionChat>;
const chatsReducers = createTableReducer<Chats>(
  createEntitySlice<ConnectionChat>(),
  clearHandlers(HOUR_S),
  requestHandlers(createConnectionChat.type, updateConnectionChat.type),
  onReply([createConnectionChat, updateConnectionChat, readConnectionChat], (state: Chats, { chat }) => {
    if (chat) putItem(state, chat);
  }),
);

type Posts = EntitySlice<ConnectionPost>;
const postsReducers = createTableReducer<Posts>(
  createEntitySlice<ConnectionPost>(),
  clearHandlers(HOUR_S, DAY_S),
  onReply(readConnectionPost, (state: Posts, { post }) => putItem(state, post)),
  onReply(listConnectionPosts, (state: Posts, { postList }, { additionalPayload }) =>
    putList(state, additionalPayload?.listId as string, postList),
  ),
);

export const connectionElementsReducers = combineReducers({ posts: postsReducers, chats: chatsReducers });

export interface WithConnection {
  readonly connection: ReturnType<typeof connectionElementsReducers>;
}
