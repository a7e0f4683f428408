import {
  type Cuisine,
  type DietPreference,
  type DietType,
  enumOf,
  Frequency,
  Level,
  type Meal,
  type RecipeType,
  SchemaDietTrackerCategoryType,
  Status,
  WeekDay,
} from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, defaultRes, envelopes, text } from '../shape';
import { defaultNutrientsDietTrackerBFF } from './composition';
import { defaultMealDietTrackerBFF, defaultPlanDietTrackerBFF } from './elements';

const repeat = <K extends string, T>(keys: readonly K[], value: T) =>
  Object.fromEntries(keys.map((key) => [key, value])) as Record<K, T>;

const mealSlot = { nutrients: { calories: 0, carbs: 0, fats: 0, proteins: 0 }, time: 0 };
const daySettings = {
  meals: repeat(['default', 'breakfast', 'brunch', 'lunch', 'dinner', 'supper', 'snack'], mealSlot),
  nutrients: { calories: 0, proteins: 0, carbs: 0, fats: 0 },
};

/** The user's data in this app. The data that all apps share is in the account (`defaultUserGlobalBFF`). */
export const defaultUserDietTrackerBFF = {
  id: '',
  statistic: { strikes: { length: 0, latestTimestamp: 0 }, tracked: 0 },
  settings: {
    notifications: { enabled: true, apnToken: '', fcmToken: '' },
    days: repeat(['default', ...Object.values(WeekDay)], daySettings),
    diet: {
      cooking: { cuisines: [] as Cuisine[], level: Level.easy as Level, recipeTypes: [] as RecipeType[] },
      flexibility: Level.easy as Level,
      grocery: { frequency: Frequency.none as Frequency, quality: Level.easy as Level },
      meals: [] as Meal[],
      dietPreferences: [] as DietPreference[],
      dietTypes: [] as DietType[],
      weightChangeRatio: 0,
    },
  },
  createdAt: 0,
  updatedAt: 0,
  /** "removed" means that the account is frozen, not deleted: the app only lets the user unfreeze or delete it. */
  status: Status.active as Status,
};
export type DietTrackerUser = typeof defaultUserDietTrackerBFF;

export const prepareUserDietTrackerBFF = createNormalizer(defaultUserDietTrackerBFF);
export const {
  read: readUserDietTrackerBFF,
  update: updateUserDietTrackerBFF,
  remove: removeUserDietTrackerBFF,
  withToken: authUserDietTrackerBFF,
} = envelopes('user', prepareUserDietTrackerBFF);
export const registerUserDietTrackerBFF = authUserDietTrackerBFF;

export const defaultDayDietTrackerBFF = {
  id: '',
  userId: '',
  createdAt: 0,
  updatedAt: 0,
  /** The user's calendar date: 00:00 UTC on that date, in seconds. */
  timestamp: 0,
  diet: { id: '', day: 1 },
  /** The total of all eaten meals. */
  nutrients: defaultNutrientsDietTrackerBFF,
  /** The meal of type "other", for food outside of the plan. Its id is empty until the user adds food to it. */
  otherMeal: defaultMealDietTrackerBFF,
  plan: defaultPlanDietTrackerBFF,
  /** The status of each meal: "active" means eaten. */
  meals: [] as { id: string; status: Status }[],
};
export type DietTrackerDay = typeof defaultDayDietTrackerBFF;

const normalizeDay = createNormalizer(defaultDayDietTrackerBFF);
/** Replaces null in `plan` and `otherMeal` with the defaults. A plain merge would keep it. */
export function prepareDayDietTrackerBFF(document: object) {
  const { plan, otherMeal } = document as { plan?: unknown; otherMeal?: unknown };
  return normalizeDay({ ...document, plan: plan ?? {}, otherMeal: otherMeal ?? {} });
}
export const {
  read: readDayDietTrackerBFF,
  update: updateDayDietTrackerBFF,
  list: listDayDietTrackerBFF,
  remove: removeDayDietTrackerBFF,
} = envelopes('day', prepareDayDietTrackerBFF);
export const defaultResDayDietTrackerBFF = defaultRes;

export const defaultCategoryDietTrackerBFF = {
  id: '',
  description: '',
  name: '',
  userId: '',
  langs: { name: text, description: text },
  createdAt: 0,
  updatedAt: 0,
  public: false,
  verified: false,
  parentCategoryIds: [] as string[],
  previewUrl: '',
  type: SchemaDietTrackerCategoryType.product as SchemaDietTrackerCategoryType,
  deleted: false,
  deletedAt: 0,
  baseId: '',
  generic: false,
};
export type DietTrackerCategory = typeof defaultCategoryDietTrackerBFF;

export const prepareCategoryDietTrackerBFF = createNormalizer(defaultCategoryDietTrackerBFF);
export const {
  create: createCategoryDietTrackerBFF,
  read: readCategoryDietTrackerBFF,
  update: updateCategoryDietTrackerBFF,
  list: listCategoryDietTrackerBFF,
  remove: removeCategoryDietTrackerBFF,
} = envelopes('category', prepareCategoryDietTrackerBFF);

export const defaultUserForksDietTrackerBFF = {
  id: '',
  diets: [] as string[],
  meals: [] as string[],
  plans: [] as string[],
  products: [] as string[],
  recipes: [] as string[],
  userId: '',
  createdAt: 0,
  updatedAt: 0,
};
export type DietTrackerUserForks = typeof defaultUserForksDietTrackerBFF;

export const prepareUserForksDietTrackerBFF = createNormalizer(defaultUserForksDietTrackerBFF);
export const { read: readUserForksDietTrackerBFF, list: listUserForksDietTrackerBFF } = envelopes(
  'userForks',
  prepareUserForksDietTrackerBFF,
);

export const DietTrackerAncestorType = enumOf('recipe', 'meal', 'plan', 'diet', 'day');
export type DietTrackerAncestorType = keyof typeof DietTrackerAncestorType;

export const DietTrackerCategoryListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
export const DietTrackerDayListReqQueryOrderBy = enumOf('createdAt', 'timestamp', 'updatedAt');
export const DietTrackerUserForksListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
