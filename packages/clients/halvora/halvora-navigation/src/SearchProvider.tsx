import { createContext, type ReactNode, useCallback, useMemo, useState } from 'react';

type SearchCallback = (text: string) => void;

interface Search {
  /** Receives the text from the search box. Set by the list that was focused last. */
  callback: SearchCallback;
  registerSearchCallback: (callback: SearchCallback) => void;
}

const nothing = () => undefined;

export const SearchContext = createContext<Search>({ callback: nothing, registerSearchCallback: nothing });

/** Connects the search box in the header with the list below it. */
export function SearchProvider({ children }: { children: ReactNode }) {
  const [callback, setCallback] = useState<SearchCallback>(() => nothing);
  const registerSearchCallback = useCallback((next: SearchCallback) => setCallback(() => next), []);
  const value = useMemo(() => ({ callback, registerSearchCallback }), [callback, registerSearchCallback]);
  return <SearchContext value={value}>{children}</SearchContext>;
}
