import { type LangSet, resolveLangSet } from 'core';
import { captureError } from 'halvora-utils';
import { type ReactNode, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { getLanguage, initI18n, subscribeLanguage } from './locale';
import { englishTable, type TextKey, type TextTable } from './tables';

const useLanguage = () => useSyncExternalStore(subscribeLanguage, getLanguage);

/** Renders what is inside once there are texts for it. */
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

/** Resolves texts that documents carry by language. */
export function useGetLangSet() {
  const { lang } = useLanguage();
  return useMemo(() => (value: unknown, fallbackLang?: LangSet) => resolveLangSet(value, lang, fallbackLang), [lang]);
}

export const useLangSet = (value: unknown, fallbackLang?: LangSet) => useGetLangSet()(value, fallbackLang);

export type TextParams = Readonly<Record<string, string | number | undefined | null>>;
export type Translate = (key: TextKey, params?: TextParams) => string;

/** Puts values in the place of their names; a name without one stays, for texts that embed others. */
const fill = (text: string, params: TextParams) =>
  text.replace(/\{\{(\w+)\}\}/g, (place, name) => (name in params ? String(params[name] ?? '') : place));

/** A browser takes a text's direction from its first letter, which can be that of a Latin name in an Arabic sentence. */
const keepDirection = (text: string) =>
  /^[^a-z\u0590-\u08ff]*[a-z].*[\u0590-\u08ff]/i.test(text) ? `\u200f${text}` : text;

export const createTranslate =
  (table: TextTable): Translate =>
  (key, params = {}) => {
    if (!englishTable[key]) captureError(new Error(`Key ${key} not found in translations!`));
    return keepDirection(fill(table[key] ?? englishTable[key] ?? key, params));
  };

/** The texts of the interface, in the user's language. */
export function useTranslate() {
  const { table } = useLanguage();
  return useMemo(() => ({ t: createTranslate(table) }), [table]);
}
