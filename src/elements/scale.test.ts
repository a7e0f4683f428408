import { prepareProductDietTrackerBFF, prepareRecipeDietTrackerBFF } from 'documents';
import { addPortions, getIngredientNutrients, scaleProduct, scaleRecipe } from './scale';

const flour = prepareProductDietTrackerBFF({
  id: 'flour',
  nutrients: { calories: 300 },
  portions: [{ alias: 'cup', weight: 120 }],
});
/** Four servings of 200 g each. */
const bread = prepareRecipeDietTrackerBFF({
  id: 'bread',
  servings: 4,
  ingredients: {
    products: [
      { productId: 'flour', weight: 480, portionWeight: 120, portionsNumber: 4 },
      { productId: 'gone', weight: 320, portionWeight: 50, portionsNumber: 6.4 },
    ],
    combined: { totalWeight: 200, nutrients: { calories: 360 } },
  },
  children: { entities: { products: { flour } } },
});

test.each<[held: [number, number], added: [number, number], all: [number, number]]>([
  [
    [30, 2],
    [30, 1.5],
    [30, 3.5],
  ],
  [
    [118, 3],
    [100, 1],
    [454, 1],
  ],
  [
    [10, 99],
    [10, 1],
    [1000, 1],
  ],
])('adds %j and %j up to %j', (held, added, all) => {
  const toChoice = ([portionWeight, portionsNumber]: [number, number]) => ({ portionWeight, portionsNumber });
  expect(addPortions(toChoice(held), toChoice(added))).toEqual(toChoice(all));
});

test.each<[portionWeight: number | undefined, portionsNumber: number, calories: number]>([
  [30, 2, 180],
  [30, 0, 90],
  [0, 1, 0],
  [undefined, 2, 600],
])('scales a food with 300 kcal to %s g, %s times', (portionWeight, portionsNumber, calories) => {
  expect(scaleProduct(flour, { portionWeight: portionWeight as number, portionsNumber }).calories).toBe(calories);
});

test('scales a recipe to the chosen amount, and does not change the original', () => {
  const before = structuredClone(bread);
  const { products, combined } = scaleRecipe(bread, { portionWeight: 200, portionsNumber: 3 }).ingredients;
  expect(combined).toMatchObject({ totalWeight: 600, nutrients: { calories: 1080 } });
  expect(products).toEqual([
    { productId: 'flour', weight: 360, portionWeight: 120, portionsNumber: 3 },
    { productId: 'gone', weight: 240, portionWeight: 100, portionsNumber: 2.4 },
  ]);
  expect(scaleRecipe(bread).ingredients.products[0]?.weight).toBe(120);
  expect(bread).toEqual(before);
});

test('returns no nutrients for a recipe that weighs nothing', () => {
  const element = prepareRecipeDietTrackerBFF({ ingredients: { combined: { nutrients: { calories: 5 } } } });
  const nutrients = getIngredientNutrients({ kind: 'recipe', element }, { portionWeight: 50, portionsNumber: 1 });
  expect(nutrients.calories).toBe(0);
});
