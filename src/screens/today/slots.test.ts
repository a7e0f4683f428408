import { type DietTrackerDay, prepareDayDietTrackerBFF } from 'documents';
import { getSlots } from './slots';

const food = { ingredients: { products: [{ id: 'apple' }] } };
const toDay = (kinds: readonly string[], day: object = {}, shallow = false) =>
  prepareDayDietTrackerBFF({
    ...day,
    plan: {
      shallow,
      meals: { meals: kinds.map((meal) => ({ meal, mealId: `${meal} id` })) },
      children: { entities: { meals: { 'lunch id': { id: 'lunch id', ...food }, 'dinner id': { id: 'dinner id' } } } },
    },
  });

/** Lists the meals with their state: "+" has food, "✓" is eaten, "?" exists but is empty. */
const show = (day?: DietTrackerDay) =>
  getSlots(day)
    .map(({ type, filled, checked, meal }) => `${type}${filled ? '+' : meal ? '?' : ''}${checked ? '✓' : ''}`)
    .join(' ');

test.each([
  ['nothing is tracked', undefined, 'breakfast lunch snack dinner'],
  ['the plan has no meals', toDay([]), 'breakfast lunch snack dinner'],
  ['the plan has its own meals', toDay(['dinner', 'supper', 'lunch']), 'lunch+ dinner? supper'],
  ['the plan only consists of tracked food', toDay(['lunch', 'supper'], {}, true), 'breakfast lunch+ snack dinner'],
  [
    'meals are eaten, one of them outside of the plan',
    toDay(['lunch', 'dinner'], {
      meals: [
        { id: 'lunch id', status: 'active' },
        { id: 'dinner id', status: 'removed' },
        { id: 'gone', status: 'active' },
      ],
    }),
    'lunch+✓ dinner?',
  ],
  ['food was tracked without a meal', toDay(['lunch'], { otherMeal: { id: 'other id', ...food } }), 'lunch+ other+'],
  ['the food without a meal was removed', toDay(['lunch'], { otherMeal: { id: 'other id' } }), 'lunch+ other?'],
])('lists the meals of a day when %s', (_, day, expected) => expect(show(day)).toBe(expected));
