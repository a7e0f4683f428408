import { prepareUserGlobalBFF } from 'documents';
import { createSteps } from './createSteps';
import { getStepName, type QuizCustomStep } from './types';

const custom = (name: string, order?: number) => ({ type: 'custom', name, order, value: 5 }) as QuizCustomStep;
const fields = ['gender', 'generalGoal', 'birth'] as const;

test.each([
  [[custom('a', 2)], 'gender a generalGoal birth'],
  [[custom('a')], 'gender generalGoal birth a'],
  [[custom('a', 0), custom('b', 1)], 'b gender generalGoal birth a'],
  [[custom('a', 4), custom('b', 4)], 'gender generalGoal birth a b'],
])('puts custom steps at the position that they ask for (%#)', (customs, expected) => {
  const steps = createSteps({ fields, customs, values: {}, closing: ['registration'] });
  expect(steps.map(getStepName).join(' ')).toBe(`${expected} registration`);
});

test('takes answers about body and goals from the account, and all others from the caller', () => {
  const user = prepareUserGlobalBFF({ common: { body: { gender: 'female', weight: 60 }, goals: { weight: 55 } } });
  const steps = createSteps({
    fields: ['gender', 'goalWeight', 'height', 'level'],
    customs: [],
    values: { gender: 'male', height: 170, level: 'beginner' },
    user,
    closing: [],
  });
  expect(steps.map(({ value }) => value)).toEqual(['female', { current: 60, goal: 55 }, '', 'beginner']);
});
