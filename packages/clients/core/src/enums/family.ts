import { type EnumOf, enumOf } from '../enumOf';

/**
 * A general three-step scale, for example for the difficulty of recipes, or for how closely the user has to meet the
 * targets.
 */
export const Level = enumOf('easy', 'medium', 'hard');
export type Level = EnumOf<typeof Level>;

export const Effort = enumOf('veryLow', 'low', 'average', 'high', 'veryHigh');
export type Effort = EnumOf<typeof Effort>;

/** How much experience the user has with training. */
export const Grade = enumOf('none', 'beginner', 'intermediate', 'advanced');
export type Grade = EnumOf<typeof Grade>;

/** How often the user does something, mostly physical activity. */
export const Frequency = enumOf('none', 'rare', 'regular', 'often');
export type Frequency = EnumOf<typeof Frequency>;

/** The units that the app displays. Stored values are always metric. */
export const MetricSystem = enumOf('metric', 'imperial');
export type MetricSystem = EnumOf<typeof MetricSystem>;

/** The backend services. Each value is also the alias of the service's Firebase app. */
export const App = enumOf('auth', 'dietTracker', 'fasting', 'habits', 'water', 'blog', 'programTraining', 'connection');
export type App = EnumOf<typeof App>;

export const ServiceApp = enumOf('tools');
export type ServiceApp = EnumOf<typeof ServiceApp>;

/** The user-facing apps of the family, in display order. Each value is also in `App`. */
export const HalvoraApp = enumOf('dietTracker', 'fasting', 'habits', 'water', 'programTraining');
export type HalvoraApp = EnumOf<typeof HalvoraApp>;

export const Goal = enumOf('beHealthier', 'loseWeight', 'gainMass');
export type Goal = EnumOf<typeof Goal>;

export const Gender = enumOf('male', 'female');
export type Gender = EnumOf<typeof Gender>;

export const AuthProvider = enumOf('google', 'facebook', 'apple', 'password');
export type AuthProvider = EnumOf<typeof AuthProvider>;

export const Position = enumOf('top', 'bottom', 'left', 'right');
export type Position = EnumOf<typeof Position>;

export const LangSet = enumOf(
  'en',
  'ru',
  'es',
  'it',
  'tr',
  'pt',
  'de',
  'fr',
  'sv',
  'pl',
  'nl',
  'ja',
  'ko',
  'id',
  'da',
  'no',
  'hu',
  'fi',
  'th',
  'cs',
  'el',
  'ar',
  'he',
  'zh',
  'vi',
  'hi',
  'fa',
);
export type LangSet = EnumOf<typeof LangSet>;

export const TimeInterval = enumOf('day', 'week', 'month', 'quarter', 'year');
export type TimeInterval = EnumOf<typeof TimeInterval>;

export const OrderByDirection = enumOf('desc', 'asc');
export type OrderByDirection = EnumOf<typeof OrderByDirection>;

export const Meal = enumOf('breakfast', 'brunch', 'lunch', 'dinner', 'supper', 'snack', 'other');
export type Meal = EnumOf<typeof Meal>;

export const Status = enumOf('active', 'pending', 'removed', 'error', 'restricted');
export type Status = EnumOf<typeof Status>;

export const WeekDay = enumOf('monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday');
export type WeekDay = EnumOf<typeof WeekDay>;

export const Envs = enumOf('local', 'development', 'staging', 'production');
export type Envs = EnumOf<typeof Envs>;
