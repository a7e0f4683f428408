import { createContext, type ReactNode, useCallback, useMemo, useState } from 'react';

type SearchCallback = (text: string) => void;

interface Search {
  /** Takes what is typed: the search of the list that came into focus last. */
  callback: SearchCallback;
  registerSearchCallback: (callback: SearchCallback) => void;
}

const nothing = () => undefined;

export const SearchContext = createContext<Search>({ callback: nothing, registerSearchCallback: nothing });

/** Joins the search box of the header with the list below it. */
export function SearchProvider({ children }: { children: ReactNode }) {
  const [callback, setCallback] = useState<SearchCallback>(() => nothing);
  const registerSearchCallback = useCallback((next: SearchCallback) => setCallback(() => next), []);
  const value = useMemo(() => ({ callback, registerSearchCallback }), [callback, registerSearchCallback]);
  return <SearchContext value={value}>{children}</SearchContext>;
}
