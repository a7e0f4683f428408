import { getOwn, type LangSet, resolveLangSet } from 'core';
import { captureError } from 'halvora-utils';
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { getLanguage, initI18n, subscribeLanguage } from './locale';
import { englishTable, type TextKey, type TextTable } from './tables';

const useLanguage = () => useSyncExternalStore(subscribeLanguage, getLanguage);

/** Renders its children once the texts are loaded. */
export function LocaleLoader({ children }: { children: ReactNode }) {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    void initI18n().then(() => setReady(true));
  }, []);
  return ready ? children : null;
}

export function useLang() {
  const { locale, lang } = useLanguage();
  return useMemo(() => ({ locale, lang }), [locale, lang]);
}

/** Returns a function that picks the user's language from texts such as `{ en: 'Meals', de: 'Mahlzeiten' }`. */
export function useGetLangSet() {
  const { lang } = useLanguage();
  return useMemo(() => (value: unknown, fallbackLang?: LangSet) => resolveLangSet(value, lang, fallbackLang), [lang]);
}

export const useLangSet = (value: unknown, fallbackLang?: LangSet) => useGetLangSet()(value, fallbackLang);

export type TextParams = Readonly<Record<string, string | number | undefined | null>>;
export type Translate = (key: TextKey, params?: TextParams) => string;

/** Fills `{{name}}` placeholders. Those without a value stay: `InsertedTypography` replaces them with links. */
const fill = (text: string, params: TextParams) =>
  text.replace(/\{\{(\w+)\}\}/g, (placeholder, name) => (name in params ? String(params[name] ?? '') : placeholder));

/**
 * Adds a right-to-left mark to Arabic, Persian and Hebrew texts that begin with a Latin name. Browsers take the
 * direction of a text from its first letter, and would lay these texts out from left to right.
 */
const keepDirection = (text: string) =>
  /^[^a-z\u0590-\u08ff]*[a-z].*[\u0590-\u08ff]/i.test(text) ? `\u200f${text}` : text;

export const createTranslate =
  (table: TextTable): Translate =>
  (key, params = {}) => {
    // Posts contain keys, too. With `englishTable[key]`, one that contains "{{constructor}}" would crash the app.
    const english = getOwn(englishTable, key);
    if (!english) captureError(new Error(`Key ${key} not found in translations!`));
    return keepDirection(fill(getOwn(table, key) ?? english ?? key, params));
  };

export function useTranslate() {
  const { table } = useLanguage();
  return useMemo(() => ({ t: createTranslate(table) }), [table]);
}
