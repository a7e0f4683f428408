import AsyncStorage from '@react-native-async-storage/async-storage';
import { clearAllChats, readChatsStorage, removeChatStorage, updateChatStorage } from './chatStorage';

const chat = (id: string, timestamp: number) => ({
  id,
  messages: [{ id: `m${timestamp}`, role: 'user' as const, text: 'Hi', timestamp }],
});
const ids = async () => (await readChatsStorage()).map(({ id }) => id);

beforeEach(() => clearAllChats());

test('keeps all concurrent changes, and sorts the chat with the latest message last', async () => {
  await Promise.all([
    updateChatStorage(chat('a', 3)),
    updateChatStorage(chat('b', 1)),
    updateChatStorage(chat('c', 2)),
  ]);
  expect(await ids()).toEqual(['b', 'c', 'a']);
  await Promise.all([updateChatStorage(chat('b', 9)), removeChatStorage('c')]);
  expect(await ids()).toEqual(['a', 'b']);
});

test('shortens a long history to a size that Android can read, but keeps the first question of each chat', async () => {
  const talk = (id: string) => {
    const say = (role: 'assistant' | 'user', text: string) => ({ id: role, role, text, timestamp: 1 });
    return { id, messages: [say('assistant', 'है'.repeat(200_000)), say('user', `Is ${id} healthy?`)] };
  };
  for (const id of ['a', 'b', 'c']) await updateChatStorage(talk(id));
  expect(Buffer.byteLength((await AsyncStorage.getItem('CHAT_STORAGE:chats')) ?? '')).toBeLessThan(2_000_000);
  expect((await readChatsStorage()).map(({ messages }) => messages.at(-1)?.text)).toEqual([
    'Is a healthy?',
    'Is b healthy?',
    'Is c healthy?',
  ]);
});

test('rejects a change and keeps the stored text if the history is invalid', async () => {
  await AsyncStorage.setItem('CHAT_STORAGE:chats', '[{"id"');
  await expect(updateChatStorage(chat('a', 1))).rejects.toThrow();
  expect(await AsyncStorage.getItem('CHAT_STORAGE:chats')).toBe('[{"id"');
});
