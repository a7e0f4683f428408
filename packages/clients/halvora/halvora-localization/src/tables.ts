import type { LangSet } from 'core';
import english from './languages/en';

export type TextKey = keyof typeof english;
export type TextTable = Readonly<Partial<Record<string, string>>>;

/** Each language is a file like languages/en.ts, which loads when it is chosen. */
const LOADERS: Partial<Record<LangSet, () => Promise<{ default: TextTable }>>> = {};

export const englishTable: TextTable = english;

/** The texts of a language; English ones while it has none. */
export async function loadTable(lang: LangSet): Promise<TextTable> {
  const load = LOADERS[lang];
  return load ? (await load()).default : englishTable;
}
