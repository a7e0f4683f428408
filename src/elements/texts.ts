import type { LangSet } from 'core';
import { useGetLangSet } from 'halvora-localization';
import { useCallback } from 'react';

type Field = 'name' | 'description' | 'note';

type WithTexts = Readonly<Partial<Record<Field, unknown>>> & { readonly langs?: object };

/** Returns a function that reads a text of an element, or of one of its instructions, in the user's language. */
export function useReadText() {
  const getLangSet = useGetLangSet();
  /** `originLang` is set once a user has written the texts. They are then shown as they are, without translation. */
  return useCallback(
    (source: WithTexts | null | undefined, field: Field, originLang?: LangSet | null) => {
      const translated = originLang ? undefined : (source?.langs as WithTexts | undefined)?.[field];
      return getLangSet(translated) || getLangSet(source?.[field]);
    },
    [getLangSet],
  );
}

export function useElementLangs(element?: (WithTexts & { readonly originLang?: LangSet | null }) | null) {
  const readText = useReadText();
  const read = (field: Field) => readText(element, field, element?.originLang);
  return { name: read('name'), description: read('description'), note: read('note') };
}
