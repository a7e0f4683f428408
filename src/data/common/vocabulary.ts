import { DAY_S, type EnumOf, enumOf, Level, MEAL_START_TIMES, type Meal } from 'core';
import { getLevelPercents } from 'halvora-elements';
import type { TextKey, Translate } from 'halvora-localization';

export const DietTrackerElementType = enumOf('product', 'recipe', 'meal', 'plan', 'diet');
export type DietTrackerElementType = EnumOf<typeof DietTrackerElementType>;

/** Device events with which the header, the tab bar and the screens communicate. */
export const EMITTER_DAY_MEAL_SELECT = 'emitter_day_meal_select';
export const EMITTER_TODAY_SCHEDULE = 'emitter_today_schedule';
export const EMITTER_ELEMENT_CREATE = 'emitter_element_create';
export const EMITTER_ELEMENT_EDIT = 'emitter_element_edit';
export const EMITTER_ELEMENT_DELETE = 'emitter_element_delete';
export const EMITTER_ELEMENT_ADDS = 'emitter_element_adds';
/** Emitted when an element was created or removed. The payload is the name of its slice. */
export const EMITTER_ELEMENTS_CHANGED = 'emitter_elements_changed';
/** Emitted when the user has changed an element or its children. The payload contains the slice and the id. */
export const EMITTER_ELEMENT_EDITED = 'emitter_element_edited';

/** "other" is food outside the plan, which is listed last. */
const MEAL_TIMES: Readonly<Record<Meal, number>> = { ...MEAL_START_TIMES, other: 24 * DAY_S };

export const getMealTime = (meal: Meal) => MEAL_TIMES[meal];
export const sortMeals = (meals: readonly Meal[]) => [...meals].sort((a, b) => getMealTime(a) - getMealTime(b));
export const getMealName = (meal: Meal, t: Translate) =>
  t((meal in MEAL_TIMES ? meal.toUpperCase() : 'OTHER') as TextKey);

export const getPercentsFromCookingLevel = (level: Level = Level.easy) => getLevelPercents(level);
