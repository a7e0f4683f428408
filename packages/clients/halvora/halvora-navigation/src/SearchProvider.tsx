import { noop } from 'core';
import { createContext, type ReactNode, useCallback, useMemo, useState } from 'react';

type SearchCallback = (text: string) => void;

interface Search {
  /** Receives the text from the search box. Set by the list that was focused last. */
  callback: SearchCallback;
  registerSearchCallback: (callback: SearchCallback) => void;
}

export const SearchContext = createContext<Search>({ callback: noop, registerSearchCallback: noop });

/** Connects the search box in the header with the list below it. */
export function SearchProvider({ children }: { children: ReactNode }) {
  const [callback, setCallback] = useState<SearchCallback>(() => noop);
  const registerSearchCallback = useCallback((next: SearchCallback) => setCallback(() => next), []);
  const value = useMemo(() => ({ callback, registerSearchCallback }), [callback, registerSearchCallback]);
  return <SearchContext value={value}>{children}</SearchContext>;
}
