import AsyncStorage from '@react-native-async-storage/async-storage';
import type { ConnectionChat } from 'documents';

const KEY = 'CHAT_STORAGE:chats';

type Chats = readonly ConnectionChat[];

/** All chats that the user had on this device, the one with the latest message last. */
export async function readChatsStorage(): Promise<Chats> {
  const stored: ConnectionChat[] = JSON.parse((await AsyncStorage.getItem(KEY)) || '[]');
  const getTime = ({ messages }: ConnectionChat) => messages?.[0]?.timestamp ?? 0;
  return stored.sort((a, b) => getTime(a) - getTime(b));
}

let last: Promise<unknown> = Promise.resolve();

/** One change after another, so that none is lost. An unreadable history is left as it is. */
function change(edit: (chats: Chats) => Chats): Promise<Chats> {
  const run = last.then(async () => {
    const chats = edit(await readChatsStorage());
    await AsyncStorage.setItem(KEY, JSON.stringify(chats));
    return chats;
  });
  last = run.catch(() => undefined);
  return run;
}

export const updateChatStorage = (chat: ConnectionChat) =>
  change((chats) =>
    chats.some(({ id }) => id === chat.id) ? chats.map((old) => (old.id === chat.id ? chat : old)) : [...chats, chat],
  );

export const removeChatStorage = (chatId: string) => change((chats) => chats.filter(({ id }) => id !== chatId));

export function clearAllChats(): Promise<void> {
  const run = last.then(() => AsyncStorage.removeItem(KEY));
  last = run.catch(() => undefined);
  return run;
}
