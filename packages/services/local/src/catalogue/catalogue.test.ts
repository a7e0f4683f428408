/** @jest-environment node */
import { readdirSync, readFileSync } from 'node:fs';
import { arePortionsUniq, hasDefaultPortion, LangSet } from 'core';
import { createCatalogue } from './index';
import { drawPicture } from './pictures';
import { PORTION_WORDS } from './portions';

const { documents } = createCatalogue('');
const { products, categories, recipes, meals, plans, diets } = documents;
const ids = new Set(products.map(({ id }) => id));

test('gives every food a unique id, a picture, plausible calories and different portions', () => {
  expect(ids.size).toBe(products.length);
  const wrong = products.filter(({ id, previewUrl, portions, nutrients }) => {
    const { macro, other, calories } = nutrients;
    // Alcohol is in milligrams. The tolerance is for fiber and acids, which have less energy than other carbs.
    const energy = 4 * (macro.proteins.value + macro.carbs.value) + 9 * macro.fats.value + (7 * other.alcohol) / 1000;
    const isOdd = Math.abs(energy - calories) > 30 + 0.25 * calories + 4 * macro.carbs.types.fiber;
    const hasWords = portions.every(({ alias }) => alias === 'default' || Object.hasOwn(PORTION_WORDS, alias));
    return (
      isOdd ||
      !hasWords ||
      !arePortionsUniq(portions) ||
      !hasDefaultPortion(portions) ||
      !(portions[0]!.weight > 0) ||
      !drawPicture(previewUrl.slice(1)) ||
      !/^[a-z0-9-]+$/.test(id)
    );
  });
  // These foods contain sugar alcohols or minerals, which count as carbs but have little or no energy.
  expect(wrong.map(({ id }) => id)).toEqual(['sweetener', 'chewing-gum', 'baking-powder']);
});

test('has translations only for existing elements, portions and groups', () => {
  const known = {
    foods: ids,
    portions: new Set(Object.keys(PORTION_WORDS)),
    groups: new Set(categories.map(({ id }) => id)),
    descriptions: new Set(categories.map(({ id }) => id)),
    dishes: new Set([...recipes, ...meals, ...plans, ...diets].map(({ id }) => id)),
  };
  const folder = `${__dirname}/locales`;
  const unknown = readdirSync(folder).flatMap((file) => {
    if (!Object.hasOwn(LangSet, file.replace('.json', ''))) return [file];
    const tables: Record<string, Record<string, string>> = JSON.parse(readFileSync(`${folder}/${file}`, 'utf8'));
    return Object.entries(tables).flatMap(([kind, texts]) =>
      Object.keys(texts)
        .filter((key) => !known[kind as keyof typeof known]?.has(key) || !texts[key]?.trim())
        .map((key) => `${file} ${kind} ${key}`),
    );
  });
  expect(unknown).toEqual([]);
});
