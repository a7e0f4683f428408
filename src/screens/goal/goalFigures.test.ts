import { DateTime } from 'luxon';
import { getGoalFigures, readBody } from './goalFigures';

const man = { gender: 'male', age: 30, height: 180, weight: 80, targetWeight: 70, activity: 'regular' } as const;
const woman = { gender: 'female', age: 25, height: 165, weight: 55, targetWeight: 60, activity: 'rare' } as const;

test.each([
  [man, 15, 2345, 25, 'RATIO_STEADY'],
  [man, 6, 2593, 61, 'RATIO_GRADUAL'],
  [man, 30, 1931, 13, 'RATIO_QUICK'],
  [woman, 15, 2048, 19, 'RATIO_GRADUAL'],
])('calculates calories, weeks and pace for %o at %i per cent', (body, ratio, kcal, weeks, paceName) => {
  const goal = getGoalFigures(body, kcal);
  expect([goal.getByRatio(ratio), goal.weeks, goal.paceName]).toEqual([kcal, weeks, paceName]);
});

test.each([
  [140, 2259],
  [0, 501],
])('reaching the target weight in %i days takes %i calories', (days, kcal) =>
  expect(getGoalFigures(man).getByDays(days)).toBe(kcal),
);

test('suggests multiples of 100 around the recommended calories', () => {
  expect(getGoalFigures(man).suggestions).toEqual([2100, 2200, 2300, 2400, 2500]);
  expect(getGoalFigures(woman).suggestions[2]).toBe(2100);
});

test.each([80, 176.4 * 0.45359237])(
  'offers no pace to a user of 80 kg whose target weight is %d kg',
  (targetWeight) => {
    const goal = getGoalFigures({ ...man, targetWeight }, 2759);
    expect(goal).toMatchObject({ weeks: 0, pace: 0, paceName: undefined, recommended: 2759 });
  },
);

test('reads the body from the answers, and tells whether any are missing', () => {
  const values = [
    { name: 'gender', value: 'male' },
    { name: 'birth', value: Date.UTC(1990, 5, 15) / 1000 },
    { name: 'goalWeight', value: { current: 80, goal: 70 } },
    { name: 'height', value: 180 },
    { name: 'activity', value: '' },
  ];
  const now = DateTime.utc(2020, 6, 14);
  expect(readBody(values, now)).toMatchObject({ age: 29, weight: 80, targetWeight: 70, isComplete: false });
  const answered = [...values.slice(0, 4), { name: 'activity', value: 'none' }];
  expect(readBody(answered, now).isComplete).toBe(true);
});
