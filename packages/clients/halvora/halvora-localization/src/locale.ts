import AsyncStorage from '@react-native-async-storage/async-storage';
import { createListeners, LangSet, withLimit } from 'core';
import { getLocales } from 'expo-localization';
import { captureError } from 'halvora-utils';
import { Platform } from 'react-native';
import { englishTable, loadTable, type TextTable } from './tables';

/** Tells that the user has chosen another language; carries the new locale. */
export const EMITTER_CHANGE_LANGUAGE = 'EMITTER_CHANGE_LANGUAGE';

const STORAGE_KEY = 'LOCALE:value';
/** For how long a start waits for the texts of a language. */
const START_LIMIT_MS = 5000;
const RIGHT_TO_LEFT: readonly LangSet[] = [LangSet.ar, LangSet.fa, LangSet.he];

interface Language {
  /** Such as "de-DE". */
  readonly locale: string;
  readonly lang: LangSet;
  readonly table: TextTable;
}

/** The language of a locale; English when its texts do not exist in it. */
export function getSupportedLang(locale?: string): LangSet {
  const [language = ''] = (locale || getLocale() || LangSet.en).split('-');
  return Object.hasOwn(LangSet, language) ? (language as LangSet) : LangSet.en;
}

/** Some systems add a variant that no formatter takes, as in "en-US@posix". */
const getDeviceLocale = () => getLocales()[0]?.languageTag.split('@')[0] || 'en';

let current: Language = { locale: getDeviceLocale(), lang: LangSet.en, table: englishTable };
const { subscribe, notify } = createListeners();

export const getLanguage = () => current;
export const getLocale = () => current.locale;
export const subscribeLanguage = subscribe;

let latest = '';

async function speak(locale: string) {
  latest = locale;
  const lang = getSupportedLang(locale);
  const table = await loadTable(lang);
  if (latest !== locale) return; // another one was chosen while these texts were loading
  current = { locale, lang, table };
  if (Platform.OS === 'web') {
    const written = table === englishTable ? LangSet.en : lang;
    // Browsers read the page aloud in the language that it names, and lay it out the way that this is written.
    Object.assign(document.documentElement, { lang: written, dir: RIGHT_TO_LEFT.includes(written) ? 'rtl' : 'ltr' });
  }
  notify();
}

/** The locale that the user has chosen, else the device's. */
export const loadLocale = async () => (await AsyncStorage.getItem(STORAGE_KEY)) || getDeviceLocale();

/** Makes the texts ready. What cannot be read is reported, and the app speaks as it can; late texts take over. */
export async function initI18n() {
  const locale = await loadLocale().catch((error) => {
    captureError(error);
    return getDeviceLocale();
  });
  await withLimit(speak(locale), START_LIMIT_MS).catch(captureError);
}

/** Changes the language for good. A failure is reported, and leaves the language as it was. */
export async function setLocale(locale: string) {
  try {
    await AsyncStorage.setItem(STORAGE_KEY, locale);
    await speak(locale);
  } catch (error) {
    captureError(error);
  }
}
