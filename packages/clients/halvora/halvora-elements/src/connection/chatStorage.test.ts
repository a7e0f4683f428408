import AsyncStorage from '@react-native-async-storage/async-storage';
import { clearAllChats, readChatsStorage, removeChatStorage, updateChatStorage } from './chatStorage';

const chat = (id: string, timestamp: number) => ({
  id,
  messages: [{ id: `m${timestamp}`, role: 'user' as const, text: 'Hi', timestamp }],
});
const ids = async () => (await readChatsStorage()).map(({ id }) => id);

beforeEach(() => clearAllChats());

test('changes that overlap are all kept, and the chat with the latest message comes last', async () => {
  await Promise.all([
    updateChatStorage(chat('a', 3)),
    updateChatStorage(chat('b', 1)),
    updateChatStorage(chat('c', 2)),
  ]);
  expect(await ids()).toEqual(['b', 'c', 'a']);
  await Promise.all([updateChatStorage(chat('b', 9)), removeChatStorage('c')]);
  expect(await ids()).toEqual(['a', 'b']);
});

test('an unreadable history is told of, and stays as it is', async () => {
  await AsyncStorage.setItem('CHAT_STORAGE:chats', '[{"id"');
  await expect(updateChatStorage(chat('a', 1))).rejects.toThrow();
  expect(await AsyncStorage.getItem('CHAT_STORAGE:chats')).toBe('[{"id"');
});
