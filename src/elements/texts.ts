import type { LangSet } from 'core';
import { useGetLangSet } from 'halvora-localization';
import { useCallback } from 'react';

type Field = 'name' | 'description' | 'note';

type Worded = Readonly<Partial<Record<Field, unknown>>> & { readonly langs?: object };

/** Reads a text of an element, or of a part of it, in the user's language. */
export function useReadText() {
  const getLangSet = useGetLangSet();
  /** `originLang` is set once a user has written the element's texts: they then stand as they are. */
  return useCallback(
    (worded: Worded | null | undefined, field: Field, originLang?: LangSet | null) => {
      const translated = originLang ? undefined : (worded?.langs as Worded | undefined)?.[field];
      return getLangSet(translated) || getLangSet(worded?.[field]);
    },
    [getLangSet],
  );
}

/** An element's own texts in the user's language. */
export function useElementLangs(element?: (Worded & { readonly originLang?: LangSet | null }) | null) {
  const readText = useReadText();
  const read = (field: Field) => readText(element, field, element?.originLang);
  return { name: read('name'), description: read('description'), note: read('note') };
}
