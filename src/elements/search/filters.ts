import { useMemo, useState } from 'react';

/** What narrows a list of elements; a field that says nothing is missing. */
export interface ListFilters {
  readonly name?: string;
  /** "true" for the public catalogue, "false" for the user's own. */
  readonly public?: 'true' | 'false';
}

/** Who types a name searches the catalogue, unless told otherwise; who clears it searches no more. */
export function changeName(filters: ListFilters, text: string): ListFilters {
  const name = text.trim().replace(/\s/g, ' ');
  return name ? { name, public: filters.public ?? 'true' } : {};
}

/** Without a name, the whole catalogue counts as no filter unless it is forced. */
export function changePublic({ name }: ListFilters, value: ListFilters['public'], force = false): ListFilters {
  const named = name ? { name } : {};
  return value === 'true' && !name && !force ? {} : { ...named, public: value };
}

export function useListFilters() {
  const [filters, setFilters] = useState<ListFilters>({});
  const controls = useMemo(
    () => ({
      onChangeName: (text: string) => setFilters((before) => changeName(before, text)),
      onChangePublic: (value: ListFilters['public'], force?: boolean) =>
        setFilters((before) => changePublic(before, value, force)),
    }),
    [],
  );
  return { filters, isFiltered: Object.keys(filters).length > 0, controls };
}
