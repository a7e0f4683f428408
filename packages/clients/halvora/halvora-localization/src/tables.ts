import type { LangSet } from 'core';
import { languageFiles } from './languageFiles';
import english from './languages/en';

export type TextKey = keyof typeof english;
export type TextTable = Readonly<Partial<Record<string, string>>>;

export const englishTable: TextTable = english;

/** Loads the texts of a language, or returns the English ones if it has none. */
export async function loadTable(lang: LangSet): Promise<TextTable> {
  const path = `./${lang}.json`;
  if (!languageFiles.keys().includes(path)) return englishTable;
  const table = await languageFiles(path);
  return table.default ?? table;
}
