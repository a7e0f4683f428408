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
    .split(/[^\p{L}\p{M}\p{N}%]+/u)
    .filter(Boolean)
    .map(toSingular);

const EXACT = 6;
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
  if (search.every((word) => name.some((part) => part.startsWith(word)))) return 2;
  // Some words can be written as one or as two, such as Persian words with a zero-width non-joiner.
  return search.every((word) => text.includes(word)) || name.join('').includes(search.join('')) ? 1 : 0;
}

type Named = Element & { readonly langs?: { readonly name: unknown }; readonly originLang?: LangSet | null };

/**
 * Returns the names by which a search finds an element, in the user's language and then in English. If a user has
 * written the texts (`originLang`), this is only the current name, except for foods of the catalogue: they keep all
 * their names until the user renames them.
 */
function getNames({ id, name, langs, originLang }: Named, lang: LangSet, foodNames?: FoodNames): readonly string[] {
  const known = foodNames?.get(id);
  if (originLang && !(known?.[originLang] ?? known?.en)?.includes(name)) return [name];
  if (known) return [...new Set([...(originLang ? [name] : []), ...(known[lang] ?? []), ...(known.en ?? [])])];
  const translated = (langs?.name ?? {}) as Partial<Record<LangSet, string>>;
  return [...new Set([translated[lang] ?? name, name])];
}

/**
 * Returns the elements that match a search, the best matches first. The search also finds elements by synonyms and by
 * their English name. If two match equally well, a match of the name that the app shows comes first, then the name with
 * fewer words. Otherwise they keep their order.
 */
export function findByName<T extends Element>(
  elements: readonly T[],
  search: string,
  lang: LangSet,
  foodNames?: FoodNames,
): readonly T[] {
  const wanted = toWords(search);
  if (!wanted.length) return elements;
  const found = elements.flatMap((element) =>
    getNames(element, lang, foodNames).flatMap((text, place) => {
      const name = toWords(text);
      const rank = rankName(name, wanted);
      const penalty = place && rank < EXACT ? HIDDEN_NAME_PENALTY : 0;
      return rank ? [{ element, order: [penalty - rank, Math.min(place, 1), name.length] }] : [];
    }),
  );
  found.sort((a, b) => a.order.reduce((sum, value, i) => sum || value - b.order[i]!, 0));
  return [...new Set(found.map(({ element }) => element))];
}
