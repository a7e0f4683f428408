import type { GlobalUser } from 'documents';
import type { QuizAnswers, QuizCustomStep, QuizFieldType, QuizStep } from './types';

export type QuizQuestion = Exclude<QuizFieldType, 'custom' | 'notifications' | 'tracking' | 'registration'>;
export type QuizClosing = Extract<QuizFieldType, 'notifications' | 'tracking' | 'registration'>;

const getKnownAnswers = ({ common: { body, goals } }: GlobalUser): QuizAnswers => ({
  gender: body.gender,
  generalGoal: goals.general,
  birth: body.birthTimestamp,
  weight: body.weight,
  goalWeight: { current: body.weight, goal: goals.weight },
  height: body.height,
  activity: body.activity,
});

interface StepsInput {
  fields: readonly QuizQuestion[];
  customs: readonly QuizCustomStep[];
  values: Readonly<Partial<Record<QuizFieldType, unknown>>>;
  user?: GlobalUser | null;
  /** The pages after the questions, which only new users see. */
  closing: readonly QuizClosing[];
}

/** Returns the pages in order. Custom steps get the position in their `order`, and questions fill the gaps. */
export function createSteps({ fields, customs, values, user, closing }: StepsInput): QuizStep[] {
  const known: Partial<Record<QuizFieldType, unknown>> = user ? getKnownAnswers(user) : {};
  const taken = new Set(customs.map(({ order }) => order));
  let place = 0;
  const questions = fields.map((type): QuizStep => {
    do place++;
    while (taken.has(place));
    return { type, order: place, value: (type in known ? known[type] : values[type]) || '' };
  });
  // Steps without a position come last. Two of them need the check for equality: their difference is NaN.
  const getPlace = ({ order }: QuizStep) => order || Number.POSITIVE_INFINITY;
  const ordered = [...customs, ...questions].sort((a, b) =>
    getPlace(a) === getPlace(b) ? 0 : getPlace(a) - getPlace(b),
  );
  return [...ordered, ...closing.map((type) => ({ type }))];
}
