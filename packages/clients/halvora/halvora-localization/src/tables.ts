import type { LangSet } from 'core';
import { languageFiles } from './languageFiles';
import english from './languages/en';

export type TextKey = keyof typeof english;
export type TextTable = Readonly<Partial<Record<string, string>>>;

const GROUPS = [
  'family',
  'general',
  'medical',
  'basic',
  'fasting',
  'habits',
  'water',
  'diet-tracker',
  'program-training',
];

export const englishTable: TextTable = english;

/** The texts of a language; English ones while it has none. */
export async function loadTable(lang: LangSet): Promise<TextTable> {
  const paths = GROUPS.map((group) => `./${group}/${lang}.json`);
  const known = new Set(languageFiles.keys());
  if (!paths.every((path) => known.has(path))) return englishTable;
  const tables = await Promise.all(paths.map((path) => languageFiles(path)));
  return Object.assign({}, ...tables.map((table) => table.default ?? table));
}
