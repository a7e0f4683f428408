import { LangSet } from './enums/family';

/** A text in several languages. English is always present. */
export type LangSetText = { readonly en: string } & { readonly [lang in LangSet]?: string };

/**
 * Returns the text in `lang`, or else in `fallbackLang`, in English or in any other language. Returns strings
 * unchanged, and an empty string if there is no text.
 */
export function resolveLangSet(value: unknown, lang: LangSet, fallbackLang?: LangSet): string {
  if (typeof value === 'string') return value;
  if (typeof value !== 'object' || value === null) return '';
  const texts = value as { [lang in LangSet]?: unknown };
  const candidates = [texts[lang], fallbackLang && texts[fallbackLang], texts.en, ...Object.values(texts)];
  return candidates.find((text): text is string => typeof text === 'string' && text !== '') ?? '';
}

export interface LangOption {
  /** The language's own name. */
  readonly name: string;
  /** The English name of the language. */
  readonly label: string;
  readonly value: LangSet;
  readonly locale: string;
  /** Whether the texts in this language are machine translations. */
  readonly machine: boolean;
}

const option = (name: string, label: string, value: LangSet, region: string): LangOption =>
  Object.freeze({ name, label, value, locale: `${value}-${region}`, machine: false });

export const LANG_OPTIONS_VALUES: readonly LangOption[] = Object.freeze([
  option('English', 'English', LangSet.en, 'US'),
  option('Deutsch', 'German', LangSet.de, 'DE'),
  option('Español', 'Spanish', LangSet.es, 'ES'),
  option('Русский', 'Russian', LangSet.ru, 'RU'),
  option('Türkçe', 'Turkish', LangSet.tr, 'TR'),
  option('Italiano', 'Italian', LangSet.it, 'IT'),
  option('Português', 'Portuguese', LangSet.pt, 'PT'),
  option('Français', 'French', LangSet.fr, 'FR'),
  option('Svenska', 'Swedish', LangSet.sv, 'SE'),
  option('Polski', 'Polish', LangSet.pl, 'PL'),
  option('Nederlands', 'Dutch', LangSet.nl, 'NL'),
  option('日本語', 'Japanese', LangSet.ja, 'JP'),
  option('한국어', 'Korean', LangSet.ko, 'KR'),
  option('Bahasa Indonesia', 'Indonesian', LangSet.id, 'ID'),
  option('Suomi', 'Finnish', LangSet.fi, 'FI'),
  option('Dansk', 'Danish', LangSet.da, 'DA'),
  option('Norsk', 'Norwegian', LangSet.no, 'NO'),
  option('Magyar', 'Hungarian', LangSet.hu, 'HU'),
  option('ไทย', 'Thai', LangSet.th, 'TH'),
  option('Ελληνικά', 'Greek', LangSet.el, 'GR'),
  option('Čeština', 'Czech', LangSet.cs, 'CZ'),
  option('العربية', 'Arabic', LangSet.ar, 'SA'),
  option('فارسی', 'Persian', LangSet.fa, 'IR'),
  option('עִברִית', 'Hebrew', LangSet.he, 'IL'),
  option('हिन्दी', 'Hindi', LangSet.hi, 'IN'),
  option('Tiếng Việt', 'Vietnamese', LangSet.vi, 'VN'),
  option('中文', 'Chinese', LangSet.zh, 'CN'),
]);
