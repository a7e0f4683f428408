import { type Ancestor, getElementPath, readAncestor } from './links';

const [providerId, id] = ['anna', 'x'];

test.each<[Parameters<typeof getElementPath>[0], string]>([
  [{ kind: 'product', id, providerId }, 'providers/anna/products/x'],
  [
    { kind: 'recipe', id, providerId, ancestor: { type: 'recipe', id: 'r' } },
    'providers/anna/recipes/r/children/recipes/x',
  ],
  [
    { kind: 'meal', id, providerId, ancestor: { type: 'day', id: 'd' }, to: 'parts' },
    'days/d/children/meals/x/ingredients',
  ],
  [
    { kind: 'meal', id, providerId, ancestor: { type: 'plan', id: 'p' }, to: 'add' },
    'providers/anna/plans/p/children/meals/x/ingredients/products/add',
  ],
  [{ kind: 'meal', id, providerId, ancestor: { type: 'recipe', id: 'r' } }, 'providers/anna/meals/x'],
])('returns the path of %j: %s', (destination, path) => {
  expect(getElementPath(destination).replace(/^\//, '')).toBe(path);
});

test.each<[Parameters<typeof readAncestor>, Ancestor | undefined]>([
  [['recipe', { recipeId: 'r' }], undefined],
  [['recipe', { recipeId: 'r', elementId: 'x' }], { type: 'recipe', id: 'r' }],
  [['meal', { mealId: 'm', dayId: 'd' }], { type: 'day', id: 'd' }],
  [['meal', { mealId: 'm' }], undefined],
])('returns the ancestor of %j: %j', ([kind, params], ancestor) => {
  expect(readAncestor(kind, params)).toEqual(ancestor);
});
