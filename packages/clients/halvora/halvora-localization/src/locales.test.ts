import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { LangSet } from 'core';

const ROOT = 'src/locales';
const GROUPS = readdirSync(ROOT);
const read = (group: string, lang: string): Record<string, string> =>
  JSON.parse(readFileSync(join(ROOT, group, `${lang}.json`), 'utf8'));
const getPlaceholders = (text: string) =>
  text
    .match(/\{\{\w+\}\}/g)
    ?.sort()
    .join() ?? '';

test.each(Object.values(LangSet))('%s has all texts, with the same placeholders as in English', (lang) => {
  for (const group of GROUPS) {
    const english = read(group, 'en');
    const table = read(group, lang);
    expect(Object.keys(table)).toEqual(Object.keys(english));
    for (const [key, text] of Object.entries(table))
      expect([key, getPlaceholders(text)]).toEqual([key, getPlaceholders(english[key]!)]);
  }
});
