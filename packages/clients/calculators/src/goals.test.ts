import type { Goal } from 'core';
import {
  adapt,
  calculateCalories,
  calculateVolume,
  estimatedDaysArrival,
  getBurnCaloriesTime,
  getTargetMealRatio,
  isValidGoal,
  kcalFromArrival,
  kcalGoalNutrients,
  nutrientsRatio,
  percentsOfKcalToValue,
  weightChangeSpeed,
} from '.';

test.each<[string, Parameters<typeof calculateCalories>, number]>([
  ['of a man who wants to lose weight', ['male', 30, 180, 80, 'regular', 'loseWeight', 15], 2345],
  ['without the ratio if the weight should stay the same', ['male', 30, 180, 80, 'regular', 'beHealthier', 30], 2759],
  ['at least the minimum for men', ['male', 80, 150, 40, 'none', 'loseWeight', 30], 1200],
  ['at least the minimum for women', ['female', 80, 150, 40, 'none', 'loseWeight', 30], 1000],
])('daily calories: %s', (_, args, kcal) => {
  expect(calculateCalories(...args)).toBe(kcal);
});

test('calculates the days until the target weight, and the calories for a given number of days', () => {
  expect(estimatedDaysArrival(80, 70, 'loseWeight', 2759, 2345)).toBe(170);
  expect(kcalFromArrival(80, 70, 'loseWeight', 2759, 100)).toBe(2059);
  expect(estimatedDaysArrival(80, 70, 'loseWeight', 2000, 2345)).toBe(0);
  expect(weightChangeSpeed(80, 70, 'loseWeight', 2000, 2345)).toBe(Number.POSITIVE_INFINITY);
  expect(weightChangeSpeed(60, 70, 'gainMass', 2000, 1900)).toBe(0);
  expect(isValidGoal({ weight: 60, targetWeight: 70, goal: 'loseWeight' })).toBe(false);
});

test('splits the daily calories between the meals', () => {
  const mealTypes = ['breakfast', 'lunch', 'dinner', 'snack'] as const;
  const targets = getTargetMealRatio({ calories: 2000, goal: 'loseWeight', mealTypes });
  expect(targets?.breakfast).toMatchObject({
    kcal: { target: 500, min: 450, max: 550 },
    proteins: { target: 25 },
    carbs: { target: 68 },
    fats: { target: 13 },
  });
  expect(targets?.lunch.kcal).toMatchObject({ target: 800, min: 744, max: 856 });
  expect(targets?.other.kcal).toMatchObject({ target: 0, min: 0, max: 0 });

  const twoSnacks = getTargetMealRatio({ calories: 2000, goal: 'loseWeight', mealTypes: [...mealTypes, 'snack'] });
  expect(twoSnacks?.snack).toMatchObject({ count: 2, ratio: 0.05 });
  const noSnack = getTargetMealRatio({
    calories: 2000,
    goal: 'loseWeight',
    mealTypes: ['breakfast', 'lunch', 'dinner'],
  });
  expect(noSnack?.breakfast.ratio).toBe(0.3);
  expect(getTargetMealRatio({ calories: 499, goal: 'loseWeight', mealTypes })).toBeNull();
  expect(getTargetMealRatio({ calories: 2000, goal: 'loseWeight', mealTypes: ['lunch', 'dinner'] })).toBeNull();
});

test.each([
  ['fats', 50],
  ['proteins', 112.5],
  ['carbohydrates', 112.5],
])('converts a share of the calories to grams of %s', (name, grams) => {
  expect(percentsOfKcalToValue(1800, 25, name)).toBe(grams);
});

test('finds the goal that matches the split of the macronutrients', () => {
  expect(nutrientsRatio(100, 250, 60)).toMatchObject({
    total: 1940,
    goal: 'beHealthier',
    percents: { fats: 27, proteins: 20, carbs: 51 },
  });
});

test.each([
  [[500, 800, 500], { level: 2, multiplier: 2000 / 1800 }],
  [[400, 1000, 400], { level: 1, multiplier: 2000 / 1800 }],
  [[300, 1200, 300], { level: 0 }],
  [[650, 650, 650], { level: 3 }],
])('rates how well meals of %j kcal can be scaled to 2000 kcal', (kcals, expected) => {
  const stat = (kcal: number) => ({ stat: { nutrients: { kcal } } });
  const total = kcals.reduce((sum, kcal) => sum + kcal, 0);
  expect(adapt({ ...stat(total), meals: kcals.map(stat) }, 2000)).toEqual(expected);
});

test('treats the unknown goal of another app as "be healthier"', () => {
  const goal = 'sleepBetter' as Goal;
  expect(kcalGoalNutrients(2000, goal)).toEqual({ ...kcalGoalNutrients(2000, 'beHealthier'), goal });
});

test('calculates the duration of exercise and the volume of water', () => {
  expect((['running', 'cycle', 'elliptical'] as const).map((activity) => getBurnCaloriesTime(300, activity))).toEqual([
    49, 26, 71,
  ]);
  expect(calculateVolume({ weight: 70, gender: 'male', activity: 'regular', age: 40 })).toBe(2148);
});
