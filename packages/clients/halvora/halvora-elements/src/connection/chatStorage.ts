import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue } from 'core';
import type { ConnectionChat } from 'documents';
import { readStored } from 'halvora-utils';

const KEY = 'CHAT_STORAGE:chats';
/** In characters, which take up to three bytes each. On Android, AsyncStorage can't read entries of more than 2 MB. */
const MAX_LENGTH = 600_000;

type Chats = readonly ConnectionChat[];

/** Returns all chats that are stored on this device, the one with the latest message last. */
export async function readChatsStorage(): Promise<Chats> {
  const stored = await readStored<ConnectionChat[]>(KEY, []);
  const getTime = ({ messages }: ConnectionChat) => messages?.[0]?.timestamp ?? 0;
  return stored.sort((a, b) => getTime(a) - getTime(b));
}

/**
 * Saves storage space by removing the texts of all messages but the first question. This comes last in `messages`, and
 * is the title of the chat in the history. The backend still has the full chat.
 */
const keepFirstQuestion = ({ messages, ...chat }: ConnectionChat) => ({
  ...chat,
  messages: messages?.map((message, index) => (index < messages.length - 1 ? { ...message, text: '' } : message)),
});

const inTurn = createQueue();

/** Applies a change to the stored chats. Rejects and writes nothing if they can't be parsed. */
const change = (edit: (chats: Chats) => Chats) =>
  inTurn(async () => {
    const chats = edit(await readChatsStorage());
    const text = JSON.stringify(chats);
    await AsyncStorage.setItem(KEY, text.length > MAX_LENGTH ? JSON.stringify(chats.map(keepFirstQuestion)) : text);
    return chats;
  });

export const updateChatStorage = (chat: ConnectionChat) =>
  change((chats) =>
    chats.some(({ id }) => id === chat.id) ? chats.map((old) => (old.id === chat.id ? chat : old)) : [...chats, chat],
  );

export const removeChatStorage = (chatId: string) => change((chats) => chats.filter(({ id }) => id !== chatId));

export const clearAllChats = () => inTurn(() => AsyncStorage.removeItem(KEY));
