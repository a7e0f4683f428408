import { DateTime } from 'luxon';
import { groupChats } from './ChatsHistoryPopup';

test('groups chats by the day on which they began, newest first', () => {
  const at = (time: string) => DateTime.fromISO(`2026-06-${time}`).toSeconds();
  const chat = (id: string, ...times: string[]) => ({
    id,
    messages: times.map((time) => ({ id: time, role: 'user' as const, text: id, timestamp: at(time) })),
  });
  const days = groupChats([
    chat('late', '14T23:30'),
    chat('continued', '15T09:00', '14T08:00'),
    chat('empty'),
    { id: 'without messages' } as never,
    chat('new', '15T00:10'),
  ]);
  expect(days.map(({ day, chats }) => [DateTime.fromMillis(day).day, ...chats.map(({ id }) => id)])).toEqual([
    [15, 'new'],
    [14, 'late', 'continued'],
  ]);
});
