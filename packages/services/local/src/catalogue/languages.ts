import { readdirSync, readFileSync } from 'node:fs';
import { LangSet, type LangSetText } from 'core';

/** The content of `locales/<language>.json`. Missing texts fall back to English. */
interface LanguageTable {
  /** By food id. Several names are separated by " / ": the app shows the first one, and a search finds all of them. */
  readonly foods?: Readonly<Record<string, string>>;
  /** By the keys of `PORTION_WORDS`. */
  readonly portions?: Readonly<Record<string, string>>;
  /** Names of the food groups, by group id. */
  readonly groups?: Readonly<Record<string, string>>;
  /** Descriptions of the food groups, by group id. */
  readonly descriptions?: Readonly<Record<string, string>>;
  /** Names of the recipes, meals, plans and diets, by id. */
  readonly dishes?: Readonly<Record<string, string>>;
}

const FOLDER = new URL('./locales/', import.meta.url);

function readTables() {
  const languages = Object.values(LangSet).filter((language) => readdirSync(FOLDER).includes(`${language}.json`));
  return languages.map((language): [LangSet, LanguageTable] => [
    language,
    JSON.parse(readFileSync(new URL(`${language}.json`, FOLDER), 'utf8')),
  ]);
}

/** Returns a function that looks up a text in all languages that have a translation. */
export function createTranslate() {
  const tables = readTables();
  return (kind: keyof LanguageTable, key: string, english: string): LangSetText => {
    const found = tables.map(([language, table]) => [language, table[kind]?.[key]] as const);
    return { ...Object.fromEntries(found.filter(([, text]) => text)), en: english };
  };
}
export type Translate = ReturnType<typeof createTranslate>;

export const mapTexts = <T>(texts: LangSetText, change: (text: string) => T) =>
  Object.fromEntries(Object.entries(texts).map(([language, text]) => [language, change(text)])) as Record<'en', T> &
    Partial<Record<LangSet, T>>;
