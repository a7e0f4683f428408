import { prepareDayDietTrackerBFF, prepareUserGlobalBFF } from 'documents';
import { getDayFigures, getStatCards } from './dayFigures';

const user = prepareUserGlobalBFF({ common: { goals: { calories: 2000, general: 'loseWeight' } } });
const eat = (calories: number) => prepareDayDietTrackerBFF({ nutrients: { calories } });
const plan = (calories: number, proteins = 100, shallow = false) => {
  const macro = { proteins: { value: proteins }, carbs: { value: 275 }, fats: { value: 55 } };
  return prepareDayDietTrackerBFF({ plan: { shallow, meals: { combined: { nutrients: { calories, macro } } } } });
};

test.each([
  [0, { left: 2000, percents: 0, completed: false, warned: false }],
  [1001, { left: 999, percents: 51 }],
  [1859, { completed: false, warned: false }],
  [1860, { completed: true }],
  [2140, { completed: true, left: 0, percents: 100 }],
  [2141, { completed: false, warned: true }],
])('rates %i of 2000 calories', (calories, expected) =>
  expect(getDayFigures('target', eat(calories), user)).toMatchObject(expected),
);

test.each([
  ['close to the goal', plan(1700), ['target'], 0],
  ['with fewer calories', plan(1699), ['target', 'plan'], 1],
  ['with other nutrients', plan(2000, 150), ['target', 'plan'], 1],
  ['far from the goal', plan(1400), ['target', 'plan'], 0],
  ['with too few calories for a day', plan(500), ['target'], 0],
  ['that only consists of tracked food', plan(1000, 20, true), ['target'], 0],
])('chooses the cards for a plan %s', (_, day, modes, start) =>
  expect(getStatCards(day, user)).toEqual({ modes, start }),
);

test('warns a user without a goal only after they have eaten', () => {
  const blank = prepareUserGlobalBFF({});
  expect(getDayFigures('target', null, blank)).toMatchObject({ left: 0, percents: 0, completed: false, warned: false });
  expect(getDayFigures('target', eat(300), blank)).toMatchObject({ percents: 100, warned: true });
});
