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
  ['nothing is recorded', undefined, 'breakfast lunch snack dinner'],
  ['the plan has no meals', toDay([]), 'breakfast lunch snack dinner'],
  ['the plan has its own order', toDay(['dinner', 'supper', 'lunch']), 'lunch+ dinner? supper'],
  ['food alone has made up the plan', toDay(['lunch', 'supper'], {}, true), 'breakfast lunch+ snack dinner'],
  [
    'meals are eaten, one of them unknown',
    toDay(['lunch', 'dinner'], {
      meals: [
        { id: 'lunch id', status: 'active' },
        { id: 'dinner id', status: 'removed' },
        { id: 'gone', status: 'active' },
      ],
    }),
    'lunch+✓ dinner?',
  ],
  ['there is other food', toDay(['lunch'], { otherMeal: { id: 'other id', ...food } }), 'lunch+ other+'],
  ['the other food was taken out', toDay(['lunch'], { otherMeal: { id: 'other id' } }), 'lunch+ other?'],
])('lists the meals of a day when %s', (_, day, expected) => expect(show(day)).toBe(expected));
