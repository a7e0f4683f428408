import { type App, enumOf, Frequency, Gender, GlobalUserSystemRole, Goal, Level, MetricSystem, WeekDay } from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes } from './shape';

const day = { times: { end: 0, start: 0 } };

/** The user account, which all apps of the family share. */
export const defaultUserGlobalBFF = {
  id: '',
  auth: { email: '', verified: false, providers: [] as unknown[] },
  apps: [] as { app: App }[],
  system: { role: GlobalUserSystemRole.user as GlobalUserSystemRole },
  common: {
    body: {
      activity: Frequency.regular as Frequency,
      birthTimestamp: 0,
      height: 0,
      weight: 0,
      gender: Gender.male as Gender,
    },
    calculations: { accuracy: Level.easy as Level, metricSystem: MetricSystem.metric as MetricSystem },
    goals: { general: Goal.beHealthier as Goal, calories: 0, water: 0, weight: 0 },
    days: Object.fromEntries(['default', ...Object.values(WeekDay)].map((name) => [name, day])) as Record<
      'default' | WeekDay,
      typeof day
    >,
  },
  details: { country: '', locale: '', region: '', timeZone: '' },
  profile: { username: '', name: '', previewUrl: '' },
  createdAt: 0,
  updatedAt: 0,
  connection: { emails: { disabled: false } },
};
export type GlobalUser = typeof defaultUserGlobalBFF;

export const prepareUserGlobalBFF = createNormalizer(defaultUserGlobalBFF);
export const {
  create: registerUserGlobalBFF,
  read: readUserGlobalBFF,
  update: updateUserGlobalBFF,
  remove: removeUserGlobalBFF,
  withToken: authUserGlobalBFF,
} = envelopes('user', prepareUserGlobalBFF);
export const authProviderSyncUserGlobalBFF = updateUserGlobalBFF;
export const defaultResUserGlobalBFF = (ok = true) => ({ ok });

export const GlobalUserListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
