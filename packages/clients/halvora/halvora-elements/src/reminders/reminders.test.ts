import AsyncStorage from '@react-native-async-storage/async-storage';
import { cancelPushNotifications } from 'halvora-components';
import { DateTime, Settings } from 'luxon';
import {
  addReminder,
  getReminders,
  removeReminders,
  scheduleReminders,
  silenceReminders,
  updateReminder,
} from './reminders';

const mockScheduled = new Set<string>();
jest.mock('halvora-components', () => ({
  cancelAllPushNotifications: async () => mockScheduled.clear(),
  cancelPushNotifications: jest.fn(async (ids: string[]) => {
    for (const id of ids) mockScheduled.delete(id);
  }),
  getScheduledIds: async () => mockScheduled,
}));

const EVERY_DAY = [1, 2, 3, 4, 5, 6, 7];
const EIGHT = 8 * 3600;
/** Sets the clock to a time on a Monday. */
const at = (time: string) => jest.setSystemTime(DateTime.fromISO(`2026-06-15T${time}`).toMillis());

/** The weekday and time of each requested notification. */
let requested: string[];
const request = async (seconds: number) => {
  requested.push(DateTime.now().plus({ seconds }).toFormat('ccc HH:mm'));
  const id = `id ${requested.length}`;
  mockScheduled.add(id);
  return id;
};

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  requested = [];
  mockScheduled.clear();
  await AsyncStorage.clear();
});

test.each([
  ['07:59', [1], ['Mon 08:00']],
  ['07:59:59.5', [1], ['Mon 08:00']],
  ['08:00', [1], []],
  ['12:00', [3, 2], ['Tue 08:00', 'Wed 08:00']],
])('a reminder that is created at %s for the days %j comes at %j', async (now, days, expected) => {
  at(now);
  await addReminder({ days, time: EIGHT, group: 'custom' }, true, request);
  expect(requested).toEqual(expected);
});

test('schedules each day once, and adds days as time passes', async () => {
  at('07:00');
  await addReminder({ days: EVERY_DAY, time: EIGHT, group: 'custom' }, true, request);
  expect(requested).toHaveLength(7);
  await scheduleReminders(request);
  expect(requested).toHaveLength(7);
  jest.setSystemTime(Date.now() + 2 * 86_400_000);
  await scheduleReminders(request);
  expect(requested.slice(7)).toEqual(['Mon 08:00', 'Tue 08:00']);
  mockScheduled.clear();
  await scheduleReminders(request);
  expect(requested.slice(9)).toHaveLength(7);
});

test('cancels the notifications of a changed reminder, and schedules none for a disabled one', async () => {
  at('12:00');
  const { id } = await addReminder({ days: [2], time: EIGHT, group: 'custom' }, true, request);
  await updateReminder(id, true, { time: EIGHT + 1800 }, request);
  expect(cancelPushNotifications).toHaveBeenLastCalledWith(['id 1']);
  await updateReminder(id, false, {}, request);
  expect(cancelPushNotifications).toHaveBeenLastCalledWith(['id 2']);
  expect(requested).toEqual(['Tue 08:00', 'Tue 08:30']);
  expect(await getReminders()).toMatchObject([{ id, enabled: false, time: EIGHT + 1800 }]);
});

test('after a change of the time zone, a reminder comes once a day at the local time', async () => {
  at('07:00');
  await addReminder({ days: EVERY_DAY, time: EIGHT, group: 'custom' }, true, request);
  Settings.defaultZone = 'Asia/Tokyo';
  jest.setSystemTime(DateTime.fromISO('2026-06-17T12:00').toMillis());
  await scheduleReminders(request);
  expect(requested.slice(7)).toEqual(['Thu 08:00', 'Fri 08:00', 'Sat 08:00', 'Sun 08:00', 'Mon 08:00', 'Tue 08:00']);
  expect(mockScheduled.size).toBe(6);
  // These time zones are exactly one day apart: Friday's notification would come on Thursday after the change.
  Settings.defaultZone = 'Pacific/Kiritimati';
  await removeReminders();
  await addReminder({ days: [5], time: EIGHT, group: 'custom' }, true, request);
  Settings.defaultZone = 'Pacific/Honolulu';
  await scheduleReminders(request);
  expect(requested.slice(13)).toEqual(['Fri 08:00', 'Fri 08:00']);
  expect(mockScheduled.size).toBe(1);
  Settings.defaultZone = 'system';
});

test('schedules each day once, even where daylight saving time starts at midnight', async () => {
  Settings.defaultZone = 'Africa/Cairo';
  jest.setSystemTime(DateTime.fromISO('2026-04-23T12:00').toMillis());
  await addReminder({ days: EVERY_DAY, time: EIGHT, group: 'custom' }, true, request);
  jest.setSystemTime(DateTime.fromISO('2026-04-24T12:00').toMillis());
  await scheduleReminders(request);
  expect(requested.slice(6)).toEqual(['Thu 08:00']);
  Settings.defaultZone = 'system';
});

test('keeps the reminders while notifications are off, and schedules them again afterwards', async () => {
  at('07:00');
  await addReminder({ days: EVERY_DAY, time: EIGHT, group: 'custom' }, true, request);
  await silenceReminders();
  expect(mockScheduled.size).toBe(0);
  await scheduleReminders(request);
  expect(mockScheduled.size).toBe(7);
});

test('keeps all concurrent changes', async () => {
  const add = (group: string) => addReminder({ days: [1], time: 0, group }, false, request);
  await Promise.all(['custom', 'lunch', 'dinner'].map(add));
  expect(await getReminders()).toHaveLength(3);
  await Promise.all([removeReminders({ group: 'lunch' }), add('breakfast'), removeReminders({ group: 'custom' })]);
  expect((await getReminders()).map(({ group }) => group)).toEqual(['dinner', 'breakfast']);
});

test('does not keep a reminder that could not be scheduled', async () => {
  at('12:00');
  const refuse = () => Promise.reject(new Error('No room'));
  await expect(addReminder({ days: EVERY_DAY, time: EIGHT, group: 'custom' }, true, refuse)).rejects.toThrow('No room');
  expect(await getReminders()).toEqual([]);
});
