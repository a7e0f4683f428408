import { readdirSync, readFileSync } from 'node:fs';
import { LangSet, type LangSetText } from 'core';

/** What `locales/<language>.json` holds. Whatever is missing is shown in English. */
interface LanguageTable {
  /** By the food's id: "Aubergine / Melanzani", of which the first is shown, and a search finds all. */
  readonly foods?: Readonly<Record<string, string>>;
  /** By the words of `portions.ts`. */
  readonly portions?: Readonly<Record<string, string>>;
  /** By the group's id, as are their descriptions. */
  readonly groups?: Readonly<Record<string, string>>;
  readonly descriptions?: Readonly<Record<string, string>>;
}

const FOLDER = new URL('./locales/', import.meta.url);

function readTables() {
  const languages = Object.values(LangSet).filter((language) => readdirSync(FOLDER).includes(`${language}.json`));
  return languages.map((language): [LangSet, LanguageTable] => [
    language,
    JSON.parse(readFileSync(new URL(`${language}.json`, FOLDER), 'utf8')),
  ]);
}

/** Gives a text in all languages that have it. */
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
