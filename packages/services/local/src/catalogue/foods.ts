import { readFileSync } from 'node:fs';
import { FOOD_GROUPS, type FoodGroup } from './groups.js';
import type { PictureName } from './pictures.js';
import type { PortionWord } from './portions.js';

/**
 * A line of `foods/<group>.txt`: "id | names | picture | portions | source". Put the most basic foods of a group first,
 * because a search keeps the order of foods that match equally well.
 */
export interface FoodSource {
  /** Must never change, because the users' days refer to it. */
  readonly id: string;
  readonly group: FoodGroup;
  /** For example "Eggplant / Aubergine". The app shows the first name, and a search finds all of them. */
  readonly names: string;
  readonly picture: PictureName;
  /** Weights are in grams. The usual portion comes first. */
  readonly portions: readonly (readonly [word: PortionWord, weight: number])[];
  /**
   * The code of the food in the tables from which `buildNutrients.ts` reads the nutrients. A mixture has several codes,
   * each with a weight in grams: "01077 80, 14210 20".
   */
  readonly source: string;
}

const readLines = (path: string) =>
  readFileSync(new URL(path, import.meta.url), 'utf8')
    .trim()
    .split('\n');

function readFood(group: FoodGroup, line: string): FoodSource {
  const [id = '', names = '', picture = '', portions = '', source = ''] = line.split(' | ');
  return {
    id,
    group,
    names,
    picture: picture as PictureName,
    portions: portions.split(', ').map((portion) => {
      const [word, weight] = portion.split(' ');
      return [word as PortionWord, Number(weight)];
    }),
    source,
  };
}

export const readFoods = (): readonly FoodSource[] =>
  FOOD_GROUPS.flatMap((group) => readLines(`./foods/${group.id}.txt`).map((line) => readFood(group, line)));

/** Returns the nutrients in 100 g of each food, by food id and then by their path in the food's document. */
export function readNutrients(): ReadonlyMap<string, Readonly<Record<string, number>>> {
  const [head = '', ...rows] = readLines('./nutrients.tsv');
  const paths = head.split('\t').slice(1);
  return new Map(
    rows.map((row) => {
      const [id = '', ...values] = row.split('\t');
      return [id, Object.fromEntries(paths.map((path, i) => [path, Number(values[i])]))];
    }),
  );
}
