import { createContext, type ReactNode, useMemo, useState } from 'react';

type Search = (text: string) => void;

interface SearchValue {
  /** The search of the list that is in front. */
  readonly search?: Search;
  readonly set: (search?: Search) => void;
}

export const SearchContext = createContext<SearchValue>({ set: () => undefined });

/** Joins the search box of the header with the list below it. */
export function SearchProvider({ children }: { children: ReactNode }) {
  const [search, setSearch] = useState<Search>();
  const value = useMemo(() => ({ search, set: (next?: Search) => setSearch(() => next) }), [search]);
  return <SearchContext value={value}>{children}</SearchContext>;
}
