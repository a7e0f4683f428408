import {
  enumOf,
  LangSet,
  Level,
  SchemaFastingFastColors,
  SchemaFastingFastItemType,
  SchemaFastingUserInformationGoal,
  type SchemaFastingUserInformationMedicalConditions,
  Status,
} from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes, text } from './shape';

const defaultUser = {
  id: '',
  information: {
    goal: SchemaFastingUserInformationGoal.getHealthier as SchemaFastingUserInformationGoal,
    medicalConditions: [] as SchemaFastingUserInformationMedicalConditions[],
    fastingLevel: Level.easy as Level,
  },
  statistic: { fasts: 0, strikes: { length: 0, latestTimestamp: 0 }, longest: 0 },
  settings: { notifications: { enabled: false, reminders: { fasting: false }, apnToken: '', fcmToken: '' } },
  createdAt: 0,
  updatedAt: 0,
  status: Status.active as Status,
};
export type FastingUser = typeof defaultUser;

export const prepareUserFastingBFF = createNormalizer(defaultUser);
export const {
  withToken: authUserFastingBFF,
  update: updateUserFastingBFF,
  read: readUserFastingBFF,
  remove: removeUserFastingBFF,
} = envelopes('user', prepareUserFastingBFF);
export const registerUserFastingBFF = authUserFastingBFF;

const langs = { name: text, description: text, shortDescription: text };
const metadata = { originLang: LangSet.en as LangSet };
const color = SchemaFastingFastColors.c1 as SchemaFastingFastColors;

const defaultFastHourly = {
  id: '',
  color,
  description: '',
  shortDescription: '',
  hours: 0,
  name: '',
  tags: [] as string[],
  userId: '',
  langs,
  metadata,
  createdAt: 0,
  updatedAt: 0,
};
export type FastingFastHourly = typeof defaultFastHourly;

const defaultFastPlan = {
  id: '',
  name: '',
  userId: '',
  days: [] as unknown[],
  description: '',
  shortDescription: '',
  tags: [] as string[],
  langs,
  metadata,
  color,
  createdAt: 0,
  updatedAt: 0,
};
export type FastingFastPlan = typeof defaultFastPlan;

const defaultFastItem = {
  id: '',
  end: 0,
  finished: false,
  fast: { hours: 0, id: '', days: [] as unknown[] },
  start: 0,
  type: SchemaFastingFastItemType.hourly as SchemaFastingFastItemType,
  userId: '',
  metadata: { scheduleCheck: 0 },
  createdAt: 0,
  updatedAt: 0,
};
export type FastingFastItem = typeof defaultFastItem;

export const prepareFastHourlyFastingBFF = createNormalizer(defaultFastHourly);
export const prepareFastPlanFastingBFF = createNormalizer(defaultFastPlan);
export const prepareFastItemFastingBFF = createNormalizer(defaultFastItem);

// Responses also contain the other fasts that a change affects. For example, a new fast ends the current one.
type SideEffects = Readonly<Record<string, unknown>>;

const prepareItem = (item: unknown) => (item ? prepareFastItemFastingBFF(item as object) : null);
const prepareFast = (item: object | null, fast: unknown) =>
  (item as Partial<FastingFastItem> | null)?.type === SchemaFastingFastItemType.plan
    ? prepareFastPlanFastingBFF(fast as object)
    : prepareFastHourlyFastingBFF(fast as object);
const withFinish = (sideEffects: SideEffects) => {
  const finish = sideEffects.finish as SideEffects | undefined;
  return { ...sideEffects, finish: finish ? { ...finish, finish: prepareItem(finish.finish) } : null };
};

const fastHourly = envelopes('fastHourly', prepareFastHourlyFastingBFF);
export const {
  create: createFastHourlyFastingBFF,
  update: updateFastHourlyFastingBFF,
  read: readFastHourlyFastingBFF,
  list: listFastHourlyFastingBFF,
} = fastHourly;
export const removeFastHourlyFastingBFF = (id: string, sideEffects: SideEffects) => ({
  ...fastHourly.remove(id),
  sideEffects: withFinish(sideEffects),
});

const fastPlan = envelopes('fastPlan', prepareFastPlanFastingBFF);
export const {
  create: createFastPlanFastingBFF,
  update: updateFastPlanFastingBFF,
  read: readFastPlanFastingBFF,
  list: listFastPlanFastingBFF,
} = fastPlan;
export const removeFastPlanFastingBFF = (id: string, sideEffects: SideEffects) => ({
  ...fastPlan.remove(id),
  sideEffects: withFinish(sideEffects),
});

const fastItem = envelopes('fastItem', prepareFastItemFastingBFF);
export const {
  update: updateFastItemFastingBFF,
  read: readFastItemFastingBFF,
  list: listFastItemFastingBFF,
  remove: removeFastItemFastingBFF,
} = fastItem;
export const finishFastItemFastingBFF = (item: object, sideEffects: SideEffects) => ({
  ...fastItem.update(item),
  sideEffects,
});
export const createFastItemFastingBFF = (item: object, sideEffects: SideEffects) => ({
  ...fastItem.create(item),
  sideEffects: {
    ...withFinish(sideEffects),
    start: prepareFast(item, sideEffects.start),
    customs: Array.isArray(sideEffects.customs) ? sideEffects.customs.map(prepareItem) : sideEffects.customs,
  },
});
export const currentFastItemFastingBFF = (item: object | null, sideEffects: SideEffects) => ({
  ok: true as const,
  fastItem: prepareItem(item),
  sideEffects: {
    ...sideEffects,
    fast: prepareFast(item, sideEffects.fast),
    lastItem: prepareItem(sideEffects.lastItem),
  },
});

export const FastingFastsHourlyListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const FastingFastsPlanListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const FastingFastsItemListReqQueryOrderBy = enumOf('end', 'start', ...COMMON_SORT_FIELDS);
