import AsyncStorage from '@react-native-async-storage/async-storage';
import { createQueue } from 'core';
import type { ConnectionChat } from 'documents';
import { readStored } from 'halvora-utils';

const KEY = 'CHAT_STORAGE:chats';
/** Android cannot read an entry of more than 2 MB back, and a character may take three bytes. */
const MAX_LENGTH = 600_000;

type Chats = readonly ConnectionChat[];

/** All chats that the user had on this device, the one with the latest message last. */
export async function readChatsStorage(): Promise<Chats> {
  const stored = await readStored<ConnectionChat[]>(KEY, []);
  const getTime = ({ messages }: ConnectionChat) => messages?.[0]?.timestamp ?? 0;
  return stored.sort((a, b) => getTime(a) - getTime(b));
}

/** A chat with the question that began it, by which the user finds it; the service has the whole. */
const toTitle = ({ messages, ...chat }: ConnectionChat) => ({
  ...chat,
  messages: messages?.map((message, index) => (index < messages.length - 1 ? { ...message, text: '' } : message)),
});

const inTurn = createQueue();

/** An unreadable history is left as it is. */
const change = (edit: (chats: Chats) => Chats) =>
  inTurn(async () => {
    const chats = edit(await readChatsStorage());
    const text = JSON.stringify(chats);
    await AsyncStorage.setItem(KEY, text.length > MAX_LENGTH ? JSON.stringify(chats.map(toTitle)) : text);
    return chats;
  });

export const updateChatStorage = (chat: ConnectionChat) =>
  change((chats) =>
    chats.some(({ id }) => id === chat.id) ? chats.map((old) => (old.id === chat.id ? chat : old)) : [...chats, chat],
  );

export const removeChatStorage = (chatId: string) => change((chats) => chats.filter(({ id }) => id !== chatId));

export const clearAllChats = () => inTurn(() => AsyncStorage.removeItem(KEY));
