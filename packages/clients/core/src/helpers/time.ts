import {
  APP_USER_ROUGH_SCHEDULE_END,
  APP_USER_ROUGH_SCHEDULE_START,
  APP_USER_SCHEDULE_END,
  APP_USER_SCHEDULE_START,
  HOUR_S,
  MEAL_BREAKFAST_START_TIME,
  MEAL_BRUNCH_START_TIME,
  MEAL_DINNER_START_TIME,
  MEAL_LUNCH_START_TIME,
  MEAL_SNACK_START_TIME,
  MEAL_SUPPER_START_TIME,
} from '../constants';
import { type Meal, WeekDay } from '../enums/family';
import { getRandomIntBetween } from './lists';

/** Returns the current Unix time in whole seconds, the unit of all timestamps in documents. */
export const nowSeconds = () => Math.floor(Date.now() / 1000);

export const waait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/**
 * Changes the delay of a notification, in seconds, so that it doesn't arrive at night. Before 7:00, it is moved forward
 * to between 9:00 and 10:00. From 23:00 on, it is moved back to between 21:00 and 22:00, but keeps its time if
 * `allowEarlier` is false, or if it would then arrive in less than `minOffset` seconds.
 */
export function getUserNotificationConvenientTime(
  seconds: number,
  allowEarlier = true,
  minOffset = HOUR_S,
  now = new Date(),
) {
  const hour = new Date(now.getTime() + seconds * 1000).getHours();
  if (hour >= APP_USER_ROUGH_SCHEDULE_START && hour <= APP_USER_ROUGH_SCHEDULE_END) return seconds;
  const later = seconds + (APP_USER_SCHEDULE_START - hour) * HOUR_S;
  if (hour < APP_USER_SCHEDULE_START) return later > 0 ? later : seconds;
  const earlier = seconds - (hour - APP_USER_SCHEDULE_END) * HOUR_S;
  return allowEarlier && earlier >= minOffset && earlier > 0 ? earlier : seconds;
}

/**
 * Returns the delay in seconds until this evening or, from 17:00 on, until tomorrow morning. It varies randomly by up
 * to an hour.
 */
export function getUserNotificationMorningEveningTime() {
  const hour = new Date().getHours();
  const spread = getRandomIntBetween(0, HOUR_S);
  return hour >= 17
    ? (24 - hour + APP_USER_SCHEDULE_START + 1) * HOUR_S + spread
    : (APP_USER_SCHEDULE_END - (hour + 1)) * HOUR_S - spread;
}

/** Returns the weekday for a number: 1 is Monday, and 7 is Sunday. */
export function numericWeekDayToWeekDay(day: number): WeekDay {
  const weekDay = Object.values(WeekDay)[day - 1];
  if (!weekDay) throw new Error(`Numeric weekday should be [1,7]. Got value ${day}`);
  return weekDay;
}

/** The default start times of meals, in seconds after midnight. */
export const MEAL_START_TIMES: Readonly<Record<Meal, number>> = {
  breakfast: MEAL_BREAKFAST_START_TIME,
  brunch: MEAL_BRUNCH_START_TIME,
  lunch: MEAL_LUNCH_START_TIME,
  dinner: MEAL_DINNER_START_TIME,
  supper: MEAL_SUPPER_START_TIME,
  snack: MEAL_SNACK_START_TIME,
  other: MEAL_SNACK_START_TIME,
};

interface MealTimes {
  settings: { days: { [day in WeekDay | 'default']?: { meals: { [meal in Meal]?: { time?: number } } } } };
}

/**
 * Returns the start time of a meal in seconds after midnight. This is the user's setting for `weekDay`, for the weekday
 * of `timestamp` or, without both, for the "default" day. If there is no setting, it is the time in `MEAL_START_TIMES`.
 */
export function getMealStartTime({
  meal,
  dietTrackerUser,
  weekDay,
  timestamp,
  zone = 'utc',
}: {
  meal: Meal;
  dietTrackerUser?: MealTimes | null;
  weekDay?: WeekDay;
  timestamp?: number;
  zone?: string;
}) {
  const dayOf = (seconds: number) =>
    new Intl.DateTimeFormat('en', { weekday: 'long', timeZone: zone }).format(seconds * 1000).toLowerCase() as WeekDay;
  const day = weekDay ?? (timestamp === undefined ? 'default' : dayOf(timestamp));
  return dietTrackerUser?.settings.days[day]?.meals[meal]?.time ?? MEAL_START_TIMES[meal] ?? MEAL_SNACK_START_TIME;
}
