import type { LangSet } from 'core';
import { useGetLangSet } from 'halvora-localization';

interface Worded {
  readonly name: unknown;
  readonly description?: unknown;
  readonly note?: unknown;
  readonly langs?: object;
  /** Set once a user has written the texts: they then stand as they are. */
  readonly originLang?: LangSet | null;
}

type Field = 'name' | 'description' | 'note';

/** An element's own texts in the user's language. */
export function useElementLangs(element?: Worded | null) {
  const getLangSet = useGetLangSet();
  const read = (field: Field) => {
    const translated = element?.originLang ? undefined : (element?.langs as Partial<Record<Field, unknown>>)?.[field];
    return getLangSet(translated) || getLangSet(element?.[field]);
  };
  return { name: read('name'), description: read('description'), note: read('note') };
}
