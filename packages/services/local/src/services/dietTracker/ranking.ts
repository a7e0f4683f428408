import type { LangSet } from 'core';
import type { FoodNames } from '../../catalogue/products.js';
import type { Element } from './elements.js';

/**
 * Marks that are removed from words: accents, and the optional vowel signs of Hebrew and Arabic. The vowel signs of
 * Hindi and Thai have to stay, because a word that loses them becomes a different word.
 */
const ACCENTS = /[\u0300-\u036f\u0591-\u05c7\u064b-\u0655\u0670\u093c]/g;
/** Replacements for letters that Unicode normalization doesn't simplify. */
const PLAIN_LETTERS: Readonly<Record<string, string>> = {
  ß: 'ss',
  æ: 'ae',
  œ: 'oe',
  ø: 'o',
  đ: 'd',
  ł: 'l',
  ı: 'i',
  ς: 'σ',
  ة: 'ه',
  ى: 'ی',
  ي: 'ی',
  ك: 'ک',
};
const KATAKANA = /[\u30a1-\u30f6]/g;
const KATAKANA_TO_HIRAGANA = 0x60;

/** Turns "tomatoes" into "tomato", "berries" into "berry", and "cookies" into "cookie". */
const toSingular = (word: string) =>
  word.length < 4 || !/^[a-z]+$/.test(word)
    ? word
    : word
        .replace(/(?<!^p|brown|cook|smooth|toast|vegg)ies$/, 'y')
        .replace(/(o|ch|sh|ss|x)es$/, '$1')
        .replace(/([^s])s$/, '$1');

/** Splits a text into words for comparison, without case, accents and plurals. */
const toWords = (text: string) =>
  text
    .normalize('NFKD')
    .toLowerCase()
    .replace(ACCENTS, '')
    .replace(/[ßæœøđłıςةىيك]/g, (letter) => PLAIN_LETTERS[letter]!)
    .replace(KATAKANA, (letter) => String.fromCharCode(letter.charCodeAt(0) - KATAKANA_TO_HIRAGANA))
    .replace(/['’]s(?!\p{L})/gu, '')
    .split(/[^\p{L}\p{M}\p{N}%]+/u)
    .filter(Boolean)
    .map(toSingular);

/** Removes the ending of a word, which many languages change: Polish "pączki" is the plural of "pączek". */
const toStem = (word: string) => toSingular(word.slice(0, Math.max(4, word.length - 2)));

const EXACT = 6;
/** The lowest rank of a name in which each word of the search is the beginning of a word. */
const BEGINNINGS = 2;
/**
 * Lowers the rank of a name that the app doesn't show, unless it matches exactly. Otherwise a search for "salad" would
 * list vinaigrette, which is also called "Salad dressing", before "Greek salad".
 */
const HIDDEN_NAME_PENALTY = 1.5;

/** Returns how well a name matches the search, from 6 for the same words to 0 for no match. */
function rankName(name: readonly string[], search: readonly string[]) {
  const [text, wanted] = [name.join(' '), search.join(' ')];
  if (text === wanted) return EXACT;
  if (search.every((word) => name.includes(word))) return text.startsWith(`${wanted} `) ? 5 : 4;
  if (text.startsWith(wanted)) return 3;
  if (search.every((word) => name.some((part) => part.startsWith(word)))) return BEGINNINGS;
  // Some words can be written as one or as two, such as Persian words with a zero-width non-joiner.
  return search.every((word) => text.includes(word)) || name.join('').includes(search.join('')) ? 1 : 0;
}

type Named = Element & { readonly langs?: { readonly name: unknown }; readonly originLang?: LangSet | null };

/**
 * Returns the names by which a search finds an element, in the user's language and then in English. If a user has
 * written the texts (`originLang`), this is only the current name, except for foods of the catalogue: they keep all
 * their names until the user renames them. A search by stem ignores the English names, because it would find too much.
 */
function getNames(
  { id, name, langs, originLang }: Named,
  lang: LangSet,
  foodNames: FoodNames | undefined,
  byStem: boolean,
): readonly string[] {
  const known = foodNames?.get(id);
  if (originLang && !(known?.[originLang] ?? known?.en)?.includes(name)) return [name];
  const translated = (langs?.name ?? {}) as Partial<Record<LangSet, string>>;
  const english = known?.en ?? [name];
  const names = new Set([...(originLang ? [name] : []), ...(known?.[lang] ?? [translated[lang] ?? name]), ...english]);
  return [...names].filter((text) => !byStem || !english.includes(text));
}

/**
 * Returns the elements that match a search, the best matches first. The search also finds elements by synonyms and by
 * their English name. If two match equally well, a match of the name that the app shows comes first, then the name with
 * fewer words. Otherwise they keep their order. With `byStem`, the endings of the words don't matter.
 */
export function findByName<T extends Element>(
  elements: readonly T[],
  search: string,
  lang: LangSet,
  foodNames?: FoodNames,
  byStem = false,
): readonly T[] {
  const words = toWords(search);
  if (!words.length) return elements;
  const wanted = byStem ? words.map(toStem) : words;
  const found = elements.flatMap((element) =>
    getNames(element, lang, foodNames, byStem).flatMap((text, place) => {
      const name = toWords(text);
      const rank = rankName(name, wanted);
      const penalty = place && rank < EXACT ? HIDDEN_NAME_PENALTY : 0;
      if (rank < (byStem ? BEGINNINGS : 1)) return [];
      return [{ element, order: [penalty - rank, Math.min(place, 1), name.length] }];
    }),
  );
  found.sort((a, b) => a.order.reduce((sum, value, i) => sum || value - b.order[i]!, 0));
  return [...new Set(found.map(({ element }) => element))];
}
