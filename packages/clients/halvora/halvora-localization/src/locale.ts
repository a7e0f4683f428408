import AsyncStorage from '@react-native-async-storage/async-storage';
import { createListeners, LangSet, withTimeout } from 'core';
import { getLocales } from 'expo-localization';
import { captureError } from 'halvora-utils';
import { Platform } from 'react-native';
import { englishTable, loadTable, type TextTable } from './tables';

/** The app emits this event when the user has changed the language. Its payload is the new locale. */
export const EMITTER_CHANGE_LANGUAGE = 'EMITTER_CHANGE_LANGUAGE';

const STORAGE_KEY = 'LOCALE:value';
/** How long the app waits for its texts. After that it starts in English, and switches as soon as they are loaded. */
const START_LIMIT_MS = 5000;
const RIGHT_TO_LEFT: readonly LangSet[] = [LangSet.ar, LangSet.fa, LangSet.he];

interface Language {
  /** For example "de-DE". */
  readonly locale: string;
  readonly lang: LangSet;
  readonly table: TextTable;
}

/** Returns the language of a locale (by default the current one), or English if the app isn't translated into it. */
export function getSupportedLang(locale?: string): LangSet {
  const [language = ''] = (locale || getLocale() || LangSet.en).split('-');
  return Object.hasOwn(LangSet, language) ? (language as LangSet) : LangSet.en;
}

/** Removes the variant that some systems add, as in "en-US@posix", because `Intl` rejects it. */
const getDeviceLocale = () => getLocales()[0]?.languageTag.split('@')[0] || 'en';

let current: Language = { locale: getDeviceLocale(), lang: LangSet.en, table: englishTable };
const { subscribe, notify } = createListeners();

export const getLanguage = () => current;
export const getLocale = () => current.locale;
export const subscribeLanguage = subscribe;

let latestLocale = '';

async function applyLocale(locale: string) {
  latestLocale = locale;
  const lang = getSupportedLang(locale);
  const table = await loadTable(lang);
  if (latestLocale !== locale) return; // the user selected another language while this one was loading
  current = { locale, lang, table };
  if (Platform.OS === 'web') {
    const uiLang = table === englishTable ? LangSet.en : lang;
    // Screen readers choose their voice by `lang`, and browsers lay out the page by `dir`.
    Object.assign(document.documentElement, { lang: uiLang, dir: RIGHT_TO_LEFT.includes(uiLang) ? 'rtl' : 'ltr' });
  }
  notify();
}

export const loadLocale = async () => (await AsyncStorage.getItem(STORAGE_KEY)) || getDeviceLocale();

/** Loads the texts in the user's language. Never rejects: if the texts can't be loaded, the app starts in English. */
export async function initI18n() {
  const locale = await loadLocale().catch((error) => {
    captureError(error);
    return getDeviceLocale();
  });
  await withTimeout(applyLocale(locale), START_LIMIT_MS).catch(captureError);
}

/** Changes the language and stores it. If that fails, the error is reported and the language stays the same. */
export async function setLocale(locale: string) {
  try {
    await AsyncStorage.setItem(STORAGE_KEY, locale);
    await applyLocale(locale);
  } catch (error) {
    captureError(error);
  }
}
