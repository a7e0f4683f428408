import type { Level } from './enums/family';
import type { TrainingType } from './enums/services';

export const MINUTE_S = 60;
export const HOUR_S = 60 * MINUTE_S;
export const DAY_S = 24 * HOUR_S;
export const MINUTE_MS = 1000 * MINUTE_S;
export const HOUR_MS = 1000 * HOUR_S;
export const DAY_MS = 1000 * DAY_S;

/**
 * How far the calories and nutrients that the user has eaten may be from their targets, in percent. The level is the
 * accuracy that the user has chosen.
 */
export const ACCURACY_PERCENTS: Readonly<Record<Level, number>> = Object.freeze({ easy: 7, medium: 5, hard: 3 });

// Hours in local time. The last one is included: the rough schedule ends at 22:59. Notifications outside of it are
// moved to the first or last hour of the normal schedule.
export const APP_USER_SCHEDULE_START = 9;
export const APP_USER_SCHEDULE_END = 21;
export const APP_USER_ROUGH_SCHEDULE_START = 7;
export const APP_USER_ROUGH_SCHEDULE_END = 22;

// Water: volumes in millilitres
export const MOST_USED_MAX_BEVERAGES = 2;
export const MAX_FAVORITE_BEVERAGES = 12;
export const DEFAULT_WATER_VOLUME = 2000;
export const DEFAULT_DRINK_PORTION = 250;
export const DEFAULT_IMPERIAL_DRINK_PORTION = 236.588;
export const MIN_WATER_GOAL_VOLUME = 500;
export const MAX_WATER_GOAL_VOLUME = 10000;
export const MIN_WATER_DRINK_VOLUME = 0;
export const MAX_WATER_DRINK_VOLUME = 2000;

// Nutrition: energy in kcal, weights in grams
export const MAX_CALORIES_PRODUCT = 10000;
export const MAX_MACRO_NUTRIENT_PRODUCT = 1000;
export const MIN_CALORIES_GOAL = 500;
export const MAX_CALORIES_GOAL = 10000;
export const MIN_MEALS_PER_DAY = 1;
export const MAX_MEALS_PER_DAY = 6;
export const MAX_MACRO_NUTRIENT_WEIGHT_PER_DAY = 500;

/** The nutrients of products are stored for this portion. */
export const DEFAULT_PORTION_ALIAS = 'default';
export const DEFAULT_PORTION_WEIGHT = 100;
export const SERVING_PORTION_ALIAS = 'serving';
export const CUSTOM_PORTION_ALIAS = 'custom';

// Seconds after midnight
export const MEAL_BREAKFAST_START_TIME = 8 * HOUR_S;
export const MEAL_BRUNCH_START_TIME = 11 * HOUR_S;
export const MEAL_LUNCH_START_TIME = 13 * HOUR_S;
export const MEAL_SNACK_START_TIME = 15 * HOUR_S;
export const MEAL_DINNER_START_TIME = 18 * HOUR_S;
export const MEAL_SUPPER_START_TIME = 20 * HOUR_S;

export const PORTION_STEP = 0.25;
export const PORTIONS_MIN = 0.25;
export const PORTIONS_MAX = 99;

/** The energy in a kilogram of body weight. */
export const KCAL_PER_KG = 7000;
export const MIN_MALE_RECOMMENDED_CAL = 1200;
export const MIN_FEMALE_RECOMMENDED_CAL = 1000;
export const MIN_RECOMMENDED_CAL = 1000;
export const MAX_MALE_RECOMMENDED_CAL = 15000;
export const MAX_FEMALE_RECOMMENDED_CAL = 11000;
export const MAX_RECOMMENDED_CAL = 13000;
export const CAL_PER_PROTEIN = 4;
export const CAL_PER_CARBOHYDRATE = 4;
export const CAL_PER_FAT = 9;

/** A minimum for the whole day, despite the name. With fewer calories per day, single meals have no targets. */
export const MIN_MEAL_CAL = 500;
export const MIN_MEAL_CAL_DIFF_ALLOWED = 50;
/** The target range of a meal is only shown if its lower end is above this. */
export const MIN_TARGET_KCAL = 50;

// Difference between the calorie goal and the daily need, in percent
export const CAL_WEIGHT_CHANGE_MIN_RATIO = 6;
export const CAL_WEIGHT_CHANGE_RECOMMENDED_RATIO = 15;
export const CAL_WEIGHT_CHANGE_MAX_RATIO = 30;
export const CAL_WEIGHT_CHANGE_STEP = 3;

// Kcal burnt in `ACTIVITY_TIME` minutes
export const ACTIVITY_RUNNING_RATE = 368;
export const ACTIVITY_CYCLE_RATE = 715;
export const ACTIVITY_ELLIPTICAL_RATE = 257;
export const ACTIVITY_TIME = 60;

// Body: kilograms, centimetres, years
export const MIN_BODY_WEIGHT = 10;
export const MAX_BODY_WEIGHT = 300;
export const MIN_BODY_HEIGHT = 10;
export const MAX_BODY_HEIGHT = 300;
export const MIN_BODY_AGE = 3;
export const MAX_BODY_AGE = 150;

export const MIN_CONTENT_NAME_LENGTH = 1;
export const MAX_CONTENT_NAME_LENGTH = 256;
export const MAX_CONTENT_ALIAS_LENGTH = 128;
export const MAX_CONTENT_SHORT_DESCRIPTION_LENGTH = 512;
export const MAX_CONTENT_DESCRIPTION_LENGTH = 2048;

export const DEFAULT_TIME_PER_REP_BY_TRAINING_TYPE: Readonly<Record<TrainingType, number>> = Object.freeze({
  all: 1.4,
  abs: 1.3,
});
export const DEFAULT_CALORIES_PER_MINUTE_BY_TRAINING_TYPE: Readonly<Record<TrainingType, number>> = Object.freeze({
  all: 10,
  abs: 8,
});
