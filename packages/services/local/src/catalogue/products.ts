import { DEFAULT_PORTION_ALIAS, DEFAULT_PORTION_WEIGHT, type LangSet } from 'core';
import {
  type DietTrackerCategory,
  type DietTrackerProduct,
  type Portion,
  prepareCategoryDietTrackerBFF,
  prepareProductDietTrackerBFF,
} from 'documents';
import { describe } from './describe.js';
import { type FoodSource, readFoods, readNutrients } from './foods.js';
import { FOOD_GROUPS } from './groups.js';
import { mapTexts, type Translate } from './languages.js';
import { PORTION_WORDS, type PortionWord } from './portions.js';

/** All names of each food, by food id and language. The app shows the first one. */
export type FoodNames = ReadonlyMap<string, Readonly<Partial<Record<LangSet, readonly string[]>>>>;

const splitNames = (names: string) => names.split(' / ');

const DRINKS = ['hot-drinks', 'soft-drinks', 'alcohol'];
const isDrink = ({ group, portions }: FoodSource) =>
  DRINKS.includes(group.id) || portions.some(([word]) => word === 'glass');

/** Turns `{ 'macro.carbs.value': 1 }` into `{ macro: { carbs: { value: 1 } } }`. */
function toTree(values: Readonly<Record<string, number>>) {
  const tree: Record<string, unknown> = {};
  for (const [path, value] of Object.entries(values)) {
    const keys = path.split('.');
    const last = keys.pop() as string;
    let branch = tree;
    for (const key of keys) {
      branch[key] ??= {};
      branch = branch[key] as typeof tree;
    }
    branch[last] = value;
  }
  return tree;
}

const createCategories = (translate: Translate, address: string) =>
  FOOD_GROUPS.map((group, index): DietTrackerCategory => {
    const { id, name, description, parent } = group;
    const langs = { name: translate('groups', id, name), description: translate('descriptions', id, description) };
    return prepareCategoryDietTrackerBFF({
      ...describe({ ...group, langs }, index, address, false),
      parentCategoryIds: parent ? [parent] : [],
      generic: !parent,
    });
  });

const HUNDRED_GRAMS: Portion = {
  alias: DEFAULT_PORTION_ALIAS,
  name: '100 g',
  langs: { name: '' },
  weight: DEFAULT_PORTION_WEIGHT,
};

export function createProducts(address: string, translate: Translate) {
  const nutrients = readNutrients();
  const portionNames = Object.fromEntries(
    Object.entries(PORTION_WORDS).map(([alias, name]) => [
      alias,
      { alias, name, langs: { name: translate('portions', alias, name) } },
    ]),
  ) as Record<PortionWord, Omit<Portion, 'weight'>>;
  const names = new Map<string, Readonly<Partial<Record<LangSet, readonly string[]>>>>();

  const products = readFoods().map((food, index): DietTrackerProduct => {
    const { id, group, picture, portions } = food;
    const texts = translate('foods', id, food.names);
    names.set(id, mapTexts(texts, splitNames));
    const name = mapTexts(texts, (text) => splitNames(text)[0]!);
    const described = { id, name: name.en, description: '', picture, langs: { name, description: '' } };
    return prepareProductDietTrackerBFF({
      ...describe(described, index, address, false),
      categoryIds: group.parent ? [group.id, group.parent] : [group.id],
      generic: true,
      liquid: isDrink(food),
      portions: [...portions.map(([word, weight]) => ({ ...portionNames[word], weight })), HUNDRED_GRAMS],
      nutrients: toTree(nutrients.get(id)!),
    });
  });
  return { products, categories: createCategories(translate, address), names };
}
