import { readFileSync } from 'node:fs';
import { FOOD_GROUPS, type FoodGroup } from './groups.js';
import type { PictureName } from './pictures.js';
import type { PortionWord } from './portions.js';

/**
 * A food as a line of `foods/<group>.txt` gives it: "id | names | picture | portions | source". The plainest foods of a
 * group come first.
 */
export interface FoodSource {
  /** Never changes, since recorded days refer to it. */
  readonly id: string;
  readonly group: FoodGroup;
  /** "Eggplant / Aubergine": the first is shown, a search finds all. */
  readonly names: string;
  readonly picture: PictureName;
  /** With grams, the usual one first. */
  readonly portions: readonly (readonly [word: PortionWord, weight: number])[];
  /** Where the nutrients come from: a row of a table, or rows with their grams, as "01077 80, 14210 20". */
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

/** The nutrients of each food in 100 g, by their paths in its document. */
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
