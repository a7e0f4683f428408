import { type RouteParams, useParams } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';

interface ElementStack {
  /** The route parameters of the stack's screen in front. */
  readonly params: RouteParams;
  readonly onParams: (params: RouteParams) => void;
}

const NO_PARAMS: RouteParams = {};
const ElementStackContext = createContext<ElementStack>({ params: NO_PARAMS, onParams: () => undefined });

/** Lets the screens of one element's stack tell which element they show. */
export function ElementStackProvider({ children }: { children: ReactNode }) {
  const [params, onParams] = useState(NO_PARAMS);
  const value = useMemo(() => ({ params, onParams }), [params]);
  return <ElementStackContext value={value}>{children}</ElementStackContext>;
}

export const useElementStack = () => useContext(ElementStackContext);

/** Tells the stack of an element's screens what its screen in front shows. */
export function useRegisterElementStackParams() {
  const { params } = useParams();
  const { onParams } = useElementStack();
  const isFocused = useFocused();
  useEffect(() => {
    if (isFocused) onParams(params);
  }, [isFocused, params, onParams]);
  return params;
}
