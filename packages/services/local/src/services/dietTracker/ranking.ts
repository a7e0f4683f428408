import type { LangSet } from 'core';
import type { FoodNames } from '../../catalogue/products.js';
import type { Element } from './elements.js';

/** Vowel signs of other scripts stay: without them a Hindi or Thai word is another word. */
const ACCENTS = /[\u0300-\u036f\u0591-\u05c7\u064b-\u0655\u0670\u093c]/g;
/** What people type for letters that have no plain form, or several. */
const PLAIN: Readonly<Record<string, string>> = {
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

/** "Tomatoes" is looked for as "tomato", "berries" as "berry", but "cookies" as "cookie". */
const toSingular = (word: string) =>
  word.length < 4 || !/^[a-z]+$/.test(word)
    ? word
    : word
        .replace(/(?<!^p|brown|cook|smooth|toast|vegg)ies$/, 'y')
        .replace(/(o|ch|sh|ss|x)es$/, '$1')
        .replace(/([^s])s$/, '$1');

/** The words of a text as they are compared: without case, accents and plurals. */
const toWords = (text: string) =>
  text
    .normalize('NFKD')
    .toLowerCase()
    .replace(ACCENTS, '')
    .replace(/[ßæœøđłıςةىيك]/g, (letter) => PLAIN[letter]!)
    .replace(KATAKANA, (letter) => String.fromCharCode(letter.charCodeAt(0) - KATAKANA_TO_HIRAGANA))
    .split(/[^\p{L}\p{M}\p{N}%]+/u)
    .filter(Boolean)
    .map(toSingular);

const EXACT = 6;
/** How much less a name fits that is not shown, unless it is the very search: "Salad dressing" is no salad. */
const HIDDEN = 1.5;

/** How well a name fits: it is the search, holds its words whole, or begins with it; 0 is not at all. */
function rankName(name: readonly string[], search: readonly string[]) {
  const [text, wanted] = [name.join(' '), search.join(' ')];
  if (text === wanted) return EXACT;
  if (search.every((word) => name.includes(word))) return text.startsWith(`${wanted} `) ? 5 : 4;
  if (text.startsWith(wanted)) return 3;
  if (search.every((word) => name.some((part) => part.startsWith(word)))) return 2;
  // Some words are written apart or together, as those that Persian parts by half a space.
  return search.every((word) => text.includes(word)) || name.join('').includes(search.join('')) ? 1 : 0;
}

type Named = Element & { readonly langs?: { readonly name: unknown }; readonly originLang?: LangSet | null };

/** In the user's language, then in English. What a user has named has that name alone, but a corrected food keeps its own. */
function getNames({ id, name, langs, originLang }: Named, lang: LangSet, foodNames?: FoodNames): readonly string[] {
  const known = foodNames?.get(id);
  if (originLang && !(known?.[originLang] ?? known?.en)?.includes(name)) return [name];
  if (known) return [...new Set([...(originLang ? [name] : []), ...(known[lang] ?? []), ...(known.en ?? [])])];
  const translated = (langs?.name ?? {}) as Partial<Record<LangSet, string>>;
  return [...new Set([translated[lang] ?? name, name])];
}

/**
 * The elements that fit a search, the best first. Among equals those come first that are shown by the name that fits,
 * then the plainer names; the others keep their order.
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
      const loss = place && rank < EXACT ? HIDDEN : 0;
      return rank ? [{ element, order: [loss - rank, Math.min(place, 1), name.length] }] : [];
    }),
  );
  found.sort((a, b) => a.order.reduce((sum, value, i) => sum || value - b.order[i]!, 0));
  return [...new Set(found.map(({ element }) => element))];
}
