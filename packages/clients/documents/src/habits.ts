import {
  enumOf,
  SchemaHabitsHabitColors,
  SchemaHabitsHabitKind,
  type SchemaHabitsHabitTag,
  SchemaHabitsHabitType,
  SchemaHabitsItemRepeatType,
  Status,
  TimeInterval,
} from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes, text } from './shape';

const defaultUser = {
  id: '',
  statistic: { strikes: { length: 0, latestTimestamp: 0 }, completed: 0 },
  settings: {
    notifications: { enabled: true, apnToken: '', fcmToken: '' },
    app: { dashboardView: TimeInterval.week as TimeInterval },
  },
  createdAt: 0,
  updatedAt: 0,
  status: Status.active as Status,
};
export type HabitsUser = typeof defaultUser;

export const prepareUserHabitsBFF = createNormalizer(defaultUser);
export const {
  withToken: authUserHabitsBFF,
  update: updateUserHabitsBFF,
  read: readUserHabitsBFF,
  remove: removeUserHabitsBFF,
} = envelopes('user', prepareUserHabitsBFF);
export const registerUserHabitsBFF = authUserHabitsBFF;

const color = SchemaHabitsHabitColors.c1 as SchemaHabitsHabitColors;
const kind = SchemaHabitsHabitKind.build as SchemaHabitsHabitKind;
const type = SchemaHabitsHabitType.daily as SchemaHabitsHabitType;

export const defaultHabitHabitsBFF = {
  id: '',
  color,
  name: '',
  userId: '',
  langs: { name: text },
  createdAt: 0,
  icon: '',
  kind,
  type,
  reminder: -1,
  updatedAt: 0,
  checklist: [] as unknown[],
  tags: [] as SchemaHabitsHabitTag[],
  public: false,
};
export type HabitsHabit = typeof defaultHabitHabitsBFF;

export const prepareHabitHabitsBFF = createNormalizer(defaultHabitHabitsBFF);
export const {
  create: createHabitHabitsBFF,
  update: updateHabitHabitsBFF,
  read: readHabitHabitsBFF,
  list: listHabitHabitsBFF,
  remove: removeHabitHabitsBFF,
} = envelopes('habit', prepareHabitHabitsBFF);

/** A period in which the user follows a habit. `habit` contains copies of the habit's fields that are displayed. */
export const defaultItemHabitsBFF = {
  id: '',
  end: 0,
  length: 0,
  habit: { id: '', type, kind, info: { color, icon: '', langs: { name: text }, name: '' } },
  start: 0,
  userId: '',
  createdAt: 0,
  updatedAt: 0,
  repeat: SchemaHabitsItemRepeatType.week as SchemaHabitsItemRepeatType,
  days: [] as unknown[],
  reminder: -1,
  checklist: [] as unknown[],
  finished: false,
  started: false,
  infinite: false,
  public: false,
  setup: [] as unknown[],
  metadata: { infiniteCheck: 0 },
};
export type HabitsItem = typeof defaultItemHabitsBFF;

export const prepareItemHabitsBFF = createNormalizer(defaultItemHabitsBFF);
export const {
  create: createItemHabitsBFF,
  update: updateItemHabitsBFF,
  read: readItemHabitsBFF,
  list: listItemHabitsBFF,
  remove: removeItemHabitsBFF,
} = envelopes('habitsItem', prepareItemHabitsBFF);
export {
  updateItemHabitsBFF as finishDayChecklistItemItemHabitsBFF,
  updateItemHabitsBFF as finishDayItemHabitsBFF,
  updateItemHabitsBFF as finishItemHabitsBFF,
};
export const presetsItemHabitsBFF = (preset?: object | null, latest?: object | null) => ({
  ok: true as const,
  preset: preset && prepareItemHabitsBFF(preset),
  latest: latest && prepareItemHabitsBFF(latest),
});

export const HabitsHabitListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const HabitsItemListReqQueryOrderBy = Object.freeze({
  ...enumOf('end', 'start', ...COMMON_SORT_FIELDS),
  infiniteCheck: 'metadata.infiniteCheck' as const,
});
