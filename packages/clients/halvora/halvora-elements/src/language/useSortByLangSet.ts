import { useGetLangSet } from 'halvora-localization';
import { useMemo } from 'react';

/** Sorts items by one of their text fields, as translated into the user's language. */
export function useSortByLangSet<Item extends { langs?: object }>(
  items: readonly Item[],
  field: keyof Item & string,
): readonly Item[] {
  const getLangSet = useGetLangSet();
  return useMemo(() => {
    const read = (item: Item) =>
      getLangSet((item.langs as Partial<Item> | undefined)?.[field]) || getLangSet(item[field]);
    return items
      .map((item) => ({ item, text: read(item) }))
      .sort((a, b) => (a.text < b.text ? -1 : Number(a.text > b.text)))
      .map(({ item }) => item);
  }, [items, field, getLangSet]);
}
