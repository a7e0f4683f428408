import { DAY_S, getOwn, HOUR_S, objToStringKey } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import { useGlobalUserId } from 'halvora-auth';
import { ToastTypes, useToasts } from 'halvora-components';
import type { ListParams } from 'queries';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import type { Fields, RequestFunction } from 'requests';
import { defaultRequestState, persistItemExpired, useRead, useRequestAction, useStoreDispatch } from 'store';
import {
  createConnectionChat,
  listConnectionPosts,
  readConnectionChat,
  readConnectionPost,
  updateConnectionChat,
} from './requests';
import type { WithConnection } from './store';

const isFresh = (item: { persist: number } | undefined, timeToLive: number) =>
  !!item && !persistItemExpired(item, timeToLive);

/** Returns a chat with the assistant. Requests nothing for `EMPTY_ITEM_ID`. */
export function useChat(chatId: string) {
  const dispatch = useStoreDispatch();
  const item = useSelector(({ connection }: WithConnection) => getOwn(connection.chats.byId, chatId));
  // Don't read the chat again while it is open: the user could not type meanwhile.
  const isCurrent = useMemo(() => isFresh(item, HOUR_S), [item]);
  const read = useRead(chatId === EMPTY_ITEM_ID ? undefined : chatId, isCurrent, (cache) =>
    dispatch(readConnectionChat({ params: { chatId }, cache })),
  );
  return useMemo(() => ({ item, ...read }), [item, read]);
}

export function usePost(postId: string) {
  const dispatch = useStoreDispatch();
  const item = useSelector(({ connection }: WithConnection) => getOwn(connection.posts.byId, postId));
  const read = useRead(postId, isFresh(item, DAY_S), (cache) =>
    dispatch(readConnectionPost({ params: { postId }, cache })),
  );
  return useMemo(() => ({ item, ...read }), [item, read]);
}

/** Returns the posts of a query. Requests nothing while `skip` is true. */
export function usePostsList({ query }: ListParams, skip = false) {
  const dispatch = useStoreDispatch();
  const userId = useGlobalUserId();
  const listId = objToStringKey({ ...query, userId });
  const { byId, listItems } = useSelector(({ connection }: WithConnection) => connection.posts);
  const stored = listItems[listId];
  const read = useRead(skip ? undefined : listId, isFresh(stored, HOUR_S), (cache) =>
    dispatch(listConnectionPosts({ query, additionalPayload: { listId }, cache })),
  );
  const list = useMemo(() => stored?.ids.flatMap((id) => byId[id] ?? []) ?? [], [stored, byId]);
  return useMemo(() => ({ list, ...read }), [list, read]);
}

interface Question {
  readonly params?: Fields;
  readonly body: { readonly app: string; readonly text: string };
}

const createQuestionAccessor =
  <Reply>(request: (args: Question, requestId?: string) => RequestFunction<Reply>) =>
  (silentError = false) => {
    const { showToast } = useToasts();
    return useRequestAction<Question, Reply>({
      request,
      selectState:
        (requestId) =>
        ({ connection }: WithConnection) =>
          connection.chats.states[requestId] ?? defaultRequestState,
      onError: () => {
        if (!silentError) showToast({ type: ToastTypes.error });
      },
    });
  };

/** Both ask the assistant a question: `useCreateChat` in a new chat, `useUpdateChat` in an existing one. */
export const useCreateChat = createQuestionAccessor(createConnectionChat);
export const useUpdateChat = createQuestionAccessor(updateConnectionChat);
